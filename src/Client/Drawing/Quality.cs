namespace Tidehold.Client.Drawing;

/// <summary>How much the drawing does for the same picture.</summary>
public enum Quality
{
    /// <summary>For machines that draw in software: soft discs for shadows, outlines on heroes only, coarser shapes.</summary>
    Plain,

    /// <summary>Real shadows and all outlines.</summary>
    Good,

    /// <summary>The same, drawn at double size for smooth edges.</summary>
    Full,
}
