/*
 * Wraps one variant of the ground shader, chosen by the defines given to the constructor, which
 * also looks up its uniforms and fixes its picture slots. Use sets the values of a frame; the
 * caller binds ground, waves and veil to slots 0, 1 and 2 before drawing.
 */
using Tidehold.Client.Drawing;
using Tidehold.Client.Window;
using Tidehold.Client.World.Veil;

namespace Tidehold.Client.World.Ground;

/// <summary>The shader of the ground, dry or under water.</summary>
sealed class GroundShader : IDisposable
{
    readonly ShaderProgram shader;
    readonly FrameUniforms frame;
    readonly int time;
    readonly int veilArea;
    readonly int pictureArea;

    public GroundShader(string defines)
    {
        shader = new ShaderProgram("ground.vert.glsl", "ground.frag.glsl", defines);
        frame = new FrameUniforms(shader);
        // Optional, because a variant may be compiled without it.
        time = shader.Uniform("time", optional: true);
        veilArea = shader.Uniform("veilArea");
        pictureArea = shader.Uniform("area");
        shader.Bind("ground", 0);
        shader.Bind("waves", 1, optional: true);
        shader.Bind("veil", 2);
    }

    /// <param name="area">What the picture of the ground covers: lower left corner, size.</param>
    public void Use(FrameView view, WorldLight light, GroundVeil veil, Vector3 area)
    {
        // Goes first, since it makes this shader the one in use for the values set below.
        frame.Use(view, light);
        ShaderProgram.Set(time, view.Time);
        ShaderProgram.Set(veilArea, veil.Area);
        ShaderProgram.Set(pictureArea, area);
    }

    public void Dispose() => shader.Dispose();
}
