using Tidehold.Engine.Views;

namespace Tidehold.Dev.Gallery;

/// <summary>Runs a model's action at its own pace, since no game code is there to do it.</summary>
sealed class PosePlayer : Component, IUpdated
{
    public required float Length { get; set; }

    public void Update()
    {
        if (Object.Get<ModelView>() is { } view) view.PoseTime += Peer.Clock.Delta / Length;
    }
}
