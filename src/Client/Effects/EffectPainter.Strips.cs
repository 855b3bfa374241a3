/*
 * Builds trails, beams and ribbons as chains of quads in the batch that Draw sends off. Each
 * builder walks along its path, sets a pair of edge points at every step and passes neighbouring
 * pairs to AddSegment, which writes one quad. Trails, beams and straight ribbons get their width
 * from Sideways, which reads the camera that Draw stores before it adds anything; a sweep takes
 * its edges from its own arc instead. VisiblePart limits beams and ribbons to the stretch that
 * shows, and Tile spreads the texture over their steps.
 */
using Tidehold.Client.Drawing;
using Tidehold.Engine.Effects;

namespace Tidehold.Client.Effects;

/// <summary>Textures stretched along a path: ribbons, trails, beams.</summary>
public sealed partial class EffectPainter
{
    /// <summary>One end of a strip's segment: its two edges, its texture coordinate and its colour.</summary>
    readonly record struct Rung(Vector3 Upper, Vector3 Lower, float Along, float Melt, float Alpha);

    void AddSegment(in Brush brush, in Rung from, in Rung to)
    {
        // The more opaque end decides, so a segment that fades to nothing at one end is still
        // drawn. Once the batch is full, further segments are dropped silently.
        if (quads.IsFull || Math.Max(from.Alpha, to.Alpha) <= Transparent) return;
        var corners = quads.Add();
        var cover = Bytes.Shares(brush.Cover, 0, 0, 0);
        Put(ref corners[0], from.Upper, Across(brush.Shape, from.Along), brush.Shape.Top, DarkAt(brush, from), MainAt(brush, from), cover);
        Put(ref corners[1], from.Lower, Across(brush.Shape, from.Along), brush.Shape.Bottom, DarkAt(brush, from), MainAt(brush, from), cover);
        Put(ref corners[2], to.Lower, Across(brush.Shape, to.Along), brush.Shape.Bottom, DarkAt(brush, to), MainAt(brush, to), cover);
        Put(ref corners[3], to.Upper, Across(brush.Shape, to.Along), brush.Shape.Top, DarkAt(brush, to), MainAt(brush, to), cover);
    }

    /// <summary>
    /// The clamp keeps the coordinate just inside the region's borders and cuts off what Tile
    /// returns beyond 1. Mirrored regions, whose Right is less than Left, work as well.
    /// </summary>
    static float Across(in AtlasRegion shape, float share) =>
        shape.Left + (shape.Right - shape.Left) * Math.Clamp(share, 0.002f, 0.998f);

    static Bytes DarkAt(in Brush brush, in Rung rung) => Pack(brush.Paint.Dark, rung.Melt);

    static Bytes MainAt(in Brush brush, in Rung rung) => Pack(brush.Paint.Main, rung.Alpha);

    /// <summary>The sideways vector of a strip that runs in this direction and faces the camera.</summary>
    Vector3 Sideways(Vector3 direction)
    {
        // A strip that runs straight along the view has no sideways direction: the product is
        // almost zero. Returning zero then gives it no width, where a division would give a wild
        // or invalid vector.
        var across = Vector3.Cross(camera.Forward, direction);
        var length = across.Length();
        return length < 1e-5f ? Vector3.Zero : across / length;
    }

    void AddTrail(PlayingEffect effect, EffectLayer layer, TrailPath path)
    {
        if (path.Count < 2) return;
        // Only this brush's shape, paint and cover matter here; each rung brings its own melt and
        // alpha.
        var brush = BrushOf(effect, layer, 0.5f, effect.Remainder);
        var before = default(Rung);
        for (var i = 0; i < path.Count; i++)
        {
            var (time, place) = path[i];
            // 1 for a point recorded just now, 0 for one that is Keep seconds old. It is also the
            // texture coordinate, so the newest end shows the right side of the shape.
            var fresh = 1 - (effect.Time - time) / layer.Keep;
            // The direction runs from the previous point to the next, which smooths bends. At
            // either end the index is clamped and the point itself stands in for the missing
            // neighbour.
            var half = Sideways(path[Math.Min(i + 1, path.Count - 1)].Place - path[Math.Max(i - 1, 0)].Place)
                * (layer.Wide.At(fresh) * effect.Stance.Scale / 2);
            var rung = new Rung(place + half, place - half, fresh, (1 - fresh) * (1 - fresh) * 0.62f,
                layer.Alpha.At(fresh) * effect.Remainder);
            if (i > 0) AddSegment(brush, before, rung);
            before = rung;
        }
    }

