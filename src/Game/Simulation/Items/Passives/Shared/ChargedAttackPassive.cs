/*
 * Runs a cycle of counting hits, charging and spending, spread over three callbacks of one attack.
 * The attack callback adds a stack, the one before damage adds the bonus if charged, and the one
 * after damage settles the state for the next attack. A subclass must call CountAttacks to set
 * this up, as the stacks don't exist before it.
 */
namespace Tidehold.Game.Simulation.Passives;

/// <summary>Attacks that hit gather stacks. The attack after the last stack deals more physical damage and spends them.</summary>
abstract class ChargedAttackPassive(int id, HeroBase hero, int stackId, int stacksNeeded, float bonusPercent) : ItemPassive(id, hero)
{
    AttackStackBuff stacks = null!;
    Aura[] auras = [];

    protected bool IsCharged { get; private set; }

    /// <param name="charged">What shows while the next attack is the strong one.</param>
    protected void CountAttacks(Callbacks<List<LivingEntity>, DamageType> attacks, params Aura[] charged)
    {
        auras = charged;
        stacks = AddCompanion(new AttackStackBuff(stackId, Hero, stacksNeeded, stacksNeeded, stackUpPerAttack: 1));
        Portrait.OpenStacks(stacks);
        Listen(attacks, OnAttackToGainStack);
        Listen(Hero.onChangeVaribleBeforeCalDamageCallback, OnChangeVarible);
        Listen(Hero.onAfterDealNormalDamageCallback, OnRemoveOrAssignBuff);
    }

    void OnAttackToGainStack(List<LivingEntity> targets, DamageType type)
    {
        // The strong attack itself gathers no stack, so the next round starts from zero.
        if (targets.Count > 0 && !IsCharged) stacks.OnAttack();
    }

    void OnChangeVarible(LivingEntity target, DamageType type)
    {
        if (IsCharged && type.IsPhysicalAttack) Hero.additionPercent += bonusPercent;
    }

    void OnRemoveOrAssignBuff(List<LivingEntity> targets, DamageType type)
    {
        // An attack that hits nobody keeps the charge and the stacks.
        if (targets.Count == 0) return;
        if (IsCharged) stacks.OnResetStack(0);
        // With three stacks needed, the third hit sets this after its own damage, so the fourth
        // gets the bonus. After the fourth the reset above has run first, and this turns false.
        IsCharged = stacks.stack == stacks.maxStack;
        foreach (var aura in auras) aura.IsOn = IsCharged;
        Portrait.ShowStacks(stacks);
    }
}
