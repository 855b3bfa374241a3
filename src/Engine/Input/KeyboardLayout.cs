namespace Tidehold.Engine;

/// <summary>
/// What is printed on the player's keys. A <see cref="Key"/> is a place, and has the number of the sign that a US keyboard bears there.
/// </summary>
public sealed record KeyboardLayout(string Signs)
{
    public const int Places = (int)Key.Grave + 1;

    public static readonly KeyboardLayout Us = new(string.Create(Places, 0, static (signs, _) =>
    {
        for (var place = 0; place < Places; place++) signs[place] = (char)place;
    }));

    /// <summary>The capital letter, or the sign; '\0' on a key that writes nothing.</summary>
    public char LetterOn(Key key) => (int)key < Places ? Signs[(int)key] : '\0';

    /// <summary>Names of US keys as this keyboard has them: "W A S D" is "Z Q S D" on a French one.</summary>
    public string Translate(string keys) => string.Create(keys.Length, (keys, Signs), static (translated, from) =>
    {
        for (var i = 0; i < translated.Length; i++) translated[i] = IsKey(from.keys, i) ? from.Signs[from.keys[i]] : from.keys[i];
    });

    /// <summary>A capital alone is a key; one in a word, as in "Space", is not.</summary>
    static bool IsKey(string keys, int at) =>
        char.IsAsciiLetterUpper(keys[at]) && (at == 0 || !char.IsAsciiLetterOrDigit(keys[at - 1])) && (at + 1 == keys.Length || !char.IsAsciiLetterOrDigit(keys[at + 1]));
}
