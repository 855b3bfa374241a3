using Raylib_cs;
using Tidehold.Client.Drawing;
using Tidehold.Client.Window;
using Tidehold.Client.World.Figures;
using Tidehold.Engine.Ground;
using Tidehold.Engine.Views;

namespace Tidehold.Client.World.Veil;

/// <summary>
/// The shadows and the fog of this frame, in one texture around the camera. Red: shadows of figures;
/// green: how well the player's side sees the place.
/// </summary>
sealed class GroundVeil : IDisposable
{
    const int Side = 1024;

    /// <summary>Soft discs need no finer picture.</summary>
    const int PlainSide = 256;

    /// <summary>Units across; more than the camera sees, for those who stand outside of its view.</summary>
    const float Span = 60;

    readonly FigureShadows shadows;
    readonly ShadowDiscs discs;
    readonly Fog fog = new();
    readonly PaintTarget fine = new(Side, Side, PixelFormat.UncompressedGrayAlpha);
    readonly PaintTarget plain = new(PlainSide, PlainSide, PixelFormat.UncompressedGrayAlpha);
    readonly Shader soft = new("#define SHADOWS");
    readonly Shader bare = new(defines: "");
    readonly ScreenQuad quad = new();
    GpuPicture picture;

    public GroundVeil(FigureMeshes meshes)
    {
        shadows = new FigureShadows(meshes, Side);
        discs = new ShadowDiscs(meshes);
        picture = plain.Picture();
    }

    /// <summary>Where the picture lies: lower left corner, 1 / size.</summary>
    public Vector4 Area { get; private set; }

    public void Bind(int slot) => picture.Bind(slot);

    /// <summary>How well a place near the camera is seen, 0 to 1.</summary>
    public float Seen(Vector3 place) => fog.At(place);

    public void Paint(IReadOnlyList<Figure> figures, SightView? sight, FrameView view, WorldLight light, DrawCount count)
    {
        var middle = view.Focus.AtHeight(0);
        Area = new Vector4(middle.X - Span / 2, middle.Z - Span / 2, 1 / Span, 1 / Span);
        fog.Update(sight, middle, view.Delta);
        var isPlain = view.Quality == Quality.Plain;
        if (!isPlain) shadows.Paint(figures, Area, light, count);

        var target = isPlain ? plain : fine;
        target.Begin();
        (isPlain ? bare : soft).Use(Area);
        fog.Picture.Bind(0);
        if (!isPlain) shadows.Picture.Bind(1);
        quad.Draw(count);
        if (isPlain) discs.Draw(figures, Area, light, count);
        PaintTarget.End();
        picture = target.Picture();
    }

    public void Dispose()
    {
        shadows.Dispose();
        discs.Dispose();
        fog.Dispose();
        fine.Dispose();
        plain.Dispose();
        soft.Dispose();
        bare.Dispose();
        quad.Dispose();
    }

    sealed class Shader : IDisposable
    {
        readonly ShaderProgram program;
        readonly int area;

        public Shader(string defines)
        {
            program = new ShaderProgram("screen.vert.glsl", "veil.frag.glsl", defines);
            area = program.Uniform("area");
            program.Bind("fog", 0);
            ShaderProgram.Set(program.Uniform("fogSpan"), Fog.Span);
            program.Bind("shadows", 1, optional: true);
            ShaderProgram.Set(program.Uniform("reach", optional: true), 1.4f / Side);
        }

        public void Use(Vector4 place)
        {
            program.Use();
            ShaderProgram.Set(area, place);
        }

        public void Dispose() => program.Dispose();
    }
}
