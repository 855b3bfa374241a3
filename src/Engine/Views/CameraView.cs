namespace Tidehold.Engine.Views;

/// <summary>The window's camera; it has its object's transform.</summary>
public sealed class CameraView : Component
{
    public const float UsualFieldOfView = 36;

    /// <summary>The vertical angle, in degrees.</summary>
    public float FieldOfView { get; set; } = UsualFieldOfView;

    /// <summary>Nothing farther away is drawn.</summary>
    public float FarClip { get; set; } = 80;

    /// <summary>The desaturation of the world, 0 to 1.</summary>
    public float Grey { get; set; }

    /// <summary>The place on the ground that a point of the screen shows, counted from the lower left.</summary>
    public Vector3 ToGround(Vector2 point, Vector2 screen)
    {
        var half = MathF.Tan(FieldOfView * MathF.PI / 360);
        var shift = (point / screen * 2 - Vector2.One) * half * new Vector2(screen.X / screen.Y, 1);
        var ahead = Object.Forward;
        var right = Vector3.Normalize(Vector3.Cross(Vector3.UnitY, ahead));
        var ray = ahead + right * shift.X + Vector3.Cross(ahead, right) * shift.Y;
        return Object.Position - ray * (Object.Position.Y / MathF.Min(ray.Y, -1e-4f));
    }

    /// <summary>The camera made last is the one that counts.</summary>
    protected override void OnCreated() => Peer.Install(this);
}
