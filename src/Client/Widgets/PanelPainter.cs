/*
 * Draws a panel from back to front: the shades outside it, its fills, then the shades inside it.
 * DrawOutside and DrawInside describe a shade as one soft outline less another, and DrawRing sends
 * only the quads where that difference can be seen. Everything goes into the shared batch, in
 * pixels counted from the centre of the place; Measures converts a shade's units.
 */
using Tidehold.Engine.Widgets;
using Color = Tidehold.Engine.Color;

namespace Tidehold.Client.Widgets;

/// <summary>Draws surfaces: shadows under them, their fills, and lines and shadows on them.</summary>
sealed class PanelPainter(QuadBatch batch, FillSheet fills)
{
    /// <param name="clock">The share that shows, from twelve o'clock on.</param>
    public void Draw(Panel panel, float corner, in Place place, Color tint, in Brush brush, float clock = 1)
    {
        var radius = place.Radius(corner);
        var tinted = tint with { A = tint.A * brush.Opacity };
        foreach (var shade in panel.Shades)
            if (!shade.Inside) DrawOutside(shade, place, radius, tinted, brush);
        // The clock cuts the fills alone; shades are drawn whole.
        var surface = Stencil.Rounded(place.Half, radius).Lit(brush.Light).Clock(clock);
        var whole = new Box(-place.Half, place.Half);
        // A fill of one colour gets the white sprite, so its colour has to come in through the
        // tint. A gradient's sprite already holds its colours.
        foreach (var fill in panel.Fills)
            batch.Add(place, whole, whole, fills.Get(fill), fill.Colors.Length == 1 ? fill.Colors[0] * tinted : tinted, surface, brush.Clip);
        foreach (var shade in panel.Shades)
            if (shade.Inside) DrawInside(shade, place, radius, tinted, brush);
    }

    /// <summary>The panel's outline, moved and grown, less the panel itself.</summary>
    void DrawOutside(Shade shade, in Place place, float radius, Color tint, in Brush brush)
    {
        // The ring is drawn on a place moved by the offset, so the panel itself lies at -offset
        // there. With an offset of (0, 4), a growth of 2 and a half of 50, the outline's half is
        // 52, and the cut moves back by 4 and shrinks by 2 to the panel's own 50.
        var (offset, growth, blur) = Measures(shade, place.Unit);
        var half = place.Half + new Vector2(growth);
        var outline = Stencil.Rounded(half, radius > 0 ? MathF.Max(radius + growth, 0) : 0, blur).Lit(brush.Light) with
        {
            Cut = new Vector4(-offset, -growth, 0),
        };
        // Room for the blur's fading end, and a pixel for the smooth edge.
        var reach = half + new Vector2(blur * 1.3f + 1);
        // Corners are round: what surely lies under the panel is the panel less its radius.
        DrawRing(new Box(-reach, reach), new Box(-offset - place.Half, place.Half - offset), radius * 0.3f + 1, offset, shade, place, tint, outline, brush);
    }

    /// <summary>The panel less its own outline, moved and shrunk.</summary>
    void DrawInside(Shade shade, in Place place, float radius, Color tint, in Brush brush)
    {
        var (offset, growth, blur) = Measures(shade, place.Unit);
        var outline = Stencil.Rounded(place.Half, radius).Lit(brush.Light).Without(offset, -growth, blur);
        // How far in from the edge the shade can show: a blur of 10, an offset of (0, 4) and a
        // radius of 10 give 13 + 4 + 3 + 1 = 21. A round corner cuts about 0.293 of its radius off
        // each axis on the diagonal, hence 0.3.
        var depth = growth + blur * 1.3f + MathF.Max(MathF.Abs(offset.X), MathF.Abs(offset.Y)) + radius * 0.3f + 1;
        DrawRing(new Box(-place.Half, place.Half), new Box(-place.Half, place.Half), depth, Vector2.Zero, shade, place, tint, outline, brush);
    }

    /// <summary>Draws between two outlines and leaves out the middle, where nothing would be seen.</summary>
    void DrawRing(Box outer, Box inner, float inset, Vector2 offset, Shade shade, in Place place, Color tint, in Stencil outline, in Brush brush)
    {
        var moved = place.Moved(offset);
        var hole = new Box(inner.First + new Vector2(inset), inner.Last - new Vector2(inset));
        var color = shade.Color * tint;
        // On a small panel the insets meet and no hole is left, so one quad covers it all.
        if (hole.IsEmpty)
        {
            batch.Add(moved, outer, outer, fills.White, color, outline, brush.Clip);
            return;
        }
        // The strips above and below take the full width, those at the sides only the height of
        // the hole. None overlap, as a translucent colour would be darker where it is drawn twice.
        batch.Add(moved, outer, new Box(outer.First, new Vector2(outer.Last.X, hole.First.Y)), fills.White, color, outline, brush.Clip);
        batch.Add(moved, outer, new Box(new Vector2(outer.First.X, hole.Last.Y), outer.Last), fills.White, color, outline, brush.Clip);
        batch.Add(moved, outer, new Box(new Vector2(outer.First.X, hole.First.Y), new Vector2(hole.First.X, hole.Last.Y)), fills.White, color, outline, brush.Clip);
        batch.Add(moved, outer, new Box(new Vector2(hole.Last.X, hole.First.Y), new Vector2(outer.Last.X, hole.Last.Y)), fills.White, color, outline, brush.Clip);
    }

    static (Vector2 Offset, float Growth, float Blur) Measures(Shade shade, float unit) =>
        (new Vector2(shade.X, shade.Y) * unit, shade.Spread * unit, shade.Blur * unit);
}
