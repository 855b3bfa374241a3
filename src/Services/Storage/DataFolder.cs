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
        }
        catch (IOException e)
        {
            throw new IOException($"Another backend works in {settings.Data} already, or the folder can't be written: {e.Message}", e);
        }
        if (!isClosed) CloseFiles();
    }

    public string Database { get; }
    public string PassKey { get; }

    /// <summary>Mails that no server takes.</summary>
    public string Outbox { get; }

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

    /// <summary>SQLite gives the files beside the database its mode.</summary>
    void CloseFiles()
    {
        if (OperatingSystem.IsWindows()) return;
        File.Open(Database, new FileStreamOptions { Mode = FileMode.OpenOrCreate, Access = FileAccess.Write, UnixCreateMode = OwnFile }).Dispose();
        foreach (var file in Directory.GetFiles(Path.GetDirectoryName(Database)!, $"{Path.GetFileName(Database)}*")) File.SetUnixFileMode(file, OwnFile);
        Close(Outbox);
    }
}
