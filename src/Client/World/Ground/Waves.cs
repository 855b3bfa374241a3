/*
 * Computes a tileable picture from two sets of scattered points. For each pixel, Paint bends the
 * position a little, then turns the distances that TwoNearest finds into height and bright lines.
 */
using System.Runtime.InteropServices;
using Raylib_cs;
using Tidehold.Client.Drawing;

namespace Tidehold.Client.World.Ground;

/// <summary>
/// A picture of waves that repeats without a seam. Red: how high the water stands; green: the bright lines
/// that it throws on its bed.
/// </summary>
static class Waves
{
    const int Side = 256;

    public static GpuPicture Paint()
    {
        var pixels = new Bytes[Side * Side];
        var (net, drops) = (Scatter(count: 46, seed: 5), Scatter(count: 90, seed: 6));
        Parallel.For(0, Side, y =>
        {
            for (var x = 0; x < Side; x++)
            {
                var at = new Vector2(x, y) / Side;
                // Whole numbers of turns across the picture keep the bending seamless.
                at += 0.012f * new Vector2(MathF.Sin(MathF.Tau * (at.Y * 3 + at.X)), MathF.Cos(MathF.Tau * 2 * (at.X + at.Y)));
                var (nearest, second) = TwoNearest(net, at);
                // Red fades to zero 1/11 away from a drop; green peaks where two net points are
                // equally near and is gone once they differ by 1/13.
                pixels[y * Side + x] = Bytes.Shares(1 - TwoNearest(drops, at).Nearest * 11, 1 - (second - nearest) * 13, 0, 1);
            }
        });
        return GpuPicture.Load(MemoryMarshal.AsBytes(pixels.AsSpan()), Side, Side, PixelFormat.UncompressedR8G8B8A8, TextureFilter.Trilinear, TextureWrap.Repeat);
    }

    static Vector2[] Scatter(int count, uint seed)
    {
        var dice = new Dice(seed);
        var points = new Vector2[count];
        for (var i = 0; i < count; i++) points[i] = new Vector2(dice.Roll(), dice.Roll());
        return points;
    }

    static (float Nearest, float Second) TwoNearest(Vector2[] points, Vector2 at)
    {
        var (nearest, second) = (9f, 9f);
        foreach (var point in points)
        {
            var offset = Vector2.Abs(at - point);
            // Bending can push a position past the border, so whole widths are dropped first; then
            // an offset of 0.9 counts as 0.1 across the seam.
            offset -= new Vector2(MathF.Floor(offset.X), MathF.Floor(offset.Y));
            var distance = Vector2.Min(offset, Vector2.One - offset).Length();
            if (distance < nearest) (nearest, second) = (distance, nearest);
            else if (distance < second) second = distance;
        }
        return (nearest, second);
    }
}
