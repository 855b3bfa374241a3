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

    /// <summary>Every fourth texel of the shadows stays at hand for the figures.</summary>
    const int Thinned = 4, ThinSide = Side / Thinned;

    readonly PaintTarget map = new(Side, Side, PixelFormat.UncompressedR8G8B8A8);
    readonly LandGrid grid;
    readonly byte[] shadows = new byte[ThinSide * ThinSide];

    public ShadeMap(Terrain terrain, SceneryPainter scenery, WorldLight light, DrawCount count)
    {
        grid = terrain.Grid;
        using var flatten = new ShaderProgram("shade");
        var fall = flatten.Uniform("fall");
        var onWalls = flatten.Uniform("onWalls");
        map.Begin();
        Raylib.ClearBackground(Color.Blank);
        flatten.Use();
        ShaderProgram.Set(flatten.Uniform("land"), grid.Area);
        for (var channel = 0; channel < 4; channel++)
        {
            Rlgl.ColorMask(channel == 0, channel == 1, channel == 2, channel == 3);
            ShaderProgram.Set(onWalls, channel is 1 or 3 ? 1f : 0f);
            ShaderProgram.Set(fall, channel < 2 ? light.Fall : Vector2.Zero);
            scenery.DrawAll(count);
        }
        Rlgl.ColorMask(r: true, g: true, b: true, a: true);
        PaintTarget.End();
        Soften(count);
        KeepShadows();
    }

    public void Bind(int slot) => map.Picture().Bind(slot);

    /// <summary>How much sun a place on the ground gets, 0 to 1.</summary>
    public float Lit(Vector2 place)
    {
        var at = (place - grid.Min) / grid.Size * ThinSide;
        var (x, y) = (Math.Clamp((int)at.X, 0, ThinSide - 1), Math.Clamp((int)at.Y, 0, ThinSide - 1));
        return 1 - shadows[y * ThinSide + x] / 255f;
    }

    public void Dispose() => map.Dispose();

    unsafe void KeepShadows()
    {
        var texels = (Bytes*)Rlgl.ReadTexturePixels(map.Picture().Id, Side, Side, PixelFormat.UncompressedR8G8B8A8);
        for (var i = 0; i < shadows.Length; i++)
            shadows[i] = texels[i / ThinSide * Thinned * Side + i % ThinSide * Thinned].X;
        Raylib.MemFree(texels);
    }

    void Soften(DrawCount count)
    {
        using var blur = new ShaderProgram("screen.vert.glsl", "blur.frag.glsl");
        using var other = new PaintTarget(Side, Side, PixelFormat.UncompressedR8G8B8A8);
        using var quad = new ScreenQuad();
        blur.Bind("picture", 0);
        ShaderProgram.Set(blur.Uniform("reach"), new Vector2(1.4f / Side));
        for (var i = 0; i < Softness * 2; i++)
        {
            var (from, to) = i % 2 == 0 ? (map, other) : (other, map);
            to.Begin();
            blur.Use();
            from.Picture().Bind(0);
            quad.Draw(count);
            PaintTarget.End();
        }
    }
}
