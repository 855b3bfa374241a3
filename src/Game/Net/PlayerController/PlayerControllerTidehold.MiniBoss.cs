using Tidehold.Engine.Ground;
using static Tidehold.Game.Simulation.ConstantParameter;

namespace Tidehold.Game.Net;

/// <summary>Calling the mini-boss, which whoever killed the Boss may do once.</summary>
public sealed partial class PlayerControllerTidehold
{
    const float SummonSeconds = 2;

    /// <summary>Server: where the mini-boss will come down.</summary>
    public Vector3 aoeMiniBossAlertPos;

    /// <summary>Server: the hero is calling it.</summary>
    public bool isSummonMiniBoss;

    /// <summary>Without the buff, or during another call, nothing happens.</summary>
    [Command]
    void MiniBossRequest()
    {
        if (hero is not { IsDead: false } unit || isSummonMiniBoss || unit.IsStopped || !unit.Holds(BuffID_MiniBossBuff)) return;
        unit.SetMiniBossIndicateInput(LandingPlace(unit));
        unit.OnUseMiniBoss(Object.Position, unit.miniBossIndicateInput);
        Run(MiniBossSummonCoroutine(unit));
    }

    [Command]
    void UseMiniBossRequest() => MiniBossRequest();

    [Rpc]
    void GetHasUseMiniBoss(bool hasUseSkill, Vector3 skillIndicatorInput)
    {
        if (hero is not { } unit) return;
        (unit.hasUseMiniBoss, unit.miniBossIndicateInput) = (hasUseSkill, skillIndicatorInput);
        if (hasUseSkill) miniBossAim.Confirm();
    }

    [Target(IsKept = true)]
    void SendCanUseMiniboss(bool can) => Hud?.canUseMiniBoss = can;

    /// <summary>The aimed point, brought within reach and onto walkable ground. Zero was never aimed.</summary>
    Vector3 LandingPlace(HeroBase unit)
    {
        var aim = unit.miniBossIndicateInput == Vector3.Zero ? Object.Position : unit.miniBossIndicateInput with { Y = 0 };
        var point = unit.WithinReach(aim, HeroBase.MiniBossReach).OnGround();
        if (Scene.Walkable.Mesh is { } mesh) point = mesh.Nearest(point, seenFrom: Object.Position.OnGround()).Point;
        return new Vector3(point.X, 0, point.Y);
    }

    IEnumerator<Wait> MiniBossSummonCoroutine(HeroBase unit)
    {
        aoeMiniBossAlertPos = unit.miniBossIndicateInput;
        RpcMiniBossAoeAlertVFX(aoeMiniBossAlertPos);
        RpcMiniBossTotemAlertVFX(aoeMiniBossAlertPos);
        RpcMiniBossCastingAlertVFX(aoeMiniBossAlertPos);
        RpcSetMiniBossDuration((int)(SummonSeconds * TickRate));
        // A recall goes on meanwhile, and so does its bar.
        if (!unit.isPrepareWarping) RpcSetCastingDuration((int)(SummonSeconds * TickRate));
        isSummonMiniBoss = unit.isSummonMiniBoss = true;
        yield return Wait.Seconds(SummonSeconds);
        SummonMiniBoss(unit, aoeMiniBossAlertPos);
        isSummonMiniBoss = unit.isSummonMiniBoss = false;
        aoeMiniBossAlertPos = Vector3.Zero;
    }

    void SummonMiniBoss(HeroBase unit, Vector3 pos)
    {
        if (!unit.Holds(BuffID_MiniBossBuff) || Peer.Network.Templates.Find(MiniBossPrefabPath) is not { } template) return;
        var miniBoss = unit.Spawn<MiniBoss>(template, Object.Position, made => made.fraction = unit.fraction);
        miniBoss.StartSpawnMiniBoss(Object.Position, pos, MiniBoss.LeapSeconds);
        unit.RemoveBuff(BuffID_MiniBossBuff);
    }
}