    void AddBeam(PlayingEffect effect, EffectLayer layer, in Stance stance, float share, in Brush brush)
    {
        const int Steps = 14;
        var (tail, head) = VisiblePart(layer, share);
        var start = stance.ToWorld(layer.Off);
        var half = layer.Wide.At(share) * stance.Scale / 2;
        var target = effect.Target;

        Vector3 Place(float along)
        {
            var place = Vector3.Lerp(start, target, along);
            // The factor is 0 at both ends and 4 * 0.5 * 0.5 = 1 in the middle, so Sag is the full
            // rise there and the ends stay in place.
            place.Y += layer.Sag * 4 * along * (1 - along);
            return place;
        }

        for (var i = 0; i < Steps; i++)
        {
            var (from, to) = (Place(float.Lerp(tail, head, i / (float)Steps)), Place(float.Lerp(tail, head, (i + 1f) / Steps)));
            var edge = Sideways(to - from) * half;
            var (begin, end) = Tile(layer, i, Steps);
            AddSegment(brush,
                new Rung(from + edge, from - edge, begin, brush.Melt, brush.Alpha),
                new Rung(to + edge, to - edge, end, brush.Melt, brush.Alpha));
        }
    }

    void AddRibbon(PlayingEffect effect, EffectLayer layer, in Piece piece, in Stance stance, float share, in Brush brush)
    {
        var (tail, head) = VisiblePart(layer, share);
        // Also skips the first moment of a sweep, when head and tail still coincide.
        if (head - tail < 0.01f) return;
        var off = layer.Off + new Vector3(0, layer.Lift.At(share), layer.Slide.At(share));
        if (layer.Line != null) AddLine(layer, piece, stance, share, brush, off, tail, head);
        else AddSweep(effect, layer, piece, stance, share, brush, off, tail, head);
    }

    void AddLine(EffectLayer layer, in Piece piece, in Stance stance, float share, in Brush brush, Vector3 off, float tail, float head)
    {
        const int Steps = 10;
        var tilt = Matrix4x4.CreateRotationX(layer.Tilt.X * Radians) * Matrix4x4.CreateRotationY(piece.Turn * Radians);
        var line = layer.Line!;
        var from = stance.ToWorld(off + Vector3.Transform(new Vector3(0, 0, line.At(tail)), tilt));
        var to = stance.ToWorld(off + Vector3.Transform(new Vector3(0, 0, line.At(head)), tilt));
        // The line is straight, so one edge serves all its steps; the steps are there for the
        // texture's tiles.
        var edge = Sideways(to - from) * (layer.Wide.At(share) * stance.Scale / 2);
        var nearer = camera.Forward * -0.3f;
        for (var i = 0; i < Steps; i++)
        {
            var (begin, end) = Tile(layer, i, Steps);
            var a = Vector3.Lerp(from, to, i / (float)Steps) + nearer;
            var b = Vector3.Lerp(from, to, (i + 1f) / Steps) + nearer;
            AddSegment(brush,
                new Rung(a + edge, a - edge, begin, brush.Melt, brush.Alpha),
                new Rung(b + edge, b - edge, end, brush.Melt, brush.Alpha));
        }
    }

