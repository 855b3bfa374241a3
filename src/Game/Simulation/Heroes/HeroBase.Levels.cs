/*
 * Collects experience and turns it into levels: GainExp only adds to the sum, and ExpLevelManager
 * spends it on a level-up, which raises the stats and tells the clients.
 */
namespace Tidehold.Game.Simulation;

/// <summary>Experience and levels.</summary>
public partial class HeroBase
{
    const int ExpPerLevel = 125;

    /// <summary>Experience towards the next level.</summary>
    public float currentExp;

    public void GainExp(float amount)
    {
        currentExp += amount;
        Player?.RpcSendExpToClient(currentExp, entityLevel);
    }

    /// <summary>Gains at most one level a tick; what is left over counts on.</summary>
    public void ExpLevelManager()
    {
        // The level check comes first, so the tier table isn't read at the highest level. With 130
        // points and a tier of 100, 30 remain.
        if (entityLevel >= MaxLevel || currentExp < ConstantParameter.expTier[entityLevel]) return;
        currentExp -= ConstantParameter.expTier[entityLevel];
        OnEntityLevelUp();
        Player?.RpcSendExpToClient(currentExp, entityLevel);
    }

    public override void OnEntityLevelUp()
    {
        base.OnEntityLevelUp();
        Player?.RpcHeroLevelUp(entityLevel);
        ShowEffect(ConstantParameter.levelUpVfxPrefabPath, seconds: 1);
        // Must be read before the stats grow, since RestorePools needs the shares from before the
        // level-up.
        var shares = GetPoolShares();
        for (var i = 0; i < BasicStats.Count; i++) normalStats.stats[i] += statsUpOnLevelUp.stats[i];
        passiveSkill.SetSkillIntensity(entityLevel);
        RestorePools(shares);
        onStatsChangeCallback.Invoke();
        SendHeroStats();
        expOnKilled = entityLevel * ExpPerLevel;
        if (Owner is { } owner) Player?.TargetSendTextAlert(owner, "Lvl. Up");
    }
}
