using Raylib_cs;
using Tidehold.Client.Drawing;
using Tidehold.Client.World.Land;
using Tidehold.Client.World.Scenery;

namespace Tidehold.Client.World.Ground;

/// <summary>
/// The shade of all that stands still, once for the whole map. Red and blue: shadow and closeness on the
/// ground; green and alpha: the same on top of walls.
/// </summary>
sealed class ShadeMap : IDisposable
{
    const int Side = 2048;
    const int Softness = 2;

    /// <summary>Cells of scenery whose shade is painted in one frame.</summary>
    const int CellsPerFrame = 4;

    /// <summary>Every fourth texel of the shadows stays at hand for the figures.</summary>
    const int Thinned = 4, ThinSide = Side / Thinned;

    readonly LandGrid grid;
    readonly byte[] shadows = new byte[ThinSide * ThinSide];
    IEnumerator<int>? parts;
    PaintTarget? map;

    public ShadeMap(Terrain terrain) => grid = terrain.Grid;

    public bool IsPainted { get; private set; }

    /// <summary>Has it painted anew, by <see cref="PaintMore"/>.</summary>
    public void Show(SceneryPainter scenery, WorldLight light, DrawCount count)
    {
        parts?.Dispose();
        (parts, IsPainted) = (Paint(scenery, light, count), false);
    }

    /// <summary>Paints one part.</summary>
    public void PaintMore() => IsPainted = !parts!.MoveNext();

    public void Bind(int slot) => map!.Picture().Bind(slot);

    /// <summary>How much sun a place on the ground gets, 0 to 1.</summary>
    public float Lit(Vector2 place)
    {
        var at = (place - grid.Min) / grid.Size * ThinSide;
        var (x, y) = (Math.Clamp((int)at.X, 0, ThinSide - 1), Math.Clamp((int)at.Y, 0, ThinSide - 1));
        return 1 - shadows[y * ThinSide + x] / 255f;
    }

    public void Dispose()
    {
        parts?.Dispose();
        map?.Dispose();
    }

    /// <summary>Yields after each part.</summary>
    IEnumerator<int> Paint(SceneryPainter scenery, WorldLight light, DrawCount count)
    {
        map ??= new PaintTarget(Side, Side, PixelFormat.UncompressedR8G8B8A8);
        map.Begin();
        Raylib.ClearBackground(Color.Blank);
        PaintTarget.End();
        yield return 0;
        using (var flatten = new ShaderProgram("shade"))
            for (var cell = 0; cell < scenery.CellCount; cell += CellsPerFrame)
            {
                Flatten(flatten, scenery, cell, light, count);
                yield return cell;
            }
        using var blur = new ShaderProgram("screen.vert.glsl", "blur.frag.glsl");
        using var other = new PaintTarget(Side, Side, PixelFormat.UncompressedR8G8B8A8);
        using var quad = new ScreenQuad();
        yield return 0;
        for (var i = 0; i < Softness; i++)
        {
            Soften(map, other, blur, quad, count);
            yield return i;
            Soften(other, map, blur, quad, count);
            yield return i;
        }
        KeepShadows();
    }

    void Flatten(ShaderProgram flatten, SceneryPainter scenery, int firstCell, WorldLight light, DrawCount count)
    {
        map!.Begin();
        flatten.Use();
        ShaderProgram.Set(flatten.Uniform("land"), grid.Area);
        for (var channel = 0; channel < 4; channel++)
        {
            Rlgl.ColorMask(channel == 0, channel == 1, channel == 2, channel == 3);
            ShaderProgram.Set(flatten.Uniform("onWalls"), channel is 1 or 3 ? 1f : 0f);
            ShaderProgram.Set(flatten.Uniform("fall"), channel < 2 ? light.Fall : Vector2.Zero);
            scenery.DrawCells(firstCell, CellsPerFrame, count);
        }
        Rlgl.ColorMask(r: true, g: true, b: true, a: true);
        PaintTarget.End();
    }

    unsafe void KeepShadows()
    {
        var texels = (Bytes*)Rlgl.ReadTexturePixels(map!.Picture().Id, Side, Side, PixelFormat.UncompressedR8G8B8A8);
        for (var i = 0; i < shadows.Length; i++)
            shadows[i] = texels[i / ThinSide * Thinned * Side + i % ThinSide * Thinned].X;
        Raylib.MemFree(texels);
    }

    static void Soften(PaintTarget from, PaintTarget to, ShaderProgram blur, ScreenQuad quad, DrawCount count)
    {
        to.Begin();
        blur.Bind("picture", 0);
        ShaderProgram.Set(blur.Uniform("reach"), new Vector2(1.4f / Side));
        from.Picture().Bind(0);
        quad.Draw(count);
        PaintTarget.End();
    }
}
