/*
 * Each tick the base class counts down first, then a pull is added to the velocity of the owner's
 * agent. Begin announces the pull to the clients and End stops it there under the same key.
 */
namespace Tidehold.Game.Simulation;

/// <summary>Pulls its owner towards a point, the harder the further away it is.</summary>
public class GravityDebuff(int id, LivingEntity owner, int duration, Vector3 pos, float force, BaseEntity source)
    : ControlDebuff(id, owner, duration, AbnormalStatusType.Gravity)
{
    /// <summary>Tells the pulls on one unit apart on the clients.</summary>
    readonly string key = $"{id}_{source.netController?.NetId}";

    public override void UpdateBuff()
    {
        base.UpdateBuff();
        if (!IsHeld) return;
        if (owner.IsUnhindered)
        {
            OnBuffExpire();
            return;
        }
        if (owner.agent == null) return;
        if (owner.HasFallen)
        {
            owner.agent.IsStopped = true;
            owner.agent.ResetPath();
            return;
        }
        var isLight = owner is HeroBase or JungleEntity;
        // Adds to the velocity already there: at 3 units with force 0.3, a hero gains 0.9 a tick
        // and a minion 0.3.
        owner.agent.Velocity += (pos - owner.Object.Position) * (isLight ? force : force / 3);
    }

    protected override void Begin()
    {
        // Expiring here still runs End, because the buff is already held.
        if (owner.IsFrozen) OnBuffExpire();
        else owner.netController?.RpcSendZeziUltimateGravityForce(duration, force, pos, key);
    }

    protected override void End()
    {
        owner.agent?.ResetPath();
        owner.netController?.RpcStopZeziUltimateGravityForce(key);
    }
}
