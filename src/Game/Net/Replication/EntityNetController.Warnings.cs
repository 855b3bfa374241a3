using System.Numerics;
using Tidehold.Engine.Net;
using Tidehold.Game.Simulation;

namespace Tidehold.Game.Net;

/// <summary>Warning rings of towers and camps, lines of attack and the glow of what was hit.</summary>
public partial class EntityNetController
{
    [Rpc, Target]
    void ClosedJungleWarningIndicator() { }

    [Rpc]
    void SendJungleCampParent(int jungleType, byte fraction) { }

    [Rpc]
    void SetTowerAttackLine(Vector3 from, uint targetID) { }

    [Rpc]
    void DestroyTowerComponent() { }

    [Rpc]
    void SendTowerStunStatus(bool isStatus) { }

    [Target]
    void FadeIndicatorTower(float fadeValue) { }

    [Target]
    void FadeIndicatorJungle(float fadeValue) { }

    [Target]
    void DisplayJungleWarningIndicator(JungleCampSpawner.WarningType warnType) { }

    [Target]
    void DisplayWarningAttackIndicator(Tower.WarningType warnType) { }

    [Target]
    void ClosedWarningAttackIndicator() { }

    [Target]
    void SetGlowBlinking() { }
}
