namespace Tidehold.Client.Drawing;

/// <summary>How much the drawing does for the same picture.</summary>
public enum Quality
{
    /// <summary>For machines that draw in software.</summary>
    Plain,
    Full,
}
