using Tidehold.Client.Drawing;
using Tidehold.Client.Window;

namespace Tidehold.Client.World;

/// <summary>What every shader of the world reads of the frame: the camera, and the air before it.</summary>
sealed class FrameUniforms(ShaderProgram shader)
{
    readonly int viewProjection = shader.Uniform("viewProjection");
    readonly int eye = shader.Uniform("eye");
    readonly int ahead = shader.Uniform("ahead");
    readonly int grey = shader.Uniform("grey");

    /// <summary>Makes the shader the one in use.</summary>
    public void Use(FrameView view, WorldLight light)
    {
        shader.Use();
        ShaderProgram.Set(viewProjection, view.Camera.ViewProjection);
        ShaderProgram.Set(eye, view.Camera.Eye);
        ShaderProgram.Set(ahead, light.Ahead);
        ShaderProgram.Set(grey, view.Grey);
    }
}
