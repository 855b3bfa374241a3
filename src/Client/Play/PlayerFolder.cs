using System.Security.Cryptography;
using System.Text;

namespace Tidehold.Client.Play;

/// <summary>Where one player of this machine keeps his things. Each window locks its own, so a second window is a second player.</summary>
sealed class PlayerFolder : IDisposable
{
    readonly IDisposable held;

    PlayerFolder(string path, IDisposable held) => (Root, this.held) = (path, held);

    public string Root { get; }

    /// <summary>Whether no other window has a folder beside this one.</summary>
    public bool IsOnlyOpen
    {
        get
        {
            foreach (var other in Directory.GetDirectories(Path.GetDirectoryName(Root)!))
            {
                if (other == Root) continue;
                using var free = FolderLock.TryTake(other);
                if (free == null) return false;
            }
            return true;
        }
    }

    public static PlayerFolder LockFirstFree(string dataFolder)
    {
        for (var number = 1; ; number++)
        {
            var path = Path.Combine(dataFolder, "players", $"{number}");
            if (FolderLock.TryTake(path) is { } held) return new PlayerFolder(path, held);
        }
    }

    /// <summary>For the guest's token and his builds: one backend must never be shown, or refuse, the token of another.</summary>
    /// <param name="backend">Null for this machine's own.</param>
    public string For(Uri? backend) => Path.Combine(
        Root,
        backend == null ? "local" : Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(backend.AbsoluteUri.TrimEnd('/'))), 0, length: 8));

    public void Dispose() => held.Dispose();
}
