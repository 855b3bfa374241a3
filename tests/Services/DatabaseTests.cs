/*
 * Tests how Database and DataFolder keep what is stored: failed writes, a full disk, closing,
 * damage, file modes and a folder that is already in use. Changes go through Write, whose task
 * ends with the result or the exception of that one change, and are checked through Read. Each
 * test works in a temporary folder of its own. Backend.Build is used where the refusal has to come
 * at the start of the whole backend.
 */
using Dapper;

namespace Tidehold.Services.Tests;

public sealed class DatabaseTests : IDisposable
{
    const UnixFileMode OwnFolder = UnixFileMode.UserRead | UnixFileMode.UserWrite | UnixFileMode.UserExecute;

    readonly string folder = Directory.CreateTempSubdirectory("database").FullName;

    public void Dispose() => Directory.Delete(folder, recursive: true);

    [Fact]
    public async Task A_change_that_fails_leaves_no_trace_and_harms_no_other()
    {
        using var database = new Database(Path.Combine(folder, "test.db"));
        var order = new List<int>();

        // ToList starts all hundred writes before the first is awaited, so failing and good
        // changes wait side by side.
        var changes = Enumerable.Range(0, 100).Select(i => database.Write(db =>
        {
            // The row is inserted before the refusal, so a failed change has something to undo. Of
            // 0 to 99 the ten multiples of 10 fail and 90 rows stay.
            db.Execute("INSERT INTO afk (userID, at) VALUES ('marlin', @i)", new { i });
            if (i % 10 == 0) throw new Refusal("Not this one.");
            return i;
        }, order.Add)).ToList();
        foreach (var (i, change) in changes.Index())
            if (i % 10 == 0) await Assert.ThrowsAsync<Refusal>(() => change);
            else Assert.Equal(i, await change);

        // The callback gets the results of the successful changes only, in the order in which they
        // were asked for.
        Assert.Equal(Enumerable.Range(0, 100).Where(i => i % 10 != 0), order);
        Assert.Equal(order, database.Read(db => db.Query<int>("SELECT at FROM afk").Order()));
    }

    [Fact]
    public async Task When_the_disk_is_full_nothing_is_acknowledged_and_work_goes_on_once_it_is_not()
    {
        using var database = new Database(Path.Combine(folder, "test.db"));
        var pages = await database.Write(db => db.ExecuteScalar<int>("PRAGMA page_count"));
        // With the limit at the present size SQLite can add no page, which acts like a full disk.
        // The limit belongs to the connection, so it is set through Write, where the inserts go
        // too.
        await database.Write(db => db.ExecuteScalar<int>($"PRAGMA max_page_count = {pages}"));

        var changes = Enumerable.Range(0, 50).Select(i => database.Write(db =>
            db.Execute("INSERT INTO afk (userID, at) VALUES (@text, 1)", new { text = new string('x', 5000) }))).ToList();
        foreach (var change in changes) await Assert.ThrowsAnyAsync<Exception>(() => change);

        Assert.Equal(0, database.Read(db => db.ExecuteScalar<int>("SELECT count(*) FROM afk")));
        // The same Database goes on working, without being opened again.
        await database.Write(db => db.ExecuteScalar<int>("PRAGMA max_page_count = 100000"));
        await database.Write(db => db.Execute("INSERT INTO afk (userID, at) VALUES ('marlin', 1)"));
        Assert.Equal(1, database.Read(db => db.ExecuteScalar<int>("SELECT count(*) FROM afk")));
    }

    [Fact]
    public async Task Once_closed_it_is_one_whole_file()
    {
        using (var database = new Database(Path.Combine(folder, "test.db")))
        {
            await database.Write(db => db.Execute("INSERT INTO afk (userID, at) VALUES ('marlin', 1)"));
            Assert.Equal(1, database.Read(db => db.ExecuteScalar<int>("SELECT count(*) FROM afk")));
        }

        // Single also fails when a side file, such as the -wal, is left beside the database.
        Assert.Equal("test.db", Path.GetFileName(Assert.Single(Directory.GetFiles(folder))));
    }

