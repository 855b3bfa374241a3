/*
 * Smites a single target and changes its form with the hero's jungle item. Cast chooses by the
 * JungleBuff: without one it is a plain smite, with one each smite adds a stack, and an active
 * buff triggers its own effect in place of the stun. The use that fills the stack sets hasRemove,
 * and AfterUse then consumes the item and takes its name as the hero's spellName, on which
 * targeting depends.
 */
using static Tidehold.Game.Simulation.ConstantParameter;

namespace Tidehold.Game.Simulation;

/// <summary>The jungle spell. With a jungle item its uses count, and the fifth turns it into that item's Calling.</summary>
public sealed class FuriosmentSpell(LivingEntity owner) : Spell(owner, SkillTargetType.SingleTarget)
{
    [FromContent] public float rawDamage, enemyDamageFactor, lockRadius;
    [FromContent] public int stunDuration;

    /// <summary>
    /// Carries the decision from Cast to AfterUse, which Spell.OnUse calls straight afterwards.
    /// </summary>
    bool hasRemove;

    public string furiosmentName => Hero.spellName;
    public override float LockRadius => lockRadius;
    public override string PreferredTag => IsUpgraded ? Tags.Hero : Tags.Minion;

    bool IsUpgraded => furiosmentName != BattleSpells.Furiosment;

    public override bool CanTarget(LivingEntity unit) => IsUpgraded ? base.CanTarget(unit) : unit.Object.Tag is Tags.Minion or Tags.BigMinion;

    public override void AfterUse()
    {
        base.AfterUse();
        if (!hasRemove) return;
        hasRemove = false;
        // With no item to consume the spell keeps its name, and the request is already cleared.
        if (Hero.ConsumeJungleItem() is not { } item) return;
        Hero.spellName = item.itemName;
        Player?.RpcChangeSpellPic(furiosmentName);
        Player?.RpcSmiteUpgradeVFX(furiosmentName);
    }

    protected override void Cast()
    {
        if (owner.GetBuffByID(BuffID_Jungle_StackBuff) is JungleBuff jungleBuff) OnUseWithJungleBuff(MainTarget!, jungleBuff);
        else OnUseWithoutJungleBuff(MainTarget!);
    }

    void OnUseWithoutJungleBuff(LivingEntity target) => Smite(target, rawDamage);

    void OnUseWithJungleBuff(LivingEntity target, JungleBuff jungleBuff)
    {
        // Neutral units take the full damage: 600 raw with a factor of 0.5 means 300 for the
        // others.
        var damage = target.fraction == Fraction.Neutral ? rawDamage : rawDamage * enemyDamageFactor;
        if (jungleBuff.isActive)
        {
            Player?.RpcSmiteNewVFX(target.Object, furiosmentName);
            Hurt(target, damage);
            jungleBuff.OnUse(target);
            return;
        }
        Smite(target, damage);
        jungleBuff.OnStackUp(1);
        // Read after the stack went up, so the use that reaches the threshold is the one that asks
        // for the upgrade.
        hasRemove = jungleBuff.stack == jungleBuff.minStackToActive;
    }

    void Smite(LivingEntity target, float damage)
    {
        Player?.RpcSmiteVFX(target.Object);
        Hurt(target, damage);
        owner.Hinder(new StunDebuff(BuffID_StunDebuff, target, stunDuration));
    }

    void Hurt(LivingEntity target, float damage) => owner.DealPhysical(target, percent: 0, damage, DamageType.Skill_True_Physical_Damage);
}
