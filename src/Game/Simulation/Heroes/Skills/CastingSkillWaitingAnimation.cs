using Tidehold.Engine.Timelines;

namespace Tidehold.Game.Simulation;

/// <summary>Holds the hero in place for as long as a skill's action plays.</summary>
public sealed class CastingSkillWaitingAnimation : ActionBehaviour
{
    public override void Enter(ActionPlayer player) => Hold(player, isHeld: true);

    public override void Exit(ActionPlayer player) => Hold(player, isHeld: false);

    static void Hold(ActionPlayer player, bool isHeld)
    {
        if (TideholdNetworkManager.instance.isClient) return;
        if (player.Object.GetInParents<LivingEntity>() is { } unit) unit.isSkilling = isHeld;
    }
}
