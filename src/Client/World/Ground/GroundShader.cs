using System.Numerics;
using Tidehold.Client.Drawing;
using Tidehold.Client.Window;

namespace Tidehold.Client.World.Ground;

/// <summary>One form of the shader that draws the ground, and what it needs for each frame.</summary>
sealed class GroundShader : IDisposable
{
    readonly ShaderProgram shader;
    readonly int viewProjection;
    readonly int eye;
    readonly int ahead;
    readonly int time;
    readonly int shadowArea;

    public GroundShader(string defines)
    {
        shader = new ShaderProgram("ground.vert.glsl", "ground.frag.glsl", defines);
        viewProjection = shader.Uniform("viewProjection");
        eye = shader.Uniform("eye");
        ahead = shader.Uniform("ahead");
        time = shader.Uniform("time", optional: true);
        shadowArea = shader.Uniform("shadowArea", optional: true);
        shader.Use();
        ShaderProgram.Set(shader.Uniform("ground"), 0);
        ShaderProgram.Set(shader.Uniform("shadows", optional: true), 2);
        ShaderProgram.Set(shader.Uniform("waves", optional: true), 1);
        ShaderProgram.Set(shader.Uniform("span"), GroundPicture.Span);
    }

    public void Use(FrameView view, WorldLight light, Vector4 shadows)
    {
        shader.Use();
        ShaderProgram.Set(viewProjection, view.Camera.ViewProjection);
        ShaderProgram.Set(eye, view.Camera.Eye);
        ShaderProgram.Set(ahead, light.Ahead);
        ShaderProgram.Set(time, view.Time);
        ShaderProgram.Set(shadowArea, shadows);
    }

    public void Dispose() => shader.Dispose();
}
