using Tidehold.Engine.Timelines;

namespace Tidehold.Game.Simulation;

/// <summary>Holds the hero's idle timer at zero while its special idle plays, so that the wait for the next begins afterwards.</summary>
public sealed class OnSpecialIdleRun : ActionBehaviour
{
    public override void Update(ActionPlayer player) => player.Object.Get<HeroBase>()?.specialIdleTriggerTick = 0;
}
