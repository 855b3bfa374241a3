using Tidehold.Engine.Storage;

namespace Tidehold.Client;

/// <summary>Keeps other windows out of a folder.</summary>
static class FolderLock
{
    static readonly TimeSpan pause = TimeSpan.FromMilliseconds(100);

    /// <summary>Null while somebody else holds it.</summary>
    public static IDisposable? TryTake(string folder)
    {
        Directory.CreateDirectory(folder);
        return FileLock.TryTake(Path.Combine(folder, "lock"));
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
