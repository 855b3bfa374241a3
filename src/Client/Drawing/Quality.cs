namespace Tidehold.Client.Drawing;

/// <summary>How much the drawing does for the same picture.</summary>
public enum Quality
{
    /// <summary>For machines that draw in software: soft discs for shadows, coarser shapes.</summary>
    Plain,

    /// <summary>Shadows in the shape of who throws them, and smoothed edges.</summary>
    Good,

    /// <summary>The same, drawn at double size for the finest edges.</summary>
    Full,
}
