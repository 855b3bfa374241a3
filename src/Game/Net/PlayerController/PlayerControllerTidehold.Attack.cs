using Tidehold.Engine;
using Tidehold.Engine.Net;

namespace Tidehold.Game.Net;

/// <summary>Attacks that the player asks for.</summary>
public sealed partial class PlayerControllerTidehold
{
    [Command]
    void AttackRequest(string targetTag, uint netID) { }

    [Rpc]
    void AttackResp() { }

    [Target]
    void ChangeCameraTarget(SceneObject? target) { }

    [Target]
    void SendAttackTarget(uint objId) { }

    [Target]
    void SendClearAttackTarget() { }
}
