namespace Tidehold.Game.Net;

/// <summary>The colours of an aim on the ground.</summary>
public static class AimColors
{
    public static readonly Vector4 Ready = new(0.25f, 0.65f, 1, 0.7f);
    public static readonly Vector4 Cancelled = new(1, 0.3f, 0.25f, 0.7f);
    public static readonly Vector4 Used = new(0.4f, 1, 0.5f, 0.8f);
}
