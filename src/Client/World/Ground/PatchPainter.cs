/*
 * Paints square patches of ground in two passes through one offscreen target. Lay draws the land
 * fields and court colours into a pair of pictures, and Finish combines those with the shade map,
 * sun and lamps into whatever target is current. Show has to run first, since it supplies the
 * court colours for one pass and the sun and lanterns for the other. The target holds a single
 * patch, so Finish must follow the Lay of the same patch and may then be repeated.
 */
using Raylib_cs;
using Tidehold.Client.Drawing;
using Tidehold.Client.World.Land;
using Tidehold.Client.World.Scenery;

namespace Tidehold.Client.World.Ground;

/// <summary>Paints square patches of ground: first what lies there, then the light on it.</summary>
sealed class PatchPainter : IDisposable
{
    /// <summary>
    /// MostCourts sizes the array that Courts fills, so a ninth court would throw there; MostLamps
    /// sizes the stack buffer for the lamps near a patch.
    /// </summary>
    const int MostCourts = 8, MostLamps = 4;

    /// <summary>Texels around a patch whose heights its edge needs.</summary>
    const int Margin = 1;

    readonly Terrain terrain;
    readonly ShadeMap shade;
    readonly LandFields fields;
    readonly PaintTarget laid;
    readonly ScreenQuad quad = new();
    readonly ShaderProgram lay = new("screen.vert.glsl", "lay.frag.glsl");
    readonly ShaderProgram finish = new("screen.vert.glsl", "finish.frag.glsl");
    readonly int area;
    readonly int finishedArea;
    readonly int inner;
    readonly int texel;
    readonly int lamps;
    readonly int sun;
    readonly int courtColours;
    Lanterns? lanterns;

    /// <param name="texels">On one side of a patch.</param>
    public PatchPainter(Terrain terrain, ShadeMap shade, int texels)
    {
        (this.terrain, this.shade) = (terrain, shade);
        Texels = texels;
        fields = new LandFields(terrain);
        // The margin lies on both sides: 128 texels make a target 130 wide.
        laid = new PaintTarget(texels + 2 * Margin, texels + 2 * Margin, PixelFormat.UncompressedR16G16B16A16, PixelFormat.UncompressedR16G16B16A16);
        area = lay.Uniform("area");
        lay.Bind("fields", 0);
        lay.Bind("walls", 1);
        ShaderProgram.Set(lay.Uniform("land"), terrain.Grid.Area);
        ShaderProgram.Set(lay.Uniform("courts"), Courts());
        courtColours = lay.Uniform("courtColours");
        inner = finish.Uniform("inner");
        finishedArea = finish.Uniform("area");
        texel = finish.Uniform("texel");
        lamps = finish.Uniform("lamps");
        finish.Bind("skin", 0);
        finish.Bind("more", 1);
        finish.Bind("shade", 2);
        sun = finish.Uniform("sun");
        ShaderProgram.Set(finish.Uniform("land"), terrain.Grid.Area);
    }

    public int Texels { get; }

    /// <summary>Gives the patches that come the light and the colours of a side's view.</summary>
    public void Show(BuiltScenery scenery, WorldLight light)
    {
        lanterns = scenery.Lanterns;
        lay.Use();
        // Same order as in Courts, so that an index means the same court in both arrays.
        ShaderProgram.Set(courtColours, [.. terrain.Land.Courts.Select(court => new Vector4(scenery.Sides.ColourAt(court.Middle), 1))]);
        finish.Use();
        ShaderProgram.Set(sun, light.Sun);
    }

    /// <summary>Lays a patch, to be finished into one or more pictures.</summary>
    public void Lay(Vector2 corner, float size, DrawCount count)
    {
        var unit = size / Texels;
        laid.Begin();
        lay.Use();
        // The area grows with the margin, so a texel keeps its size on the ground: a patch of 16
        // with 128 texels covers 16.25 over 130, still 0.125 each.
        ShaderProgram.Set(area, new Vector3(corner - new Vector2(Margin * unit), size + 2 * Margin * unit));
        fields.Bind(0, 1);
        quad.Draw(count);
        PaintTarget.End();
    }

    /// <summary>Draws the patch that was laid last into whatever the viewport covers.</summary>
    public void Finish(Vector2 corner, float size, DrawCount count)
    {
        finish.Use();
        var edge = (float)Margin / laid.Width;
        // Crops the margin off again, as shares of the laid picture.
        ShaderProgram.Set(inner, new Vector4(edge, edge, 1 - 2 * edge, 1 - 2 * edge));
        ShaderProgram.Set(finishedArea, new Vector3(corner, size));
        ShaderProgram.Set(texel, size / Texels);
        ShaderProgram.Set(lamps, lanterns!.Near(corner + new Vector2(size / 2), size, stackalloc Vector4[MostLamps]));
        laid.Picture(0).Bind(0);
        laid.Picture(1).Bind(1);
        shade.Bind(2);
        quad.Draw(count);
    }

    /// <summary>
    /// The terrain and the shade map belong to the caller and are left alone.
    /// </summary>
    public void Dispose()
    {
        fields.Dispose();
        laid.Dispose();
        quad.Dispose();
        lay.Dispose();
        finish.Dispose();
    }

    /// <summary>
    /// Packs middle, radius and kind for the shader. Unused slots stay zero, and the kind travels
    /// as its number, so reordering CourtKind changes what the shader receives.
    /// </summary>
    Vector4[] Courts()
    {
        var courts = new Vector4[MostCourts];
        for (var i = 0; i < terrain.Land.Courts.Length; i++)
        {
            var court = terrain.Land.Courts[i];
            courts[i] = new Vector4(court.Middle, court.Radius, (float)court.Kind);
        }
        return courts;
    }
}
