using System.Numerics;
using Tidehold.Engine;
using Tidehold.Engine.Net;

namespace Tidehold.Game.Net;

/// <summary>Sets up the clients' copies of what skills and attacks send flying.</summary>
public partial class EntityNetController
{
    [Rpc(IsKept = true)]
    void InitializeClientAttackEntity(byte fraction, Vector3 dir, SceneObject? owner) { }

    [Rpc(IsKept = true)]
    void InitializeClientAttackEntity(byte fraction, SceneObject? target, SceneObject? owner) { }

    [Rpc(IsKept = true)]
    void InitializeClientZeziSkill1Orb(byte fraction, Vector3 startPos, Vector3 finalPos, SceneObject? owner) { }

    [Rpc(IsKept = true)]
    void InitializeClientZeziSkill2Orb(SceneObject? owner, int timeToDestroyTick) { }

    [Rpc(IsKept = true)]
    void InitializeClientZeziSkillUltimate(byte fraction, SceneObject? owner) { }

    [Rpc(IsKept = true)]
    void InitializeClientAxoltSkillUltimate(byte fraction, SceneObject? owner) { }

    [Rpc(IsKept = true)]
    void InitializeClientTowerAttackEntity(byte fraction, SceneObject? target, SceneObject? owner) { }

    [Rpc(IsKept = true)]
    void InitializeClientDamageEntity(byte fraction, SceneObject? owner) { }

    [Rpc(IsKept = true)]
    void InitializeClientDragonFireAoe(byte fraction, SceneObject? owner) { }

    [Rpc(IsKept = true)]
    void InitializeClientDragonFireAoeIndicator(byte fraction, SceneObject? owner) { }

    [Rpc(IsKept = true)]
    void SendParentZeziSkill2AttackEntity(byte orbNumber, byte fraction, SceneObject? owner, SceneObject? target) { }
}
