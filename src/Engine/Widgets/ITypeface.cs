namespace Tidehold.Engine.Widgets;

/// <summary>The font metrics that layout needs.</summary>
public interface ITypeface
{
    /// <summary>Breaks a text into lines that are at most as wide as this.</summary>
    TextBlock Lay(Text text, float width);

    /// <summary>The width of one line of words in a text's letters.</summary>
    float Width(Text style, string words);
}

/// <summary>A text broken into lines. A window keeps with it what it needs to draw them.</summary>
public class TextBlock(float width, Vector2 size)
{
    /// <summary>How wide the lines might have been.</summary>
    public float Width { get; } = width;

    /// <summary>The size of the laid-out lines.</summary>
    public Vector2 Size { get; } = size;

    /// <summary>Whether lines of this width would be the same.</summary>
    internal bool Suits(float width) => width <= Width && width >= Size.X - 0.01f;
}
