using Raylib_cs;
using Tidehold.Client.Drawing;
using Tidehold.Engine.Views;

namespace Tidehold.Client.World.Veil;

/// <summary>
/// How well the player's side sees each place around the camera, 0 to 1. The edge is soft, and fog lifts and
/// falls within a moment. Like the ground's picture it wraps around.
/// </summary>
sealed class Fog : IDisposable
{
    /// <summary>Units from one sample to the next.</summary>
    const float Step = 1.5f;

    const int Side = 48;

    /// <summary>Units from full sight to none.</summary>
    const float Edge = 4;

    /// <summary>Seconds in which fog lifts.</summary>
    const float Lifting = 0.35f;

    static readonly WrappingGrid grid = new(Side);

    readonly byte[] texels = new byte[Side * Side];
    readonly float[] seen = new float[Side * Side];
    readonly (int X, int Y)[] held = new (int, int)[Side * Side];
    public Fog()
    {
        Array.Fill(texels, byte.MaxValue);
        Array.Fill(seen, 1);
        Picture = GpuPicture.Load(texels, Side, Side, PixelFormat.UncompressedGrayscale, TextureFilter.Bilinear, TextureWrap.Repeat);
    }

    /// <summary>Units after which the picture repeats.</summary>
    public const float Span = Side * Step;

    public GpuPicture Picture { get; }

    public unsafe void Update(SightView? sight, Vector3 middle, float seconds)
    {
        var most = seconds / Lifting;
        var (fromX, fromY) = ((int)MathF.Floor(middle.X / Step) - Side / 2, (int)MathF.Floor(middle.Z / Step) - Side / 2);
        for (var y = fromY; y < fromY + Side; y++)
            for (var x = fromX; x < fromX + Side; x++)
            {
                var slot = grid.Slot(x, y);
                var target = sight == null || sight.SeesAll ? 1 : Seen(sight, new Vector2(x + 0.5f, y + 0.5f) * Step);
                // A sample that just scrolled in isn't faded.
                seen[slot] = held[slot] == (x, y) ? Ease.Towards(seen[slot], target, most) : target;
                held[slot] = (x, y);
                texels[slot] = (byte)(seen[slot] * 255);
            }
        fixed (byte* data = texels) Rlgl.UpdateTexture(Picture.Id, 0, 0, Side, Side, PixelFormat.UncompressedGrayscale, data);
    }

    /// <summary>How well a place near the camera is seen.</summary>
    public float At(Vector3 place) => seen[grid.Slot((int)MathF.Floor(place.X / Step), (int)MathF.Floor(place.Z / Step))];

    public void Dispose() => Picture.Unload();

    static float Seen(SightView sight, Vector2 place)
    {
        var nearest = float.MaxValue;
        foreach (var eye in sight.Eyes) nearest = MathF.Min(nearest, Vector2.DistanceSquared(eye, place));
        return Math.Clamp((sight.Reach - MathF.Sqrt(nearest)) / Edge + 0.5f, 0, 1);
    }
}
