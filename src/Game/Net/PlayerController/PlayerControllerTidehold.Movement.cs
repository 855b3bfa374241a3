namespace Tidehold.Game.Net;

/// <summary>
/// Walking and facing. The owner predicts (<see cref="WalkPrediction"/>), the server decides (<see cref="WalkAuthority"/>), and
/// other players' replicas follow the server's hero.
/// </summary>
public sealed partial class PlayerControllerTidehold : ILateUpdated
{
    /// <summary>The one test for all walking, chasing included. A client knows what the server told it last.</summary>
    public bool MayWalk => hero is { IsDead: false, IsCarried: false } unit && (!unit.isPrepareWarping || canMoveForExitWarp)
        && (IsClient ? !unit.clientIsStop : !unit.IsStopped && !unit.isAttacking && Match is not { gameState: GameplayManager.GameState.End });

    WalkAuthority? Authority => field ??= !IsClient && hero is { agent: { } agent } unit ? new(this, unit, agent) : null;
    WalkPrediction? Prediction => field ??= IsMine && hero is { agent: { } agent } unit ? new(this, unit, agent) : null;

    public void LateUpdate()
    {
        if (hero == null || !Identity.IsSpawned) return;
        if (IsMine) Prediction?.Step();
        if (IsClient) return;
        Authority?.Step();
        TellRecall();
    }

    /// <summary>The owner's report, the only way in which he moves his hero: where it stands, where it looks, and whether it walks on that way.</summary>
    [Command]
    void MoveRequestDirectional(Vector3 destination, float yaw, bool isWalking, byte lastCorrection)
    {
        if (hero is not { } unit) return;
        var (from, facing) = (Object.Position, Turn.Yaw(yaw % 360));
        if (Authority?.Follow(destination, isWalking ? Vector3.Transform(Vector3.UnitZ, facing) : default, lastCorrection) != true) return;
        unit.lookRot = facing;
        if (!isWalking && Object.Position == from) return;
        BreakOffRecall();
        unit.onMoveCallback.Invoke();
    }

    /// <summary>A returning owner needs only the number: his replica is spawned where the hero stands.</summary>
    [Target(IsKept = true)]
    void CorrectPosition(byte number, Vector3 position) => Prediction?.Correct(number, IsReplay ? null : position);

    [Target(IsKept = true)]
    void SendClientIsStop(bool isStopped)
    {
        hero?.clientIsStop = isStopped;
        if (!isStopped && waitForRespond) (waitForRespond, hasLeftSwing) = (false, true);
    }

    /// <summary>The server turned the hero; its owner has to see that at once too.</summary>
    [Rpc]
    void ForceSendRotation(float y)
    {
        if (hero is { } unit) Object.Rotation = unit.lookRot = Turn.Yaw(y);
    }

    [Rpc]
    void ForceSendSkillRotation(Vector3 indicator) => currentSkillInput = indicator;

    [Rpc]
    void ForceResetPath() => hero?.agent?.ResetPath();

    [Rpc(IsKept = true)]
    void SetPlayerWalkSpeed(float speed) => hero?.agent?.Speed = speed;

    [Rpc]
    void SetFraction(int fraction) => hero?.fraction = (Fraction)fraction;
}
