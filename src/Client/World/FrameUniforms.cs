using Tidehold.Client.Drawing;
using Tidehold.Client.Window;

namespace Tidehold.Client.World;

/// <summary>What every shader of the world reads of the frame: the camera and the atmosphere.</summary>
sealed class FrameUniforms(ShaderProgram shader)
{
    readonly int viewProjection = shader.Uniform("viewProjection");
    readonly int eye = shader.Uniform("eye", optional: true);
    readonly int ahead = shader.Uniform("ahead");
    readonly int focus = shader.Uniform("focus");
    readonly int hero = shader.Uniform("hero");

    /// <summary>Makes the shader the one in use.</summary>
    public void Use(FrameView view, WorldLight light)
    {
        shader.Use();
        ShaderProgram.Set(viewProjection, view.Camera.ViewProjection);
        ShaderProgram.Set(eye, view.Camera.Eye);
        ShaderProgram.Set(ahead, light.Ahead);
        ShaderProgram.Set(focus, view.Focus);
        ShaderProgram.Set(hero, new Vector3(view.Hero, view.Grey));
    }
}
