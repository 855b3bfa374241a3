/*
 * Scatters blades over a disc and bends each one outwards as it rises. Build passes one Dice by
 * reference through all of them, so each blade continues the sequence; a copy would make them all
 * alike. The order of the rolls is therefore part of the shape that a seed gives.
 */
namespace Tidehold.Client.Models.Shapes;

/// <summary>Grass or fronds that rise from the ground.</summary>
public sealed record Blades : Part
{
    static readonly float[] widths = [0.7f, 1, 0.72f, 0.03f];

    /// <summary>Across the tuft.</summary>
    public required float Width { get; init; }

    public int Count { get; init; } = 20;

    /// <summary>Width and length.</summary>
    public float[] Leaf { get; init; } = [0.1f, 0.6f];

    public float Spread { get; init; } = 0.5f;
    public uint Seed { get; init; } = 1;

    internal override Surface Build(Detail detail)
    {
        var surface = new Surface { Normals = [] };
        var dice = new Dice(Seed);
        for (var i = 0; i < Count; i++) Add(surface, ref dice, detail.IsReduced ? 2 : 3);
        return surface;
    }

    void Add(Surface surface, ref Dice dice, int steps)
    {
        var (z, x) = MathF.SinCos(dice.Roll() * 6.283f);
        // The root spreads the blades evenly over the disc; a plain roll would crowd the middle.
        var radius = MathF.Sqrt(dice.Roll()) * Width / 2;
        var root = new Vector3(x * radius, 0, z * radius);
        // The small constant keeps a root at the very centre from giving a zero vector to
        // normalize.
        var away = Vector3.Normalize(root + new Vector3(dice.Centred(), 0, dice.Centred()) * (0.3f * Width) + new Vector3(1e-3f)) with { Y = 0 };
        var length = Leaf[1] * (0.65f + 0.6f * dice.Roll());
        var width = Leaf[0] * (0.8f + 0.4f * dice.Roll());
        var side = Vector3.Normalize(Vector3.Cross(Vector3.UnitY, away));
        // From 0.5 times Spread in the middle to 1.3 times at the rim.
        var lean = Spread * (0.5f + radius / Width * 1.6f);

        // Both faces, since a blade is seen from either side.
        for (var face = 0; face < 2; face++)
        {
            var start = surface.Points.Count;
            for (var step = 0; step <= steps; step++)
            {
                var t = (float)step / steps;
                var middle = root + away * (lean * length * t * t) + new Vector3(0, length * (t - 0.35f * lean * t * t), 0);
                // Two points a step, the reason for step * 2 below. Three steps use all four
                // widths; two steps use entries 0, 1 and 3.
                for (var edge = -1; edge <= 1; edge += 2)
                    surface.AddLit(middle + side * (edge * width * widths[step * 3 / steps] / 2), t, Vector3.UnitY + away * 0.35f + side * (edge * 0.25f));
            }
            for (var step = 0; step < steps; step++)
            {
                var at = start + step * 2;
                if (face == 0) surface.Quad(at, at + 2, at + 3, at + 1);
                else surface.Quad(at, at + 1, at + 3, at + 2);
            }
        }
    }
}
