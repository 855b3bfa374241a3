namespace Tidehold.Game.Simulation;

/// <summary>The tags of scene objects that the rules look for.</summary>
public static class Tags
{
    public const string Hero = "Hero", Minion = "Minion", BigMinion = "BigMinion", Tower = "Tower";

    /// <summary>An effect that follows a hero but stays on the ground.</summary>
    public const string TrackHeroVfx = "TrackHeroVfx";

    /// <summary>Those that a unit may have.</summary>
    public static readonly IReadOnlyList<string> OfUnits = [Hero, Minion, BigMinion, Tower];
}
