using System.Globalization;

namespace Tidehold.Engine.Widgets;

/// <summary>A line or shadow around letters, so that they can be read over anything.</summary>
public readonly record struct TextEdge(float Width, Color Color, float Blur = 0);

/// <summary>The colours at the top and the bottom of each letter, multiplied with its own.</summary>
public readonly record struct TextGradient(Color Upper, Color Lower);

/// <summary>
/// Words on the screen. Parts take another colour between <c>&lt;color=#RRGGBB&gt;</c> and <c>&lt;/color&gt;</c>;
/// what players wrote goes through <see cref="Plain"/> first.
/// </summary>
public sealed class Text : Widget
{
    string value = "";
    int? number;
    TextBlock? fitted, laid;

    public string Value
    {
        get => value;
        set
        {
            if (this.value == value) return;
            this.value = value ?? "";
            number = null;
            InvalidateLines();
        }
    }

    /// <summary>The words name keys, and show as they are printed on the player's keyboard.</summary>
    public bool NamesKeys { get; set; }

    /// <summary>The words as the player reads them.</summary>
    public string Shown => NamesKeys && Screen != null ? Screen.Screens.Input.Layout.Translate(value) : value;

    /// <summary>Shows a whole number with its thousands grouped. The same number again costs nothing.</summary>
    public int Number
    {
        set
        {
            if (number == value) return;
            Value = value.ToString("N0", CultureInfo.InvariantCulture);
            number = value;
        }
    }

    public float FontSize { get; set => Change(ref field, value); } = 14;

    /// <summary>400 regular, 500 medium, 600 half bold, 700 bold, 800 extra bold.</summary>
    public int Weight { get; set => Change(ref field, value); } = 500;

    /// <summary>From line to line, in font sizes.</summary>
    public float LineHeight { get; set => Change(ref field, value); } = 1.35f;

    public float LetterSpacing { get; set => Change(ref field, value); }

    /// <summary>Whether a text that is too long goes on in the next line. Otherwise it ends in dots.</summary>
    public bool Wraps { get; set => Change(ref field, value); } = true;

    public Align Align { get; set; }

    /// <summary>The ink of what it lies on unless given.</summary>
    public Color? Color { get; set; }

    public TextGradient? Gradient { get; set; }
    public TextEdge? Edge { get; set; }

    /// <summary>The width that other words would take in this text's letters.</summary>
    public float WidthOf(string words) => Typeface.Width(this, words);

    /// <summary>Escapes untrusted text, so that no tag in it is parsed.</summary>
    public static string Plain(string text) => text.Replace("<", "<\u2060", StringComparison.Ordinal);

    /// <summary>The lines as they fit the widget's place.</summary>
    public TextBlock Lines => Lay(ref laid, Bounds.Width);

    /// <summary>The text's size when wrapped at this width.</summary>
    internal Vector2 SizeFor(float width) => Lay(ref fitted, width).Size;

    TextBlock Lay(ref TextBlock? kept, float width)
    {
        if (kept?.Suits(width) == true) return kept;
        if (fitted?.Suits(width) == true) return kept = fitted;
        return kept = Typeface.Lay(this, width);
    }

    ITypeface Typeface => Screen?.Screens.Typeface ?? PlainTypeface.Instance;

    void Change<T>(ref T field, T value) where T : IEquatable<T>
    {
        if (field.Equals(value)) return;
        field = value;
        InvalidateLines();
    }

    internal void InvalidateLines()
    {
        fitted = laid = null;
        if (FitsWidth || FitsHeight) InvalidateLayout();
    }
}
