namespace Tidehold.Game.Net;

/// <summary>One hero's line in the score.</summary>
public sealed class HeroScore
{
    /// <summary>The network id of the hero's entity controller.</summary>
    public uint heroId;
    public int kill;
    public int death;
    public int assist;
}
