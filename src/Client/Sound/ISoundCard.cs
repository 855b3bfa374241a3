namespace Tidehold.Client.Sound;

/// <summary>What makes sound in the end. A machine without a device has one that keeps silent.</summary>
public interface ISoundCard : IDisposable
{
    /// <summary>Starts a file and returns the number of its voice, or -1 if none is free.</summary>
    /// <param name="streams">Read while it plays, as long music is.</param>
    int Start(string file, bool streams, bool loops, float pitch);

    /// <param name="pan">From -1, left, to 1, right.</param>
    void Set(int voice, float volume, float pan);

    bool IsPlaying(int voice);

    void Stop(int voice);

    /// <summary>Once a frame: reads on in what streams.</summary>
    void Update();
}
