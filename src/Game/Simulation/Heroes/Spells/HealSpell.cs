/*
 * Heals and hastens the caster first and then the living allied heroes around him.
 */
using static Tidehold.Game.Simulation.ConstantParameter;

namespace Tidehold.Game.Simulation;

/// <summary>Heals the hero twice and each friend around once, and hastens them all for a moment.</summary>
public sealed class HealSpell(LivingEntity owner) : Spell(owner)
{
    [FromContent] public float healIntensity;
    [FromContent] public float moveSpeedIntensity;
    [FromContent] public int moveSpeedDuration;

    protected override void Cast()
    {
        Heal(owner);
        // The search radius is skillRadius less SharedRewardRadius. Heal does not check for death
        // itself, so the dead are left out here.
        foreach (var friend in LivingEntity.GetHeroesOfAlliesInRadius(owner.Scene, owner.Object.Position, owner.fraction, skillRadius - SharedRewardRadius))
            if (!friend.IsDead) Heal(friend);
    }

    void Heal(LivingEntity friend)
    {
        friend.ShowEffect(fastHealVfxPrefabPath, seconds: 1);
        // The maximum health is the friend's but the healing rate is the caster's: 3000 health at
        // 15 percent and a rate of 1 gives 450.
        friend.Health += friend.GetCalculatedStats(StatsType.maxHealth) * healIntensity / 100 * owner.GetCalculatedStats(StatsType.healingRate);
        friend.AddUniqueBuff(MoveSpeedBuff.ByPercent(BuffID_Heal_MoveSpeedUpBuff, friend, moveSpeedIntensity, moveSpeedDuration));
    }
}
