using System.Collections.Immutable;

namespace Tidehold.Game.Simulation;

/// <summary>
/// The constants that the whole game shares: the tick, radii, experience, buff identifiers and asset names.
/// Server and client read the same ones, so an identifier in a remote call means the same on both sides.
/// </summary>
public static partial class ConstantParameter
{
    /// <summary>Ticks per second. Durations and cooldowns are counted in ticks.</summary>
    public const float TickRate = 20;

    /// <summary>The length of a tick.</summary>
    public const float TickSeconds = 1 / TickRate;

    /// <summary>For counting in whole ticks.</summary>
    public const int TicksASecond = (int)TickRate, TicksAMinute = 60 * TicksASecond;

    public const float SharedRewardRadius = 10;
    public const float RadiusAggressive = 10;
    public const float VisionDetect = 20;

    /// <summary>How much further melee units reach when they strike something as broad as a tower.</summary>
    public const float AttackRangeAdditveFromTower = 1.25f;
    public const float AttackRangeAdditveFromNexus = 3;

    public const int canSurrenderInSec = 360;
    public const int canSurrenderCooldownInSec = 90;
    public const int surrenderWaitingSec = 45;
    public const int afkTimeSec = 120;

    /// <summary>After a signal to the own side the next one has to wait.</summary>
    public const int SignalLockTicks = 40;

    public const float lastHitGoldBonus = 30;

    /// <summary>Entry L is the experience that a hero of level L spends to reach the next one.</summary>
    public static readonly ImmutableArray<float> expTier =
        [0, 500, 700, 1000, 1400, 1900, 2100, 2300, 2500, 2700, 2900, 3100, 3300, 3500, 3700];

    /// <summary>The highest level of skill 1, skill 2 and the ultimate, three entries for each hero level from 1 on.</summary>
    public static readonly ImmutableArray<int> skillMaxLevelPerLevel =
    [
        1, 1, 0,
        1, 1, 0,
        2, 2, 0,
        2, 2, 1,
        3, 3, 1,
        3, 3, 1,
        4, 4, 1,
        4, 4, 2,
        5, 5, 2,
        5, 5, 2,
        6, 6, 2,
        6, 6, 3,
        6, 6, 3,
        6, 6, 3,
        6, 6, 3,
    ];
}
