namespace Tidehold.Client;

/// <summary>Keeps other windows out of a folder. The system lets go of it when the process ends, however it ends.</summary>
static class FolderLock
{
    static readonly TimeSpan pause = TimeSpan.FromMilliseconds(100);

    /// <summary>Null while somebody else holds it.</summary>
    public static IDisposable? TryTake(string folder)
    {
        Directory.CreateDirectory(folder);
        var file = Path.Combine(folder, "lock");
        try
        {
            return new FileStream(file, FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None);
        }
        catch (IOException) when (File.Exists(file))
        {
            return null;
        }
    }

    public static async Task<IDisposable> Await(string folder)
    {
        while (true)
        {
            if (TryTake(folder) is { } taken) return taken;
            await Task.Delay(pause);
        }
    }
}
