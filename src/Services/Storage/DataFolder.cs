namespace Tidehold.Services;

/// <summary>The folder that holds all the backend remembers. Only one backend may use it, and only its owner may look into it.</summary>
sealed class DataFolder : IDisposable
{
    const UnixFileMode OwnerOnly = UnixFileMode.UserRead | UnixFileMode.UserWrite | UnixFileMode.UserExecute;

    // Given back by the system however the program ends.
    readonly FileStream held;

    public DataFolder(Settings settings)
    {
        if (OperatingSystem.IsWindows()) Directory.CreateDirectory(settings.Data);
        else Directory.CreateDirectory(settings.Data, OwnerOnly);
        try
        {
            held = new FileStream(Path.Combine(settings.Data, "in use"), FileMode.OpenOrCreate, FileAccess.Write, FileShare.None);
        }
        catch (IOException e)
        {
            throw new IOException($"Another backend works in {settings.Data} already.", e);
        }
        Database = Path.Combine(settings.Data, "tidehold.db");
    }

    public string Database { get; }

    public void Dispose() => held.Dispose();
}
