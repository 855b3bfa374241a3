/*
 * Paints the minimap's ground in layers, from the map's own outlines, onto a canvas of any size.
 * Paint scales the canvas so that everything after it counts in units of MinimapSquare.Size, fills
 * the ground, has PaintFeatures draw on it within the rim, and strokes the rim last. Sketch turns
 * points of the ground into points of that square as the viewing side sees them, so the painting
 * code never deals with sides.
 */
using SkiaSharp;
using Tidehold.Engine.Ground;
using Tidehold.Game.Simulation;
using Tidehold.Game.Simulation.Maps;
using Tidehold.Game.Ui.Match;

namespace Tidehold.Client.Widgets;

/// <summary>Paints the ground of the minimap from the map itself: "Blue" or "Red", as that side sees it.</summary>
sealed class MinimapPainter(BattleMap map) : IPicturePainter
{
    static readonly SKColor grove = new(0x1D, 0x4A, 0x4A), glade = new(0x2C, 0x60, 0x4A), deep = new(0x12, 0x2C, 0x3C), wall = new(0x16, 0x36, 0x38);
    static readonly SKColor water = new(0x2F, 0x8F, 0xA6), glitter = new(0x4F, 0xB7, 0xBE), kerb = new(0x8E, 0x87, 0x78), road = new(0xCF, 0xC4, 0xAA);
    static readonly SKColor reeds = new(0x3F, 0x8A, 0x55);

    public void Paint(string name, SKCanvas canvas, int width, int height)
    {
        // Any name other than "Red" gives Blue's view.
        var sketch = new Sketch(canvas, new MinimapSquare(map.Minimap), viewer: name == nameof(Fraction.Red) ? Fraction.Red : Fraction.Blue);
        // What lies outside the rim keeps this colour.
        canvas.Clear(deep);
        canvas.Scale(width / MinimapSquare.Size, height / MinimapSquare.Size);
        MapHalf[] halves = [map.Blue, map.Red];

        // Both rims form one polygon: Blue's last point is joined to Red's first, and Red's last
        // to Blue's first, so the order of the halves and of their points matters.
        using var ground = sketch.Path(halves.SelectMany(half => half.Rim.Outline), close: true);
        using var soil = new SKPaint { IsAntialias = true };
        // Runs from the lower left corner to the upper right of the canvas, lightest in the
        // middle. It is laid in the square and not on the ground, so it looks the same for both
        // sides.
        soil.Shader = SKShader.CreateLinearGradient(
            new SKPoint(0, MinimapSquare.Size), new SKPoint(MinimapSquare.Size, 0), [grove, glade, grove], SKShaderTileMode.Clamp);
        canvas.DrawPath(ground, soil);

        // The clip cuts off water and roads that reach over the rim. It has to be lifted before
        // the rim is stroked, or the outer half of that line would be lost.
        canvas.Save();
        canvas.ClipPath(ground, SKClipOperation.Intersect, antialias: true);
        PaintFeatures(sketch, halves);
        canvas.Restore();
        sketch.Stroke(ground, glitter.WithAlpha(90), breadth: 0.8f);
    }

    static void PaintFeatures(Sketch sketch, MapHalf[] halves)
    {
        // Each layer is drawn for both halves before the next, so that one half's water can't
        // cover the other's dry ground or roads.
        foreach (var half in halves) sketch.Fill(half.Water.Outline, water);
        foreach (var dry in halves.SelectMany(half => half.Water.Dry)) sketch.Fill(dry, glade);
        // All kerbs come before all roads: where lanes meet, no kerb runs across the road. Of the
        // breadth of 7, the road leaves 1.1 showing on either side.
        foreach (var (color, breadth) in new[] { (kerb, 7f), (road, 4.8f) })
            foreach (var lane in halves.SelectMany(half => half.Lanes))
            {
                // The waypoints don't include the spawn, so it is put before them to start the
                // road there.
                using var path = sketch.Path(lane.Waypoints.Prepend(lane.MinionSpawn.At).Select(GroundPlane.OnGround), close: false);
                sketch.Stroke(path, color, breadth);
            }
        foreach (var obstacle in halves.SelectMany(half => half.Walls))
            if (obstacle.Kind != WallKind.Pier) sketch.Fill(obstacle.Outline, wall);
        foreach (var bush in halves.SelectMany(half => half.Bushes)) sketch.Dot(bush.At.OnGround(), radius: 2.2f, reeds);
    }

    /// <summary>Draws places of the ground where one side's minimap shows them.</summary>
    sealed class Sketch(SKCanvas canvas, MinimapSquare square, Fraction viewer)
    {
        /// <summary>
        /// The caller owns the path and has to dispose of it.
        /// </summary>
        public SKPath Path(IEnumerable<Vector2> points, bool close)
        {
            using var builder = new SKPathBuilder();
            builder.AddPoly([.. points.Select(Place)], close);
            return builder.Detach();
        }

        public void Fill(Vector2[] outline, SKColor color)
        {
            using var path = Path(outline, close: true);
            using var paint = new SKPaint { Color = color, IsAntialias = true };
            canvas.DrawPath(path, paint);
        }

        public void Stroke(SKPath path, SKColor color, float breadth)
        {
            using var paint = new SKPaint
            {
                Color = color,
                IsAntialias = true,
                Style = SKPaintStyle.Stroke,
                StrokeWidth = breadth,
                StrokeCap = SKStrokeCap.Round,
                StrokeJoin = SKStrokeJoin.Round,
            };
            canvas.DrawPath(path, paint);
        }

        public void Dot(Vector2 at, float radius, SKColor color)
        {
            using var paint = new SKPaint { Color = color, IsAntialias = true };
            canvas.DrawCircle(Place(at), radius, paint);
        }

        SKPoint Place(Vector2 point)
        {
            var at = square.ToMap(point.AtHeight(0), viewer);
            // The map counts up from its lower edge and the canvas down from its upper one, so a Y
            // of 0 lands at MinimapSquare.Size.
            return new SKPoint(at.X, MinimapSquare.Size - at.Y);
        }
    }
}
