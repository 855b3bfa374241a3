using Tidehold.Engine.Net;

namespace Tidehold.Game.Net;

/// <summary>The buffs that clients know of.</summary>
public partial class EntityNetController
{
    [Rpc]
    void AppliedBuff(int buffType, int buffID, bool removeWhenDead) { }

    [Rpc]
    void RemoveBuff(int buffID) { }
}
