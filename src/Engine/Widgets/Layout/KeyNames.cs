/*
 * Turns the name of a key in a layout into the key and whether Shift belongs to it.
 */
using System.Collections.Frozen;

namespace Tidehold.Engine.Widgets.Layout;

/// <summary>Keys as players read them on their keyboard.</summary>
static class KeyNames
{
    const string Shift = "Shift+";

    static readonly FrozenDictionary<string, Key> special = new Dictionary<string, Key>
    {
        ["Esc"] = Key.Escape,
        [","] = Key.Comma,
        ["."] = Key.Period,
    }.ToFrozenDictionary();

    /// <summary>Reads "Q", "5", "Enter" or "Shift+Q".</summary>
    public static bool TryParse(string text, out Key key, out bool shift)
    {
        shift = text.StartsWith(Shift);
        var name = shift ? text[Shift.Length..] : text;
        // Enum.TryParse would take a lone digit as a member's number, so "5" becomes "D5" first.
        if (name.Length == 1 && char.IsAsciiDigit(name[0])) name = $"D{name}";
        // IsDefined turns away longer numbers that no member has.
        return special.TryGetValue(name, out key) || Enum.TryParse(name, out key) && Enum.IsDefined(key);
    }
}
