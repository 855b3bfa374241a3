using System.Numerics;
using Tidehold.Engine;
using Tidehold.Engine.Net;

namespace Tidehold.Game.Net;

/// <summary>Movement that is forced on the entity.</summary>
public partial class EntityNetController
{
    [Rpc]
    void StartStepGravity(Vector3 newPos, float duration, float force) { }

    [Rpc]
    void StartStepWarp(Vector3 oldPos, Vector3 newPos, float duration) { }

    [Rpc]
    void SetWarpPositon(Vector3 newPos) { }

    [Rpc]
    void StartStepKnockback(Vector3 oldPos, Vector3 newPos, float knockbackDuration, int stunDaration) { }

    [Rpc]
    void StartStepKnockUp(int knockUpDuration, int stunDaration) { }

    [Rpc]
    void ToBelowGround() { }

    [Rpc]
    void SetModelActive(bool value, SceneObject? owner) { }

    [Rpc]
    void SetIsStoppedStartGame(bool isStopped) { }
}
