namespace Tidehold.Services;

/// <summary>The folder that holds all that the backend stores. Only one backend may use it, and only its owner may read it.</summary>
sealed class DataFolder : IDisposable
{
    const UnixFileMode OwnFile = UnixFileMode.UserRead | UnixFileMode.UserWrite, OwnFolder = OwnFile | UnixFileMode.UserExecute;

    // The operating system releases this lock however the program ends.
    readonly FileStream lockFile;

    public DataFolder(Settings settings)
    {
        Database = Path.Combine(settings.Data, "tidehold.db");
        PassKey = Path.Combine(settings.Data, "pass.key");
        Outbox = Path.Combine(settings.Data, "outbox");
        var isClosed = Close(settings.Data);
        try
        {
            lockFile = new FileStream(Path.Combine(settings.Data, "in use"), FileMode.OpenOrCreate, FileAccess.Write, FileShare.None);
            foreach (var file in Secrets) File.Open(file, FileMode.Open, FileAccess.ReadWrite, FileShare.ReadWrite).Dispose();
            if (!isClosed) CloseFiles();
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            lockFile?.Dispose();
            // As after root restored a backup. SQLite would open it, and refuse the first log-in.
            throw new IOException(e is UnauthorizedAccessException
                ? $"{e.Message} All files in {settings.Data} must belong to the user that runs the backend."
                : $"Another backend works in {settings.Data} already, or the folder can't be written: {e.Message}", e);
        }
    }

    public string Database { get; }
    public string PassKey { get; }

    /// <summary>Mails that no server takes.</summary>
    public string Outbox { get; }

    /// <summary>SQLite gives those that it makes beside the database its mode.</summary>
    IEnumerable<string> Secrets => new[] { Database, $"{Database}-wal", $"{Database}-shm", PassKey }.Where(Path.Exists);

    public void Dispose() => lockFile.Dispose();

    /// <summary>Closes a folder to other users, also one that the host made himself. False if it isn't ours alone, as /tmp or a mounted volume.</summary>
    static bool Close(string folder)
    {
        if (OperatingSystem.IsWindows())
        {
            Directory.CreateDirectory(folder);
            return true;
        }
        Directory.CreateDirectory(folder, OwnFolder);
        if (File.GetUnixFileMode(folder).HasFlag(UnixFileMode.StickyBit)) return false;
        try
        {
            File.SetUnixFileMode(folder, OwnFolder);
            return true;
        }
        catch (UnauthorizedAccessException)
        {
            return false;
        }
    }

    void CloseFiles()
    {
        if (OperatingSystem.IsWindows()) return;
        File.Open(Database, new FileStreamOptions { Mode = FileMode.OpenOrCreate, Access = FileAccess.Write, UnixCreateMode = OwnFile }).Dispose();
        foreach (var file in Secrets) File.SetUnixFileMode(file, OwnFile);
        Close(Outbox);
    }
}
