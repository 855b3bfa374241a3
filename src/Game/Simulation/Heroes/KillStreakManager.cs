namespace Tidehold.Game.Simulation;

/// <summary>How a hero's kills follow on each other, and what its own death is worth.</summary>
public sealed class KillStreakManager(HeroBase heroOwner)
{
    const float ChainSeconds = 10;
    const int LongStreak = 6, ShutdownStreak = 4;

    public HeroBase owner = heroOwner;
    public KillStreakType currentTier, currentTierInUse;

    /// <summary>When the owner last killed a hero.</summary>
    public float currentTimeStamp = -10;

    /// <summary>Above 0 while the owner kills without dying, 0 or below after deaths.</summary>
    public int killStreak;

    public enum KillStreakType
    {
        Kill,
        DoubleKill,
        TrippleKill,
        QuadraKill,
        PentaKill,
        Ace,
        KillStreak,
        Shutdown,
    }

    /// <summary>Whether killing the owner ends a streak worth telling.</summary>
    public bool IsShutdown => killStreak > ShutdownStreak;

    /// <summary>Counts a kill and names the banner for it.</summary>
    public string OnHeroKilledHero(float time, bool isShutdown)
    {
        killStreak = Math.Max(killStreak + 1, 0);
        if (time <= currentTimeStamp + ChainSeconds)
        {
            currentTierInUse = currentTier = (KillStreakType)Math.Min((int)currentTier + 1, (int)KillStreakType.PentaKill);
        }
        else
        {
            currentTier = KillStreakType.Kill;
            currentTierInUse = killStreak >= LongStreak ? KillStreakType.KillStreak : KillStreakType.Kill;
        }
        currentTimeStamp = time;
        CountChain();
        return (currentTierInUse == KillStreakType.Kill && isShutdown ? KillStreakType.Shutdown : currentTierInUse).ToString();
    }

    public void OnDeath() => killStreak = Math.Min(killStreak - 1, 0);

    /// <summary>What the owner's death pays to its killer.</summary>
    public float KillStreakToGoldCount() => killStreak switch
    {
        >= 15 => 1200,
        >= 10 => 700,
        >= 5 => 450,
        > -5 => 300,
        _ => 100,
    };

    void CountChain()
    {
        switch (currentTierInUse)
        {
            case KillStreakType.DoubleKill: owner.doubleKillCount++; break;
            case KillStreakType.TrippleKill: owner.trippleKillCount++; break;
            case KillStreakType.QuadraKill: owner.quadraKillCount++; break;
            case KillStreakType.PentaKill: owner.pentaKillCount++; break;
        }
    }
}
