using Tidehold.Engine.Timelines;
using Tidehold.Engine.Views;
using Tidehold.Game.Net;

namespace Tidehold.Game.Simulation;

/// <summary>Client: has the unit's model show its action and its side.</summary>
public sealed class UnitLook : Component, ILateUpdated
{
    ModelView view = null!;
    ActionPlayer player = null!;
    LivingEntity unit = null!;

    public void LateUpdate()
    {
        view.Side = TideholdNetworkManager.instance.SideOf(unit.fraction);
        view.Pose = player.Pose;
        // What lasts, as walking, goes at the model's own pace; a swing takes the time that the rules give it.
        view.IsAtOwnPace = player.State.Trigger == null;
        view.PoseTime = view.IsAtOwnPace ? player.Seconds : player.Progress;
    }

    protected override void OnStart()
    {
        Enabled = TideholdNetworkManager.instance.isClient;
        (view, player, unit) = (Object.GetInChildren<ModelView>()!, Object.Get<ActionPlayer>()!, Object.Get<LivingEntity>()!);
    }
}
