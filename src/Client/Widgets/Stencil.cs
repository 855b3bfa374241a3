namespace Tidehold.Client.Widgets;

/// <summary>A quad's mask and colour adjustments.</summary>
readonly record struct Stencil(Vector4 Box, Vector4 Cut, Vector3 Treatment)
{
    static readonly Vector4 noBox = new(1e6f, 1e6f, 0, 0);
    static readonly Vector4 noCut = new(0, 0, -1e6f, 0);

    /// <summary>The whole quad, as it is.</summary>
    public static readonly Stencil None = new(noBox, noCut, Vector3.One);

    public static Stencil Rounded(Vector2 half, float radius, float blur = 0) =>
        None with { Box = new Vector4(half, MathF.Min(radius, MathF.Min(half.X, half.Y)), blur) };

    /// <summary>The shader takes a negative radius for a hexagon.</summary>
    public static Stencil Hexagon(Vector2 half) => None with { Box = new Vector4(half, -1, 0) };

    /// <summary>Takes the same outline out, moved, grown and blurred.</summary>
    public Stencil Without(Vector2 offset, float growth, float blur) => this with { Cut = new Vector4(offset, growth, blur) };

    public Stencil Lit(float light) => this with { Treatment = Treatment with { Z = light } };
    public Stencil Saturated(float saturation) => this with { Treatment = Treatment with { Y = saturation } };
    public Stencil Clock(float share) => this with { Treatment = Treatment with { X = share } };
}