    [Fact]
    public async Task A_damaged_database_is_named_at_the_start_or_when_it_is_found_out()
    {
        var file = Path.Combine(folder, "tidehold.db");
        // 200 rows of 2000 characters fill the file well beyond its middle. Closing it first
        // brings everything into the one file that Damage overwrites.
        using (var database = new Database(file))
            await database.Write(db => db.Execute("INSERT INTO afk (userID, at) VALUES (@text, 1)", Enumerable.Repeat(new { text = new string('x', 2000) }, 200)));

        // The first half, with the header, stays whole, so opening succeeds and only a query over
        // the whole table finds the damage.
        Damage(new FileInfo(file).Length / 2);
        using (var database = new Database(file))
        {
            var found = Assert.Throws<DamagedDatabase>(() => database.Read(db => db.Query<string>("SELECT userID FROM afk").AsList()));
            Assert.Contains($"{file} is damaged", found.Message);
            await Assert.ThrowsAsync<DamagedDatabase>(() => database.Write(db => db.Execute("UPDATE afk SET at = 2")));
        }

        // Now the header is gone as well, and the backend refuses to start. Once the file is
        // deleted, it starts with a new one.
        Damage(0);
        Assert.Throws<DamagedDatabase>(() => Backend.Build(["--urls", "http://127.0.0.1:0", "--data", folder]));
        File.Delete(file);
        await using (Backend.Build(["--urls", "http://127.0.0.1:0", "--data", folder])) Assert.True(File.Exists(file));

        // Overwrites from the given position to the end and keeps the length. The database must be
        // closed by then.
        void Damage(long from)
        {
            using var stream = new FileStream(file, FileMode.Open) { Position = from };
            stream.Write(Enumerable.Repeat((byte)'~', (int)(stream.Length - from)).ToArray());
        }
    }

    [Fact]
    public async Task Only_its_owner_reads_what_the_backend_stores_also_in_a_folder_that_was_open()
    {
        if (OperatingSystem.IsWindows()) return;
        // Read and enter for everybody, 755 in octal; DataFolder must narrow it to the owner's
        // 700.
        const UnixFileMode open = (UnixFileMode)0b111_101_101;
        File.SetUnixFileMode(folder, open);
        using (new DataFolder(new Settings { Data = folder })) Assert.Equal(OwnFolder, File.GetUnixFileMode(folder));

        // As everybody's folder or a mounted volume, which keep their mode.
        File.SetUnixFileMode(folder, open | UnixFileMode.StickyBit);
        // With the sticky bit the folder stays open to others, so the files and the outbox need
        // narrow modes of their own.
        using var data = new DataFolder(new Settings { Data = folder });
        using var database = new Database(data.Database);
        await database.Write(db => db.Execute("INSERT INTO afk (userID, at) VALUES ('marlin', 1)"));
        Assert.Equal(OwnFolder, File.GetUnixFileMode(data.Outbox));
        // The database is still open after a write, so the pattern also covers side files that
        // exist just now.
        foreach (var file in Directory.GetFiles(folder, "tidehold.db*"))
            Assert.Equal(UnixFileMode.UserRead | UnixFileMode.UserWrite, File.GetUnixFileMode(file));
    }

    [Fact]
    public void A_database_that_can_not_be_opened_is_named() => Assert.Contains(folder, Assert.Throws<IOException>(() => new Database(folder)).Message);

    [Theory]
    [InlineData("tidehold.db")]
    [InlineData("tidehold.db-wal")]
    [InlineData("pass.key")]
    [InlineData("in use")]
    public void A_file_of_another_user_is_named_at_the_start(string name)
    {
        // Nobody may open a folder as a file, not even root.
        var file = Directory.CreateDirectory(Path.Combine(folder, name)).FullName;

        var refused = Assert.Throws<IOException>(() => Backend.Build(["--urls", "http://127.0.0.1:0", "--data", folder]));

        Assert.Contains($"'{file}'", refused.Message);
        Assert.Contains("must belong to the user", refused.Message);
        // Refused, it has let go of the folder.
        Directory.Delete(file);
        // Taking the folder again succeeds only if the refused start has released it.
        new DataFolder(new Settings { Data = folder }).Dispose();
    }

    [Fact]
    public async Task Two_backends_never_work_in_one_folder()
    {
        await using var first = await TestBackend.Start();
        var refused = Assert.Throws<IOException>(() => Backend.Build(["--urls", "http://127.0.0.1:0", "--data", first.Data]));

        Assert.Contains("Another backend", refused.Message);
    }
}
