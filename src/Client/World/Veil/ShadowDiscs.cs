/*
 * Lays one stretched quad per shadow-casting figure into a shared stream, then draws them together
 * into the target that the caller has open. GroundVeil uses this at plain quality, after its
 * full-screen quad, in place of FigureShadows.
 */
using Raylib_cs;
using Tidehold.Client.Drawing;
using Tidehold.Client.World.Figures;
using Tidehold.Engine.Ground;

namespace Tidehold.Client.World.Veil;

/// <summary>Soft shadows without shape, all in one draw.</summary>
sealed class ShadowDiscs : IDisposable
{
    const int Most = 128;

    readonly QuadStream<Vector4> quads = new(Most, new VertexPart(4));
    readonly ShaderProgram shader = new("disc");
    readonly int area;

    readonly FigureMeshes meshes;

    public ShadowDiscs(FigureMeshes meshes)
    {
        this.meshes = meshes;
        area = shader.Uniform("area");
    }

    public void Draw(IReadOnlyList<Figure> figures, Vector4 place, WorldLight light, DrawCount count)
    {
        // Once the stream is full, casters later in the list get no disc.
        for (var i = 0; i < figures.Count && !quads.IsFull; i++)
            if (figures[i].CastsShadow)
                Add(figures[i], light.Fall);
        // The blending comes first: a change of it takes the shader away.
        Rlgl.EnableColorBlend();
        Rlgl.SetBlendMode(BlendMode.Additive);
        shader.Use();
        ShaderProgram.Set(area, place);
        quads.Draw(count);
        Rlgl.SetBlendMode(BlendMode.AlphaPremultiply);
        Rlgl.DisableColorBlend();
    }

    public void Dispose()
    {
        quads.Dispose();
        shader.Dispose();
    }

    /// <summary>An oval that begins under the figure and reaches as far as its height throws it.</summary>
    void Add(Figure figure, Vector2 fall)
    {
        var mesh = meshes.Of(figure, Quality.Plain);
        var radius = mesh.Girth * 1.25f * figure.View.Size;
        // Fall points towards the sun, hence the minus. The reach shrinks as the figure falls:
        // with a fall of length 0.77, height 2 and size 1, it is about 1.08 standing and 0.15 when
        // Fallen is 1. It must not be zero, or normalising it gives NaN.
        var reach = -fall * mesh.Height * figure.View.Size * float.Lerp(0.7f, 0.1f, figure.Fallen);
        var foot = figure.Position.OnGround();
        var along = Vector2.Normalize(reach);
        var across = new Vector2(-along.Y, along.X) * radius;
        // The oval starts one radius behind the foot and ends 0.4 radius past the reach.
        var (from, to) = (foot - along * radius, foot + reach + along * radius * 0.4f);
        var corners = quads.Add();
        corners[0] = new Vector4(from - across, -1, -1);
        corners[1] = new Vector4(from + across, 1, -1);
        corners[2] = new Vector4(to + across, 1, 1);
        corners[3] = new Vector4(to - across, -1, 1);
    }
}
