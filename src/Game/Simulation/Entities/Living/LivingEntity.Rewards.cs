namespace Tidehold.Game.Simulation;

/// <summary>What the heroes around a dying unit gain.</summary>
public partial class LivingEntity
{
    /// <summary>What several heroes get on top to share.</summary>
    const int SharingBonus = 20;

    public float expOnKilled;
    public int goldOnKilled, goldPerLevel;

    readonly List<HeroBase> rewarded = [];

    void SharedExpCalculator(LivingEntity killer)
    {
        var heroes = FindRewarded();
        for (var i = 0; i < heroes.Count; i++) heroes[i].GainExp(expOnKilled / heroes.Count);
    }

    void SharedGoldCalculator(LivingEntity killer)
    {
        var heroes = FindRewarded();
        var share = heroes.Count > 0 ? (goldOnKilled + SharingBonus) / heroes.Count : 0;
        if (killer is HeroBase striker)
            striker.Earn(ConstantParameter.lastHitGoldBonus + (heroes.Count > 1 ? share : goldOnKilled), this, isSeen: goldOnKilled > 0);
        for (var i = 0; i < heroes.Count; i++)
            if (heroes[i] != killer) heroes[i].Earn(share, this, isSeen: goldOnKilled > 0);
    }

    /// <summary>The heroes of the other sides nearby. The dead among them have their share too.</summary>
    List<HeroBase> FindRewarded() => GetHeroesOfOpponentInRadius(Scene, Object.Position, fraction, plusRadius: 0, rewarded);
}
