namespace Tidehold.Game.Simulation.Passives;

/// <summary>
/// Counts the uses of Furiosment for a jungle item, and then adds the item's effect to it. The three share one buff id:
/// the item bought last counts.
/// </summary>
/// <param name="portraitId">The id of the item's other buff.</param>
abstract class CallingPassiveBuff(int id, HeroBase hero, int portraitId) : JungleBuff(id, hero)
{
    public override void OnStackUp(int stack)
    {
        base.OnStackUp(stack);
        owner.Player?.TargetSendStackBuffMiniPortait(null, portraitId, this.stack, minStackToActive, this.stack < minStackToActive, isShowMaxStack: true);
    }

    protected override void Begin() => owner.Player?.TargetSendAddBuffMiniportrait(
        null, portraitId, isStackBuff: true, isCountdownBuff: false, isActiveAfterCooldown: false, stack, minStackToActive, isShowStack: true, isShowMaxStack: true);

    protected override void End() => owner.Player?.TargetSendRemoveBuffMiniportrait(null, portraitId);
}
