namespace Tidehold.Game.Simulation;

/// <summary>A passive skill that lays curses: what one of them does when it goes off.</summary>
public interface ICurse
{
    float rawDamage { get; }

    /// <summary>The fraction of the hero's ability power, in percent.</summary>
    float bonusAP { get; }
}
