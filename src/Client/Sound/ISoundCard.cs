namespace Tidehold.Client.Sound;

/// <summary>The audio output. A machine without a device gets a silent one.</summary>
public interface ISoundCard : IDisposable
{
    /// <summary>Starts a file and returns the number of its voice, or -1 if none is free.</summary>
    /// <param name="streams">Read while it plays, as long music is.</param>
    int Start(string file, bool streams, bool loops, float pitch);

    /// <param name="pan">From -1, left, to 1, right.</param>
    void Set(int voice, float volume, float pan);

    bool IsPlaying(int voice);

    void Stop(int voice);

    /// <summary>Once a frame: refills the streams' buffers.</summary>
    void Update();
}
