/*
 * Runs preferences, file locks and the secret store against real files. The test class is
 * constructed anew for each test, so each gets a folder of its own, which Dispose deletes with
 * whatever is left in it. What should survive a restart is read through a second object on the
 * same path, because the first could answer from memory.
 */
using System.Text;
using Tidehold.Engine.Storage;

namespace Tidehold.Engine.Tests.Storage;

public sealed class StorageTests : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("storage").FullName;

    public void Dispose() => Directory.Delete(folder, recursive: true);

    [Fact]
    public void Settings_come_back_at_the_next_start()
    {
        var file = Path.Combine(folder, "settings.json");
        var settings = new Preferences(file);
        settings.Set("volume", 7);
        settings.Flush();

        var later = new Preferences(file);
        Assert.Equal((7, false, 0), (later.GetInt("volume"), later.Has("unset"), later.GetInt("unset")));

        // Half a JSON object cannot be parsed; the settings then start with their defaults instead
        // of throwing.
        File.WriteAllText(file, "{ half");
        Assert.Equal(0, new Preferences(file).GetInt("volume"));
    }

    /// <summary>
    /// The lock holds even against a second attempt in the same process. Its file outlives the
    /// release, since FileMode.Open would throw if it were gone, so the file's mere existence must
    /// not count as taken.
    /// </summary>
    [Fact]
    public void Only_its_holder_keeps_a_lock_from_others()
    {
        var file = Path.Combine(folder, "lock");
        using (var held = FileLock.TryTake(file))
        {
            Assert.NotNull(held);
            Assert.Null(FileLock.TryTake(file));
            Assert.True(FileLock.IsTaken(file));
        }
        // Another who asks at the same moment.
        using (new FileStream(file, FileMode.Open, FileAccess.Read, FileShare.ReadWrite)) Assert.False(FileLock.IsTaken(file));
    }

    [Fact]
    public void A_token_comes_back_but_stands_nowhere_in_the_clear()
    {
        new FileSecretStore(folder).Write("session", "pearl-token");
        Assert.Equal("pearl-token", new FileSecretStore(folder).Read("session"));
        foreach (var file in Directory.GetFiles(folder))
        {
            // Latin1 turns every byte into one character, so no readable text can get lost in
            // decoding.
            Assert.DoesNotContain("pearl", Encoding.Latin1.GetString(File.ReadAllBytes(file)));
            if (!OperatingSystem.IsWindows()) Assert.Equal(UnixFileMode.UserRead | UnixFileMode.UserWrite, File.GetUnixFileMode(file));
        }

        new FileSecretStore(folder).Delete("session");
        Assert.Null(new FileSecretStore(folder).Read("session"));
    }

    /// <summary>
    /// While a folder stands in the file's place, Write and Delete do not throw and the store
    /// answers from memory. The next write that succeeds must also save the session changed in
    /// between, not just the pass it was called for.
    /// </summary>
    [Fact]
    public void Secrets_that_cannot_be_written_are_kept_until_they_can()
    {
        var store = new FileSecretStore(folder);
        store.Write("session", "pearl");
        var file = Path.Combine(folder, "secrets.data");
        File.Move(file, $"{file}.before");
        // Nothing can be moved onto a folder.
        Directory.CreateDirectory(file);

        store.Write("pass", "shell");
        store.Write("session", "coral");
        store.Delete("pass");
        Assert.Equal((null, "coral"), (store.Read("pass"), store.Read("session")));
        Assert.Empty(Directory.GetFiles(folder, "*.new"));

        Directory.Delete(file);
        store.Write("pass", "shell");
        Assert.Equal("coral", new FileSecretStore(folder).Read("session"));
    }

    [Fact]
    public void A_damaged_secret_file_reads_as_empty_and_can_be_written_again()
    {
        var store = new FileSecretStore(folder);
        store.Write("session", "pearl");
        File.WriteAllText(Path.Combine(folder, "secrets.data"), "barnacles barnacles barnacles barnacles");
        // The same store wrote pearl a moment ago, so null shows that it reads the file again
        // after a successful write.
        Assert.Null(store.Read("session"));
        store.Write("session", "shell");
        Assert.Equal("shell", store.Read("session"));
    }
}
