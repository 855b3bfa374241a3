namespace Tidehold.Game.Net;

/// <summary>The states that game code marks a model with, and that the window draws.</summary>
public static class ModelMarks
{
    public const string Invisible = "_Invisibility";

    /// <summary>Beside <see cref="Invisible"/>: the viewer may still see it, faintly.</summary>
    public const string Ally = "_isAlly";

    /// <summary>Not drawn for anybody.</summary>
    public const string Vanished = "_isVanished";

    public const string InBush = "_isBush";
    public const string Target = "_isTarget";
    public const string Glowing = "_Glowing";
    public const string Frozen = "_isFrosting";
    public const string Purified = "_isPurify";
    public const string Immortal = "_isImmortal";
}
