namespace Tidehold.Engine.Views;

/// <summary>The eye that a window looks through: it stands where its object stands and looks ahead along it.</summary>
public sealed class CameraView : Component
{
    /// <summary>The vertical angle, in degrees.</summary>
    public float FieldOfView { get; set; } = 36;

    /// <summary>Nothing farther away is drawn.</summary>
    public float FarClip { get; set; } = 80;

    /// <summary>How much colour the world has lost for this eye, 0 to 1.</summary>
    public float Grey { get; set; }

    /// <summary>The camera made last is the one that counts.</summary>
    protected override void OnCreated() => Peer.Install(this);
}
