namespace Tidehold.Client.Models;

/// <summary>The level of detail: 1 as the designer wrote it, less for small and distant things.</summary>
public readonly record struct Detail(float Share)
{
    public static readonly Detail Whole = new(1);

    public bool IsReduced => Share < 1;
    public bool IsRough => Share < 0.5f;

    public int Segments(int whole) => IsReduced ? Math.Max(5, (int)MathF.Round(whole * Share)) : whole;

    /// <summary>Subdivisions of a curve.</summary>
    public int Softness(int whole) => IsReduced && whole > 1 ? Math.Max(1, (int)MathF.Round(whole * Share * 0.8f)) : whole;
}
