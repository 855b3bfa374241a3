/*
 * Turns skills and attacks that hit into stacks, and the stacks into armour piercing. A stack-up
 * adds a fresh piercing buff and restarts the quiet timer, both lasting 30 ticks. When the timer
 * runs out, the stacks go back to zero.
 */
using static Tidehold.Game.Simulation.ConstantParameter;

namespace Tidehold.Game.Simulation.Passives;

/// <summary>Each attack or skill pierces more armour, until the hero pauses.</summary>
sealed class LeviathanCleaverPassive(int id, HeroBase hero) : ItemPassive(id, hero)
{
    const int Ticks = 30, PiercingPerStack = 5;

    AttackStackBuff stacks = null!;
    QuietTimer quiet = null!;

    protected override void Begin()
    {
        stacks = AddCompanion(new AttackStackBuff(BuffID_LeviathanCleaver_AttackStackBuff, Hero, maxStack: 5, minimumStackToActive: 1, stackUpPerAttack: 1));
        quiet = new QuietTimer(this, BuffID_LeviathanCleaver_NoHitTimerBuff, Ticks, ResetStack);
        // A skill counts even if it hits nobody, unlike an attack.
        Listen(Hero.onUseSkillCallBack, (_, _, _) => OnStackUp());
        Listen(Hero.onDealNormalDamageCallback, (targets, _) =>
        {
            if (targets.Count > 0) OnStackUp();
        });
    }

    void ResetStack() => stacks.OnResetStack(0);

    void OnStackUp()
    {
        stacks.OnAttack();
        // Must follow OnAttack, because the piercing is worked out from the new count: three
        // stacks give 3 * 5 = 15.
        AddCompanion(new PhysicalDefensePiercingBuff(BuffID_LeviathanCleaver_PhysicalDamagePiercing, Hero, stacks.stack * PiercingPerStack, 0, Ticks))
            .onIsExpireCallback.Add(() => Player?.RpcSendPiercingStatus(isStatus: false, level: 0));
        Player?.RpcSendPiercingStatus(isStatus: true, stacks.stack);
        quiet.Restart();
    }
}
