using Tidehold.Engine;
using Tidehold.Engine.Net;
using Tidehold.Game.Simulation;

namespace Tidehold.Game.Net;

/// <summary>Invisibility, bushes and the fog of war.</summary>
public partial class EntityNetController
{
    [Command(RequiresAuthority = false)]
    void RequestHiddenStatus(Fraction fromFraction) { }

    [Rpc]
    void SetInvisibility(bool v) { }

    [Rpc]
    void SetHiddenFromVisionInBush(bool v) { }

    [Rpc]
    void SetHiddenFromVisionInBushAccordingToFraction(bool v, int fraction) { }

    [Rpc]
    void SetBushShader(bool v) { }

    [Target]
    void SendSetInvisibility(EntityNetController? netCon, bool v) { }

    [Target]
    void SendSetBushShader(SceneObject? owner, bool v) { }
}
