using System.Numerics;

namespace Tidehold.Engine.Widgets;

/// <summary>What layout must know of the letters that the window draws.</summary>
public interface ITypeface
{
    /// <summary>The place that a text takes when its lines may be as wide as this.</summary>
    Vector2 Measure(Text text, float width);

    /// <summary>The width of one line of words in a text's letters.</summary>
    float Width(Text style, string words);
}
