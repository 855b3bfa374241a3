using Tidehold.Game.Backend.Assets;
using Tidehold.Game.Ui.Match;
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
    void SendCanUseMiniboss(bool can)
    {
        if (BtnControllerInGame.instance is { } hud) hud.canUseMiniBoss = can;
    }

    IEnumerator<Wait> MiniBossSummonCoroutine(HeroBase unit)
    {
        aoeMiniBossAlertPos = unit.miniBossIndicateInput;
        RpcMiniBossAoeAlertVFX(aoeMiniBossAlertPos);
        RpcMiniBossTotemAlertVFX(aoeMiniBossAlertPos);
        RpcMiniBossCastingAlertVFX(aoeMiniBossAlertPos);
        RpcSetMiniBossDuration((int)(SummonSeconds * TickRate));
        RpcSetCastingDuration((int)(SummonSeconds * TickRate));
        isSummonMiniBoss = unit.isSummonMiniBoss = true;
        yield return Wait.Seconds(SummonSeconds);
        SummonMiniBoss(unit, aoeMiniBossAlertPos);
        isSummonMiniBoss = unit.isSummonMiniBoss = false;
        aoeMiniBossAlertPos = Vector3.Zero;
    }

    void SummonMiniBoss(HeroBase unit, Vector3 pos)
    {
        if (!unit.Holds(BuffID_MiniBossBuff) || AssetManager.instance?.GetStoredGameObject(MiniBossPrefabPath) is not { } template) return;
        var troll = unit.Spawn<LivingEntity>(template, Object.Position, made => made.fraction = unit.fraction);
        troll.Object.Forward = pos - Object.Position;
        troll.StartSpawnMiniBoss(Object.Position, pos, 1);
        unit.RemoveBuff(BuffID_MiniBossBuff);
    }
}
