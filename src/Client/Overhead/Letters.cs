using Tidehold.Client.Widgets;
using Tidehold.Engine.Widgets;

namespace Tidehold.Client.Overhead;

/// <summary>Letters for words that change from frame to frame: digits and signs, each known by its width.</summary>
sealed class Letters(TypeSetter type, int weight)
{
    readonly Dictionary<char, (ushort Glyph, float Width)> known = [];

    public InterFont Font { get; } = type.FontFor(weight);

    /// <summary>A letter, and how far the next one stands from it, both for a size of 1.</summary>
    public (ushort Glyph, float Width) this[char letter]
    {
        get
        {
            if (!known.TryGetValue(letter, out var found)) known[letter] = found = Lay(letter);
            return found;
        }
    }

    public float WidthOf(ReadOnlySpan<char> word)
    {
        var width = 0f;
        foreach (var letter in word) width += this[letter].Width;
        return width;
    }

    (ushort, float) Lay(char letter)
    {
        const float Size = 100;
        var laid = (ShapedText)type.Lay(new Text { Value = letter.ToString(), FontSize = Size, Weight = weight }, float.PositiveInfinity);
        return (laid.Glyphs[0].Glyph, laid.Size.X / Size);
    }
}
