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

    /// <summary>Asks without taking it, so that two who ask at once don't take each other for the holder.</summary>
    public static bool IsTaken(string file)
    {
        try
        {
            new FileStream(file, FileMode.Open, FileAccess.Read, FileShare.ReadWrite).Dispose();
            return false;
        }
        catch (IOException)
        {
            return File.Exists(file);
        }
    }
}
