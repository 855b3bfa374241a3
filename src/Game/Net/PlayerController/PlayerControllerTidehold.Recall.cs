/*
 * Runs the recall from the owner's request to the arrival at the respawn position. The owner marks
 * his hero as recalling before the server has answered, then the server checks the request and
 * runs WarpSpellCoroutine, which ends in a warp or in CancelRecall. Both ways go through
 * EndRecall, which clears the state. The server's isPrepareWarping is the truth: TellRecall, also
 * called in each LateUpdate of the server, sends it when it differs from toldWarping.
 * canMoveForExitWarp exists on both sides and lets MayWalk allow the step that breaks the recall
 * off.
 */
using Tidehold.Game.Backend.Assets;
using static Tidehold.Game.Simulation.ConstantParameter;

namespace Tidehold.Game.Net;

/// <summary>The recall: seven seconds of standing still, cancelled by moving or being hit.</summary>
public sealed partial class PlayerControllerTidehold
{
    const float RecallSeconds = 7, SecondsWithoutEscape = 0.25f, SecondsOfArrival = 2;

    /// <summary>A purchase keeps the share of health but for its rounding.</summary>
    const float RoundingOfHealth = 1e-5f;

    Routine? recall;
    /// <summary>
    /// What the replicas were told last. Null equals neither true nor false, so it makes the next
    /// TellRecall send whatever the state is, which also takes back the owner's early mark when his
    /// request was refused.
    /// </summary>
    bool? toldWarping;

    /// <summary>A step now breaks the recall off; before that the hero can't take one.</summary>
    public bool canMoveForExitWarp;

    /// <summary>Server: ends the recall, if there is one, before the hero does anything else.</summary>
    public void BreakOffRecall()
    {
        if (hero is { isPrepareWarping: true } unit) CancelRecall(unit);
    }

    /// <summary>Owner: asks for the recall.</summary>
    public void ClientWarpToSpawnpoint()
    {
        if (!IsClient)
        {
            Peer.Log.Warning("ignored: PlayerControllerTidehold::ClientWarpToSpawnpoint needs an active client");
            return;
        }
        if (hero is not { isPrepareWarping: false } unit) return;
        // With the escape shut and isPrepareWarping set below, MayWalk turns false here at once,
        // so the owner doesn't walk ahead while his request is on its way.
        attackBool = canMoveForExitWarp = false;
        Prediction?.Halt();
        unit.isPrepareWarping = true;
        CmdWarpToSpawnpointRequest();
    }

    [Command]
    void WarpToSpawnpointRequest()
    {
        // The owner's replica already counts as recalling and has to hear it when it doesn't.
        toldWarping = null;
        if (hero is not { IsDead: false, IsCanUseSpell: false, isPrepareWarping: false } unit) return;
        unit.anim?.Set(ActionNames.IsWarping, true);
        recall = unit.Run(WarpSpellCoroutine(unit));
    }

    [Rpc(IsKept = true)]
    void SendIsPrepareWarping(bool isPrepareWarping) => hero?.isPrepareWarping = isPrepareWarping;

    [Target(IsKept = true)]
    void SendCanMoveForExitWarp(bool can) => canMoveForExitWarp = can;

    [Rpc]
    void WarpToDestination(Vector3 pos)
    {
        hero?.Warp(pos);
        AssetManager.instance?.InstantiateFromPath(recallOutVfxPrefabPath, Object)?.RemoveAfter(1);
    }

    IEnumerator<Wait> WarpSpellCoroutine(HeroBase unit)
    {
        unit.onUseSkillItemCallback.Invoke();
        RpcSetCastingDuration((int)(RecallSeconds * TickRate));
        RpcHeroSpawnVfx(recallInVfxPrefabPath, Object, time: -1, hasToSetNullParent: false, isTrackingVfx: false);
        unit.isPrepareWarping = true;
        TellRecall();

        var (health, place) = (unit.GetHealthPercent(), unit.Object.Position);
        // For the first quarter of a second the place is taken anew in each frame, so a last bit
        // of sliding doesn't cancel. After that any change of position does. Health is compared
        // with its share at the start, so healing doesn't cancel.
        for (var elapsed = 0f; elapsed < RecallSeconds; elapsed += Peer.Clock.Delta)
        {
            unit.agent?.Velocity = Vector3.Zero;
            if (elapsed <= SecondsWithoutEscape) place = unit.Object.Position;
            else LetEscape(can: true);
            if (unit.Object.Position != place || unit.IsDead || unit.GetHealthPercent() < health - RoundingOfHealth)
            {
                CancelRecall(unit);
                yield break;
            }
            yield return Wait.EndOfFrame;
        }
        unit.Warp(unit.respawnPosition);
        Run(OnFinishedRecall());
        RpcWarpToDestination(unit.respawnPosition);
        EndRecall(unit);
    }

    IEnumerator<Wait> OnFinishedRecall()
    {
        yield return Wait.Seconds(SecondsOfArrival);
        // A new recall may have begun within the two seconds of arrival. It uses the same effect
        // path, so destroying the effect now would take away the new one's.
        if (recall is not { HasEnded: false }) RpcDestroyVfx(recallInVfxPrefabPath);
    }

    /// <summary>
    /// Also called from within the coroutine, which then leaves by its own yield break. Unlike an
    /// arrival, it clears the casting bar and the effect at once.
    /// </summary>
    void CancelRecall(HeroBase unit)
    {
        recall?.Stop();
        EndRecall(unit);
        RpcSetCastingDuration(castingDuration: 0);
        RpcDestroyVfx(recallInVfxPrefabPath);
    }

    void EndRecall(HeroBase unit)
    {
        // The flag has to fall before TellRecall, which sends the value that it finds.
        unit.isPrepareWarping = false;
        TellRecall();
        unit.anim?.Set(ActionNames.IsWarping, false);
        LetEscape(can: false);
    }

    void TellRecall()
    {
        if (hero is not { } unit || toldWarping == unit.isPrepareWarping) return;
        toldWarping = unit.isPrepareWarping;
        RpcSendIsPrepareWarping(unit.isPrepareWarping);
    }

    void LetEscape(bool can)
    {
        // The coroutine calls this in every frame once escape is allowed; only a change is sent,
        // so that makes one message.
        if (canMoveForExitWarp == can) return;
        canMoveForExitWarp = can;
        TargetSendCanMoveForExitWarp(null, can);
    }
}
