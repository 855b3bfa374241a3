namespace Tidehold.Services;

/// <summary>The folder that holds all the backend remembers. Only one backend may use it, and only its owner may look into it.</summary>
static class DataFolder
{
    const UnixFileMode OwnerOnly = UnixFileMode.UserRead | UnixFileMode.UserWrite | UnixFileMode.UserExecute;

    /// <summary>The database's path.</summary>
    public static string Open(string folder)
    {
        if (OperatingSystem.IsWindows()) Directory.CreateDirectory(folder);
        else Directory.CreateDirectory(folder, OwnerOnly);
        return Path.Combine(folder, "tidehold.db");
    }
}
