/*
 * Keeps the clients' replicas informed of whom a unit or a shot is aimed at, and shows the hit of
 * a tower's shot. Targets travel as network ids, which each client resolves among its own objects.
 */
using Tidehold.Engine.Views;

namespace Tidehold.Game.Net;

/// <summary>Whom the entity attacks.</summary>
public partial class EntityNetController
{
    const float TowerHitSeconds = 3;

    [Command(RequiresAuthority = false)]
    void RequestAttackEntityTarget()
    {
        // An answer is sent only if the shot has a target that is a living entity with a
        // controller; otherwise the client keeps what it has.
        if (target is AttackEntity { target: { } aimed } && aimed.Get<LivingEntity>()?.netController is { } found)
            RpcAssignAttackEnitityTarget(found.NetId);
    }

    [Rpc(IsKept = true)]
    void AssignTarget(uint targetID)
    {
        // An id unknown to this client leaves the old target in place; a known object without a
        // living entity clears it.
        if (Unit is { } unit && Peer.Network.Find(targetID) is { } found) unit.attackTarget = found.Get<LivingEntity>();
    }

    [Rpc]
    void AssignAttackEnitityTarget(uint targetID)
    {
        if (target is AttackEntity shot && Peer.Network.Find(targetID) is { } found) shot.target = found;
    }

    /// <summary>The end of a tower's shot, in the colour that the player gives its side.</summary>
    void ShowTowerHit(TowerAttackEntity shot)
    {
        // The colours are relative: a player on the red side sees the hits of red towers in blue.
        if (shot.target is not { } struck || (shot.fraction == Manager.currentFraction ? shot.blueHit : shot.redhit) is not { } path) return;
        if (UnitEffects.Show(path, struck, host: null) is not { } hit) return;
        // Moves the hit against the camera's view, in front of the target's model. Without a
        // camera there is no shift.
        var towardsPlayer = -(Peer.Find<CameraView>()?.Object.Forward ?? Vector3.Zero);
        hit.Position = struck.Position + ConstantParameter.WorldOffsetUI(struck) + towardsPlayer;
        hit.TakeSide(shot.fraction);
        hit.RemoveAfter(TowerHitSeconds);
    }
}
