using Tidehold.Engine.Views;

namespace Tidehold.Game.Ui.Match;

/// <summary>Keeps its object at a networked one and turned as the camera is.</summary>
public sealed class LookTowardCamera : Component, IUpdated
{
    public Vector3 offset = Vector3.UnitY;

    public SceneObject? target
    {
        get => field.Live();
        set;
    }

    /// <summary>Follows the object of that id from now on, if the client knows it.</summary>
    public void Initialize(uint netId)
    {
        if (Peer.Network.Find(netId) is { } found) target = found;
    }

    public void Update()
    {
        if (target is { } followed) Object.Position = followed.Position + offset;
        if (Peer.Find<CameraView>() is { } camera) Object.Forward = camera.Object.Forward;
    }
}
