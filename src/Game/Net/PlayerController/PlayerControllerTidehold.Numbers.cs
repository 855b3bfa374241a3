using System.Numerics;
using Tidehold.Engine.Net;
using Tidehold.Game.Simulation;

namespace Tidehold.Game.Net;

/// <summary>Numbers over the fight, blocked buttons and the hero's outline.</summary>
public sealed partial class PlayerControllerTidehold
{
    [Rpc]
    void SetOutlineWidth(int size) { }

    [Target]
    void SendGoldPop(float gold, Vector3 pos, uint targetNetID) { }

    [Target]
    void SendDamagePop(float damage, Vector3 pos, DamageType type, uint targetNetID) { }

    [Target]
    void SendDamageReceivingPop(float damage, Vector3 pos, DamageType type, uint targetNetID) { }

    [Target]
    void SendHealingPop(float healing, Vector3 pos, uint targetNetID) { }

    [Target]
    void SendHealingReceivingPop(float healing, Vector3 pos, uint targetNetID) { }

    [Target]
    void SendBlockingUIDuration(int blockDuration, bool isCanUseSelectedSpell) { }

    [Target]
    void SendBlockingUIDuration(int blockDuration, bool isBlockByCasting, bool isCanUseSelectedSpell) { }
}
