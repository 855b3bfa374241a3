using Tidehold.Engine.Timelines;

namespace Tidehold.Game.Simulation;

/// <summary>Client: a tower gathers light before each of its shots.</summary>
public sealed class TowerVFXDisplayer : ActionBehaviour
{
    const string Effect = "Charge_Tower";
    const float Seconds = 1;

    public override void Enter(ActionPlayer player)
    {
        if (TideholdNetworkManager.instance.isClient) UnitEffects.Show(Effect, player.Object, player.Object.GetInParents<Tower>())?.RemoveAfter(Seconds);
    }
}
