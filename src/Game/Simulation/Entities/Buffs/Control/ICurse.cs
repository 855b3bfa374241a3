namespace Tidehold.Game.Simulation;

/// <summary>A passive skill that lays curses: what one of them does when it goes off.</summary>
public interface ICurse
{
    float rawDamage { get; }

    /// <summary>A percentage of the hero's ability power.</summary>
    float bonusAP { get; }
}
