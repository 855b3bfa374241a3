namespace Tidehold.Game.Ui;

/// <summary>Moves its object into the scene that is active when it starts.</summary>
public sealed class MoveToActiveScene : Component
{
    protected override void OnStart() => Object.MoveTo(Peer.Scenes.Active);
}
