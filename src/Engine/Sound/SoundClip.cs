namespace Tidehold.Engine.Sound;

/// <summary>A sound or a piece of music, in one or several variations.</summary>
public sealed class SoundClip(string name, string[] files, float volume, SoundKind kind, bool isMusic = false, bool loops = false)
{
    /// <summary>The key under which assets keep it.</summary>
    public string Name { get; } = name;

    /// <summary>Full paths of its variations.</summary>
    public string[] Files { get; } = files;

    public float Volume { get; } = volume;
    public SoundKind Kind { get; } = kind;
    public bool IsMusic { get; } = isMusic;
    public bool Loops { get; } = loops;

    public override string ToString() => Name;
}
