using Tidehold.Engine.Ground;
using Tidehold.Engine.Timelines;

namespace Tidehold.Game.Simulation;

/// <summary>Disables a dying unit's navigation agent.</summary>
public sealed class LivingEntityDeathState : ActionBehaviour
{
    public override void Enter(ActionPlayer player) => SwitchAgent(player, isOn: false);

    /// <summary>A hero has respawned or was revived.</summary>
    public override void Exit(ActionPlayer player) => SwitchAgent(player, isOn: true);

    static void SwitchAgent(ActionPlayer player, bool isOn)
    {
        if (!player.IsRemoved && !TideholdNetworkManager.instance.isClient) player.Object.GetInParents<NavAgent>()?.Enabled = isOn;
    }
}
