using Tidehold.Engine.Net;

namespace Tidehold.Game.Net;

/// <summary>Whom the entity attacks.</summary>
public partial class EntityNetController
{
    [Command(RequiresAuthority = false)]
    void RequestAttackEntityTarget() { }

    [Rpc]
    void AssignTarget(uint targetID) { }

    [Rpc]
    void AssignAttackEnitityTarget(uint targetID) { }
}
