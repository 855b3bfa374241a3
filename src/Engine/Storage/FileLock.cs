namespace Tidehold.Engine.Storage;

/// <summary>A file as a lock between programs. The system lets go of it when its holder ends, however he ends.</summary>
public static class FileLock
{
    /// <summary>Null while somebody else holds it.</summary>
    public static IDisposable? TryTake(string file)
    {
        try
        {
            return new FileStream(file, FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None);
        }
        catch (IOException) when (File.Exists(file))
        {
            return null;
        }
    }

    public static bool IsTaken(string file)
    {
        if (!File.Exists(file)) return false;
        using var free = TryTake(file);
        return free == null;
    }
}
