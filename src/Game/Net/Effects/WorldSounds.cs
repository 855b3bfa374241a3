using Tidehold.Engine.Sound;
using Tidehold.Game.Backend.Assets;

namespace Tidehold.Game.Net;

/// <summary>Client: sounds that come from a place on the battlefield.</summary>
public static class WorldSounds
{
    /// <summary>What the keys of sound effects begin with.</summary>
    public const string Folder = "Sounds/";

    /// <param name="isMine">It comes from the player's own hero.</param>
    public static void Play(string key, Vector3 at, bool isMine = false)
    {
        if (AssetManager.instance?.GetSoundAudioClip(key) is { } clip) Peer.Current.State<SoundStage>().Player?.PlayAt(clip, at, isMine);
    }
}
