using Tidehold.Engine.Timelines;
using Tidehold.Engine.Views;

namespace Tidehold.Game.Simulation;

/// <summary>Yano is not seen while he dashes.</summary>
public sealed class YanoSkill1DashAnimState : ActionBehaviour
{
    bool isHidden;

    public override void Enter(ActionPlayer player) => Hide(player, true);

    public override void Update(ActionPlayer player) => Hide(player, player.Seconds < DashSkill.DashSeconds);

    public override void Exit(ActionPlayer player) => Hide(player, false);

    void Hide(ActionPlayer player, bool value)
    {
        if (isHidden == value) return;
        isHidden = value;
        player.Object.GetInChildren<ModelView>()?.Mark(ModelMarks.Vanished, value);
    }
}
