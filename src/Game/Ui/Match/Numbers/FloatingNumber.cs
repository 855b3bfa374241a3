using System.Globalization;

namespace Tidehold.Game.Ui.Match;

/// <summary>A number in the world for a moment. It is pooled.</summary>
public sealed class FloatingNumber : Component
{
    readonly char[] letters = new char[16];
    int length;
    double start;

    public ReadOnlySpan<char> Text => letters.AsSpan(0, length);

    public Color Color { get; private set; }
    public NumberMotion Motion { get; private set; }

    /// <summary>Bears the mark of a critical hit.</summary>
    public bool IsCritical { get; private set; }

    /// <summary>Smaller letters, for damage that comes bit by bit.</summary>
    public bool IsSmall { get; private set; }

    public NumberKind Kind { get; private set; }
    public float Size { get; private set; }
    public float Life { get; private set; }

    /// <summary>Counts the numbers, so that those that come together can part.</summary>
    public int Order { get; private set; }

    public float Age => (float)(Peer.Clock.Now - start);

    internal void Begin(float value, string sign, in NumberStyle style, NumberKind kind, float size, float life, int order)
    {
        // Over nine digits there is nothing to read any more.
        if (!value.TryFormat(letters, out length, "N0", CultureInfo.InvariantCulture)) length = 0;
        if (length + sign.Length <= letters.Length)
        {
            sign.CopyTo(letters.AsSpan(length));
            length += sign.Length;
        }
        (Color, Motion, IsCritical, IsSmall, _) = style;
        (Kind, Size, Life, Order, start) = (kind, size, life, order, Peer.Clock.Now);
    }
}
