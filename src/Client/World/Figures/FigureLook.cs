namespace Tidehold.Client.World.Figures;

/// <summary>How a figure's surface is drawn: the rows of figure.glsl that come before the joints.</summary>
record struct FigureLook()
{
    public const int Rows = 5;

    /// <summary>Of everything that bears the colours of a side.</summary>
    public Vector3 SideColour { get; set; }

    /// <summary>The bright edge towards the light.</summary>
    public float Rim { get; set; }

    /// <summary>A colour over everything, and how much of it.</summary>
    public Vector4 Wash { get; set; }

    public Vector4 OutlineColour { get; set; }

    /// <summary>In pixels.</summary>
    public float OutlineWidth { get; set; }

    /// <summary>Its opacity.</summary>
    public float Shown { get; set; } = 1;

    /// <summary>How much sun reaches it.</summary>
    public float Lit { get; set; } = 1;

    /// <summary>How bright it flashes up.</summary>
    public float Flash { get; set; }

    /// <summary>How well the player's side sees the place.</summary>
    public float Seen { get; set; } = 1;

    /// <summary>For the depth test it stands so many units nearer to the camera.</summary>
    public float DepthBias { get; set; }

    public readonly void Write(Span<Vector4> rows)
    {
        rows[0] = new Vector4(SideColour, Rim);
        rows[1] = Wash;
        rows[2] = OutlineColour;
        rows[3] = new Vector4(OutlineWidth, Shown, Lit, Flash);
        rows[4] = new Vector4(Seen, DepthBias, 0, 0);
    }
}
