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

    public GroundShader(string defines)
    {
        shader = new ShaderProgram("ground.vert.glsl", "ground.frag.glsl", defines);
        frame = new FrameUniforms(shader);
        time = shader.Uniform("time", optional: true);
        veilArea = shader.Uniform("veilArea");
        shader.Bind("ground", 0);
        shader.Bind("waves", 1, optional: true);
        shader.Bind("veil", 2);
        ShaderProgram.Set(shader.Uniform("span"), GroundPicture.Span);
    }

    public void Use(FrameView view, WorldLight light, GroundVeil veil)
    {
        frame.Use(view, light);
        ShaderProgram.Set(time, view.Time);
        ShaderProgram.Set(veilArea, veil.Area);
    }

    public void Dispose() => shader.Dispose();
}
