namespace Tidehold.Engine.Widgets;

/// <summary>The colour tags of rich text.</summary>
public static class ColorTag
{
    const string Open = "<color=", Close = "</color>";

    /// <summary>Parses the tag at an index: its length, and the colour that holds from there on.</summary>
    public static bool TryRead(string text, int at, out int length, out Color? color)
    {
        (length, color) = (0, null);
        if (text[at] != '<') return false;
        var rest = text.AsSpan(at);
        if (rest.StartsWith(Close))
        {
            length = Close.Length;
            return true;
        }
        if (!rest.StartsWith(Open)) return false;
        var end = rest.IndexOf('>');
        if (end < 0 || !Color.TryParse(rest[Open.Length..end], out var named)) return false;
        (length, color) = (end + 1, named);
        return true;
    }
}
