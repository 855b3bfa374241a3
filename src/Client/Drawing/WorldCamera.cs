namespace Tidehold.Client.Drawing;

/// <summary>
/// The camera of the world. The game's space is left-handed (x right, y up, z ahead); the mirror that
/// drawing needs sits in <see cref="ViewProjection"/> alone, so everything else speaks world coordinates.
/// </summary>
public sealed class WorldCamera
{
    public Vector3 Eye { get; private set; } = new(0, 22, -17.5f);

    /// <summary>The vertical angle of view, in degrees.</summary>
    public float FieldOfView { get; private set; } = 36;

    public Matrix4x4 ViewProjection { get; private set; } = Matrix4x4.Identity;

    public Vector3 Forward { get; private set; } = Vector3.UnitZ;
    public Vector3 Right { get; private set; } = Vector3.UnitX;
    public Vector3 Up { get; private set; } = Vector3.UnitY;

    public void Look(Vector3 eye, Vector3 target, float aspect, float fieldOfView = 36, float near = 1, float far = 150)
    {
        (Eye, FieldOfView) = (eye, fieldOfView);
        Forward = Vector3.Normalize(target - eye);
        Right = Vector3.Normalize(Vector3.Cross(Vector3.UnitY, Forward));
        Up = Vector3.Cross(Forward, Right);
        var mirror = Matrix4x4.CreateScale(1, 1, -1);
        ViewProjection = mirror
            * Matrix4x4.CreateLookAt(Mirrored(eye), Mirrored(target), Vector3.UnitY)
            * Projection(float.DegreesToRadians(fieldOfView), aspect, near, far);
    }

    /// <summary>Where a place of the world stands in the picture, in pixels from the upper left.</summary>
    public Vector2 ToScreen(Vector3 world, Vector2 size)
    {
        var clip = Vector4.Transform(new Vector4(world, 1), ViewProjection);
        return new Vector2(clip.X / clip.W + 1, 1 - clip.Y / clip.W) / 2 * size;
    }

    /// <summary>The place on the ground, or at a height over it, that a pixel shows.</summary>
    public Vector3 ToGround(Vector2 pixel, Vector2 size, float height = 0)
    {
        var ray = Ray(pixel, size);
        return Eye + ray * ((height - Eye.Y) / MathF.Min(ray.Y, -1e-4f));
    }

    Vector3 Ray(Vector2 pixel, Vector2 size)
    {
        var half = MathF.Tan(float.DegreesToRadians(FieldOfView / 2));
        var x = (pixel.X / size.X * 2 - 1) * half * size.X / size.Y;
        var y = (1 - pixel.Y / size.Y * 2) * half;
        return Vector3.Normalize(Forward + Right * x + Up * y);
    }

    static Vector3 Mirrored(Vector3 v) => v with { Z = -v.Z };

    // Depth from -1 to 1, as OpenGL wants it; System.Numerics builds 0 to 1.
    static Matrix4x4 Projection(float angle, float aspect, float near, float far)
    {
        var scale = 1 / MathF.Tan(angle / 2);
        return new Matrix4x4(
            scale / aspect, 0, 0, 0,
            0, scale, 0, 0,
            0, 0, -(far + near) / (far - near), -1,
            0, 0, -2 * far * near / (far - near), 0);
    }
}
