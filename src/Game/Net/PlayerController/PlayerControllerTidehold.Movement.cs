using System.Numerics;
using Tidehold.Engine.Net;
using Tidehold.Game.Simulation;

namespace Tidehold.Game.Net;

/// <summary>Walking, turning and warping.</summary>
public sealed partial class PlayerControllerTidehold
{
    [Command]
    void MoveRequestDirectionalOnAttack(Vector3 directionPosition) { }

    [Command]
    void MoveRequestDirectional(Vector3 destination) { }

    [Command]
    void ClearHeroAgentDestination(Vector3 lookRot) { }

    [Command]
    void WarpToSpawnpointRequest() { }

    [Rpc]
    void ForceSendSkillRotation(Vector3 indicator) { }

    [Rpc]
    void SendClientIsStop(bool inputStop, bool forceStop) { }

    [Rpc]
    void SendIsPrepareWarping(bool isPrepareWarping) { }

    [Rpc]
    void SetFraction(int fraction) { }

    [Rpc]
    void SendPosition(Vector3 position, Vector3 destination) { }

    [Rpc]
    void SendRotation(Quaternion y) { }

    [Rpc]
    void ForceSendRotation(float y) { }

    [Rpc]
    void WarpToDestination(Vector3 pos) { }

    [Rpc]
    void ForceResetPath() { }

    [Rpc]
    void SetPlayerWalkSpeed(float speed) { }

    [Target]
    void SendCanMoveForExitWarp(bool can) { }

    [Command]
    void StopWalk() { }
}
