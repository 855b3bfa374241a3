using SkiaSharp;
using Tidehold.Game.Simulation;
using Tidehold.Game.Simulation.Maps;
using Tidehold.Game.Ui.Match;

namespace Tidehold.Client.Widgets;

/// <summary>Paints the ground of the minimap from the map itself: "Blue" or "Red", as that side sees it.</summary>
sealed class MinimapPainter(BattleMap map) : IPicturePainter
{
    static readonly SKColor grove = new(0x1D, 0x4A, 0x4A), glade = new(0x2C, 0x60, 0x4A), deep = new(0x12, 0x2C, 0x3C), wall = new(0x16, 0x36, 0x38);
    static readonly SKColor water = new(0x2F, 0x8F, 0xA6), glitter = new(0x4F, 0xB7, 0xBE), kerb = new(0x8E, 0x87, 0x78), road = new(0xCF, 0xC4, 0xAA);

    readonly MinimapSquare square = new(map.Minimap);

    public void Paint(string name, SKCanvas canvas, int width, int height)
    {
        var viewer = name == nameof(Fraction.Red) ? Fraction.Red : Fraction.Blue;
        canvas.Clear(deep);
        canvas.Scale(width / MinimapSquare.Size, height / MinimapSquare.Size);
        MapHalf[] halves = [map.Blue, map.Red];

        using var ground = Path(halves.SelectMany(half => half.Rim.Outline), close: true);
        using var soil = new SKPaint
        {
            IsAntialias = true,
            Shader = SKShader.CreateLinearGradient(new SKPoint(0, 125), new SKPoint(125, 0), [grove, glade, grove], SKShaderTileMode.Clamp),
        };
        canvas.DrawPath(ground, soil);
        canvas.Save();
        canvas.ClipPath(ground, SKClipOperation.Intersect, antialias: true);

        foreach (var half in halves) Fill(half.Water.Outline, water);
        foreach (var half in halves)
            foreach (var dry in half.Water.Dry) Fill(dry, glade);
        foreach (var (color, breadth) in new[] { (kerb, 7f), (road, 4.8f) })
            foreach (var half in halves)
                foreach (var lane in half.Lanes) Draw(lane, color, breadth);
        foreach (var half in halves)
            foreach (var obstacle in half.Walls)
                if (obstacle.Kind != WallKind.Pier) Fill(obstacle.Outline, wall);
        foreach (var half in halves)
            foreach (var bush in half.Bushes) Dot(bush.At, 2.2f, new SKColor(0x3F, 0x8A, 0x55));
        canvas.Restore();
        Line(ground, glitter.WithAlpha(90), 0.8f);

        SKPath Path(IEnumerable<Vector2> points, bool close)
        {
            using var builder = new SKPathBuilder();
            builder.AddPoly([.. points.Select(Place)], close);
            return builder.Detach();
        }

        SKPoint Place(Vector2 point)
        {
            var at = square.ToMap(new Vector3(point.X, 0, point.Y), viewer);
            return new SKPoint(at.X, MinimapSquare.Size - at.Y);
        }

        void Fill(Vector2[] outline, SKColor color)
        {
            using var path = Path(outline, close: true);
            using var paint = new SKPaint { Color = color, IsAntialias = true };
            canvas.DrawPath(path, paint);
        }

        void Draw(MapLane lane, SKColor color, float breadth)
        {
            using var path = Path(lane.Waypoints.Prepend(lane.MinionSpawn.At).Select(point => new Vector2(point.X, point.Z)), close: false);
            Line(path, color, breadth);
        }

        void Line(SKPath path, SKColor color, float breadth)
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

        void Dot(Vector3 at, float radius, SKColor color)
        {
            using var paint = new SKPaint { Color = color, IsAntialias = true };
            canvas.DrawCircle(Place(new Vector2(at.X, at.Z)), radius, paint);
        }
    }
}
