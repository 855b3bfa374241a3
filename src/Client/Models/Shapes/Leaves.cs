/*
 * Places leaves from the lowest height up, turning by a fixed angle from one to the next so that
 * they don't line up in columns. Each leaf is a small fan of four triangles with normals that
 * follow the ellipsoid. The dice are shared by reference, so each leaf continues the sequence.
 */
namespace Tidehold.Client.Models.Shapes;

/// <summary>Leaves scattered over an ellipsoid. They are lit as if they were its surface, or a crown would look like noise.</summary>
public sealed record Leaves : Part
{
    const float GoldenAngle = 2.39996f;

    public required Vector3 Size { get; init; }
    public int Count { get; init; } = 60;

    /// <summary>Width and length.</summary>
    public float[] Leaf { get; init; } = [0.3f, 0.5f];

    public float Droop { get; init; } = 0.2f;
    public float Spread { get; init; } = 0.25f;

    /// <summary>The height, from -1 to 1, at which the leaves begin.</summary>
    public float From { get; init; } = -0.35f;

    public uint Seed { get; init; } = 1;

    internal override Surface Build(Detail detail)
    {
        var surface = new Surface { Normals = [] };
        var dice = new Dice(Seed);
        var count = detail.IsReduced ? (int)(Count * 0.6f) : Count;
        // Fewer but larger leaves cover about the same area: 0.6 * 1.28 * 1.28 is about 0.98.
        for (var i = 0; i < count; i++) Add(surface, ref dice, i, count, detail.IsReduced ? 1.28f : 1);
        return surface;
    }

    void Add(Surface surface, ref Dice dice, int index, int count, float size)
    {
        // Each leaf rolls within its own slice of the height, so no band stays bare: the first of
        // 60 lies between -0.35 and about -0.33.
        var height = From + (1 - From) * (index + dice.Roll()) / count;
        var (z, x) = MathF.SinCos(index * GoldenAngle + dice.Roll() * 0.7f);
        var away = new Vector3(x, 0, z);
        var onBall = away * MathF.Sqrt(MathF.Max(0, 1 - height * height)) + new Vector3(0, height, 0);
        var middle = onBall * Size / 2 * (0.9f + 0.14f * dice.Roll());
        // Dividing by the half size, not multiplying, gives the true normal of a stretched ball.
        var normal = Vector3.Normalize(onBall / (Size / 2));

        var stray = new Vector3(dice.Centred() * Spread * 2, 0.25f - Droop * 1.4f + dice.Centred() * Spread, dice.Centred() * Spread * 2);
        var ahead = Vector3.Normalize(away * (1 - Droop) + stray);
        // Takes away three quarters of the part along the normal, so that the leaf lies almost
        // flat on the crown.
        ahead = Vector3.Normalize(ahead - normal * (Vector3.Dot(ahead, normal) * 0.75f));
        var side = Vector3.Normalize(Vector3.Cross(normal, ahead));
        var up = Vector3.Cross(ahead, side);

        size *= 0.75f + 0.5f * dice.Roll();
        var (width, length) = (side * (Leaf[0] * size / 2), Leaf[1] * size);
        var tone = (0.5f + 0.5f * height) * 0.8f + dice.Roll() * 0.25f;
        var start = surface.Points.Count;
        void Point(Vector3 offset, float lighter) =>
            surface.AddLit(middle + offset, Math.Clamp(tone + lighter, 0, 1), normal + offset * 0.6f);
        Point(ahead * (length * -0.35f), -0.12f);
        Point(width - up * (0.04f * length), 0);
        Point(ahead * (length * 0.65f) - up * (length * Droop * 0.5f), 0.16f);
        Point(-width - up * (0.04f * length), 0);
        Point(up * (length * 0.08f) + ahead * (length * 0.1f), 0.05f);
        // Point 4 is the raised middle; the other four run round the rim, and the remainder closes
        // the ring.
        for (var i = 0; i < 4; i++) surface.Triangle(start + 4, start + (i + 1) % 4, start + i);
    }
}