    void AddSweep(PlayingEffect effect, EffectLayer layer, in Piece piece, in Stance stance, float share, in Brush brush, Vector3 off, float tail, float head)
    {
        var degrees = Math.Abs(layer.Arc.At(1) - layer.Arc.At(0)) * (head - tail);
        // About one step for 9 degrees, then rounded up to a multiple of Tiles so that each tile
        // ends exactly on a rung. 180 degrees give 22 steps, and with 4 tiles 24. Tiles must be at
        // least 1.
        var steps = Math.Clamp((int)(degrees / 9) + 2, 4, 72);
        steps = (steps + layer.Tiles - 1) / layer.Tiles * layer.Tiles;
        var tilt = Matrix4x4.CreateRotationX(layer.Tilt.X * Radians) * Matrix4x4.CreateRotationZ(layer.Tilt.Y * Radians);
        var spin = layer.Spin * (effect.Time - piece.Born);
        var wide = layer.Wide.At(share);
        var nearer = camera.Forward * -0.25f;
        var before = default(Rung);
        for (var i = 0; i <= steps; i++)
        {
            var along = float.Lerp(tail, head, i / (float)steps);
            var (sin, cos) = MathF.SinCos((layer.Arc.At(along) + spin) * Radians);
            var away = new Vector3(sin, 0, cos);
            var radius = layer.Radius.At(along);
            var height = new Vector3(0, layer.Height.At(along), 0);
            var outer = away * radius + height;
            // A flat ribbon tapers towards its start; an upright one keeps its height.
            var inner = layer.Stand
                ? outer with { Y = outer.Y - wide }
                : away * Math.Max(0.02f, radius - wide * Math.Min(1, 0.35f + along * 1.1f)) + height;
            var (begin, end) = Tile(layer, Math.Max(0, i - 1), steps);
            var rung = new Rung(
                stance.ToWorld(off + Vector3.Transform(outer, tilt)) + nearer,
                stance.ToWorld(off + Vector3.Transform(inner, tilt)) + nearer,
                i == 0 ? begin : end, brush.Melt, brush.Alpha);
            // Neighbouring segments share a rung's place but not its coordinate: with 2 tiles in 4
            // steps, rung 2 ends the first tile at 1 and must begin the second at 0.
            if (i > 0) AddSegment(brush, before with { Along = begin }, rung);
            before = rung;
        }
    }

    /// <summary>Which part of its path is visible: the head runs ahead, the tail follows.</summary>
    static (float Tail, float Head) VisiblePart(EffectLayer layer, float share)
    {
        if (layer.Sweep <= 0) return (0, 1);
        if (layer.Loops && layer.Tail < 1)
        {
            // It leaves its path completely before it loops.
            var run = share * Math.Max(1 / layer.Sweep, 1 + layer.Tail);
            return (Math.Clamp(run - layer.Tail, 0, 1), Math.Min(run, 1));
        }
        var left = 1 - Math.Min(share / layer.Sweep, 1);
        if (layer.Kind == LayerKind.Beam) return (Math.Max(0, 1 - left - layer.Tail), 1 - left);
        // The head slows down as it arrives: halfway through the sweep it is already at 0.75. A
        // beam's head, above, moves evenly.
        var head = 1 - left * left;
        if (layer.Tail < 1) return (Math.Max(0, head - layer.Tail), head);
        // A flat ribbon's tail follows its head; an upright one stays whole.
        var after = layer.Stand ? 0 : Math.Clamp((share - layer.Sweep) / (1 - layer.Sweep), 0, 1);
        return (after * after * 0.85f, head);
    }

    /// <summary>The range of the texture that segment <paramref name="i"/> of a strip shows.</summary>
    static (float Begin, float End) Tile(EffectLayer layer, int i, int steps)
    {
        // With 2 tiles in 10 steps, segment 6 begins at 1.2 % 1 = 0.2 and ends at 0.4.
        var begin = i * layer.Tiles / (float)steps % 1;
        return (begin, begin + layer.Tiles / (float)steps);
    }
}
