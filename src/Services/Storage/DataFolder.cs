namespace Tidehold.Services;

/// <summary>The folder that holds all that the backend stores. Only one backend may use it, and only its owner may read it.</summary>
sealed class DataFolder : IDisposable
{
    const UnixFileMode OwnerOnly = UnixFileMode.UserRead | UnixFileMode.UserWrite | UnixFileMode.UserExecute;

    // The operating system releases this lock however the program ends.
    readonly FileStream lockFile;

    public DataFolder(Settings settings)
    {
        if (OperatingSystem.IsWindows()) Directory.CreateDirectory(settings.Data);
        else Directory.CreateDirectory(settings.Data, OwnerOnly);
        try
        {
            lockFile = new FileStream(Path.Combine(settings.Data, "in use"), FileMode.OpenOrCreate, FileAccess.Write, FileShare.None);
        }
        catch (IOException e)
        {
            throw new IOException($"Another backend works in {settings.Data} already, or the folder can't be written: {e.Message}", e);
        }
        Database = Path.Combine(settings.Data, "tidehold.db");
        PassKey = Path.Combine(settings.Data, "pass.key");
    }

    public string Database { get; }
    public string PassKey { get; }

    public void Dispose() => lockFile.Dispose();
}
