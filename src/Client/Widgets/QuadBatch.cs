/*
 * Collects quads that share an atlas page and spends a draw call only when the page changes, the
 * stream is full or Flush is called. Begin sets the window size and the counter that Flush hands
 * on, so it comes before the first Add of a frame. Add cuts a quad to the clip, finds the matching
 * piece of its sprite and writes four corners. Whoever adds the last quad must call Flush, or
 * those still waiting stay undrawn.
 */
using Tidehold.Client.Drawing;
using Color = Tidehold.Engine.Color;

namespace Tidehold.Client.Widgets;

/// <summary>Gathers quads and draws them in as few calls as their textures allow.</summary>
sealed class QuadBatch : IDisposable
{
    const int Capacity = 4096;

    readonly ShaderProgram shader = new("widget");
    readonly QuadStream<WidgetVertex> quads = new(Capacity, WidgetVertex.Layout);
    readonly Atlas atlas;
    readonly int windowSize;
    DrawCount count = new();
    Vector2 size;
    int page;

    public QuadBatch(Atlas atlas)
    {
        this.atlas = atlas;
        windowSize = shader.Uniform("windowSize");
        shader.Bind("pictures", 0);
    }

    public void Begin(Vector2 size, DrawCount count)
    {
        (this.size, this.count) = (size, count);
        page = 0;
    }

    /// <summary>Draws a picture, or the part of it that lies between two corners, on a widget's place.</summary>
    /// <param name="picture">Where the whole picture lies, from the place's centre.</param>
    public void Add(in Place place, Box picture, Box part, Sprite sprite, Color color, in Stencil stencil, Box clip) =>
        Add(place, picture, part, sprite, color, color, stencil, clip);

    /// <param name="upper">The colour of the upper edge, which runs into that of the lower one.</param>
    public void Add(in Place place, Box picture, Box part, Sprite sprite, Color upper, Color lower, in Stencil stencil, Box clip)
    {
        // The clip is in window pixels but the part counts from the place's centre, so the clip is
        // shifted first. A place that isn't upright keeps its whole part.
        if (place.IsUpright) part = part.Cut(new Box(clip.First - place.Center, clip.Last - place.Center));
        if (part.IsEmpty) return;
        // Flush binds the page of the waiting quads, so it must run before the field takes the new
        // sprite's page.
        if (sprite.Page != page || quads.IsFull) Flush();
        page = sprite.Page;
        var corners = quads.Add();
        var extent = picture.Last - picture.First;
        // Shares of the whole picture: one from -50 to 50, cut to -50 to 0, gives 0 and 0.5, so a
        // sprite from 0.2 to 0.4 is read only up to 0.3.
        var (from, to) = ((part.First - picture.First) / extent, (part.Last - picture.First) / extent);
        var uvFrom = new Vector2(sprite.Left + (sprite.Right - sprite.Left) * from.X, sprite.Top + (sprite.Bottom - sprite.Top) * from.Y);
        var uvTo = new Vector2(sprite.Left + (sprite.Right - sprite.Left) * to.X, sprite.Top + (sprite.Bottom - sprite.Top) * to.Y);
        var (above, below) = (Pack(upper), Pack(lower));
        corners[0] = Corner(place, part.First, uvFrom, above, stencil);
        corners[1] = Corner(place, new Vector2(part.Last.X, part.First.Y), new Vector2(uvTo.X, uvFrom.Y), above, stencil);
        corners[2] = Corner(place, part.Last, uvTo, below, stencil);
        corners[3] = Corner(place, new Vector2(part.First.X, part.Last.Y), new Vector2(uvFrom.X, uvTo.Y), below, stencil);
    }

    public void Flush()
    {
        if (quads.Count == 0) return;
        shader.Use();
        ShaderProgram.Set(windowSize, size);
        atlas.PictureOf(page).Bind(0);
        quads.Draw(count);
    }

    public void Dispose()
    {
        quads.Dispose();
        shader.Dispose();
    }

    static WidgetVertex Corner(in Place place, Vector2 at, Vector2 uv, uint tint, in Stencil stencil) => new()
    {
        Position = place.ToWindow(at),
        PictureAt = uv,
        Tint = tint,
        BoxAt = at,
        Box = stencil.Box,
        Cut = stencil.Cut,
        Treatment = stencil.Treatment,
    };

    static uint Pack(Color color) =>
        Byte(color.R) | Byte(color.G) << 8 | Byte(color.B) << 16 | Byte(color.A) << 24;

    /// <summary>
    /// Rounds to the nearest step, so 0.5 gives 128. The clamp keeps a part above 1 from spilling
    /// into the next colour's byte.
    /// </summary>
    static uint Byte(float part) => (uint)(Math.Clamp(part, 0, 1) * 255 + 0.5f);
}
