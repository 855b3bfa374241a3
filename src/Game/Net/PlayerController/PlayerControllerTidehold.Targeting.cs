using Tidehold.Engine;
using Tidehold.Engine.Net;

namespace Tidehold.Game.Net;

/// <summary>Whom the hero attacks.</summary>
public sealed partial class PlayerControllerTidehold
{
    [Command]
    void SetMainTarget(SceneObject? mainTarget) { }

    [Command]
    void RequestSetTargetingMode(int mode) { }

    [Rpc]
    void SetAttackTargetMode(byte attackTargetMode) { }
}
