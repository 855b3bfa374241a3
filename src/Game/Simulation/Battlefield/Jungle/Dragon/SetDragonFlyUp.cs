using Tidehold.Engine.Timelines;
using Tidehold.Engine.Views;

namespace Tidehold.Game.Simulation;

/// <summary>Shrinks the Dragon as it rises, so that it doesn't cover the fight under it.</summary>
public sealed class SetDragonFlyUp : ActionBehaviour
{
    public const float FlyingSize = 0.8f;

    const float SizePerSecond = 0.1f;

    ModelView? view;

    public override void Update(ActionPlayer player)
    {
        view ??= player.Object.GetInChildren<ModelView>();
        view?.Size = MathF.Max(view.Size - player.Peer.Clock.Delta * SizePerSecond, FlyingSize);
    }
}
