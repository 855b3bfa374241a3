/*
 * Hides Yano's model when the action starts and shows it again after DashSeconds, or sooner if the
 * action is left.
 */
using Tidehold.Engine.Timelines;
using Tidehold.Engine.Views;

namespace Tidehold.Game.Simulation;

/// <summary>Yano is not seen while he dashes.</summary>
public sealed class YanoSkill1DashAnimState : ActionBehaviour
{
    bool isHidden;

    public override void Enter(ActionPlayer player) => SetHidden(player, true);

    public override void Update(ActionPlayer player) => SetHidden(player, player.Seconds < DashSkill.DashSeconds);

    public override void Exit(ActionPlayer player) => SetHidden(player, false);

    void SetHidden(ActionPlayer player, bool value)
    {
        // Update asks again each time it runs, so only a real change is passed on to the model.
        if (isHidden == value) return;
        isHidden = value;
        player.Object.GetInChildren<ModelView>()?.Mark(ModelMarks.Vanished, value);
    }
}
