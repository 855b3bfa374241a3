using Tidehold.Engine.Ground;
using Tidehold.Engine.Timelines;

namespace Tidehold.Game.Simulation;

/// <summary>Disables a dying unit's navigation agent.</summary>
public sealed class LivingEntityDeathState : ActionBehaviour
{
    public override void Enter(ActionPlayer player)
    {
        if (!TideholdNetworkManager.instance.isClient && player.Object.GetInParents<NavAgent>() is { } agent) agent.Enabled = false;
    }
}
