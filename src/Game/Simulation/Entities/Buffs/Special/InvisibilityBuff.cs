/*
 * Tells the clients to hide its owner when it begins and to show it again when it ends.
 */
namespace Tidehold.Game.Simulation;

/// <summary>Hides its owner from the other side.</summary>
public class InvisibilityBuff(int id, LivingEntity owner, int duration) : DurationBuff(id, owner, duration, removeWhenDead: false)
{
    protected override void Begin() => owner.netController?.RpcSetInvisibility(true);

    protected override void End()
    {
        // An owner who still stands in a bush stays under the bush's rule, so BushBuff takes over
        // instead of the opponents' sight being restored here.
        if (owner.GetBuffByID(ConstantParameter.BuffID_Bush) is BushBuff bush) bush.TakeOverFromInvisibility();
        else if (owner.fraction is Fraction.Blue or Fraction.Red) owner.SetInvisibilityFromOpponent(false, owner.fraction.Opponent());
        owner.netController?.RpcSetInvisibility(false);
    }
}
