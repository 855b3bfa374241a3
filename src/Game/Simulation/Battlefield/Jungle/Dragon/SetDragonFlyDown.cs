/*
 * Grows the model by 0.2 a second, so the way from 0.8 to 1 fills the landing's one second.
 */
using Tidehold.Engine.Timelines;
using Tidehold.Engine.Views;

namespace Tidehold.Game.Simulation;

/// <summary>Gives the Dragon its full size back as it lands.</summary>
public sealed class SetDragonFlyDown : ActionBehaviour
{
    const float SizePerSecond = 0.2f;

    ModelView? view;

    public override void Update(ActionPlayer player)
    {
        view ??= player.Object.GetInChildren<ModelView>();
        view?.Size = MathF.Min(view.Size + player.Peer.Clock.Delta * SizePerSecond, 1);
    }

    /// <summary>
    /// Sets full size, however far the growth has come.
    /// </summary>
    public override void Exit(ActionPlayer player) => view?.Size = 1;
}
