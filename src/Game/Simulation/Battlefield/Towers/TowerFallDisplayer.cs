using Tidehold.Engine.Timelines;

namespace Tidehold.Game.Simulation;

/// <summary>Client: a tower breaks, with a flash and dust.</summary>
public sealed class TowerFallDisplayer : ActionBehaviour
{
    const string Effect = "Fall_Tower";

    public override void Enter(ActionPlayer player)
    {
        if (TideholdNetworkManager.instance.isClient) UnitEffects.Show(Effect, player.Object, player.Object.GetInParents<Tower>());
    }
}
