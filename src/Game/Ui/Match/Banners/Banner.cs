namespace Tidehold.Game.Ui.Match;

/// <summary>An announcement that waits for its turn.</summary>
/// <param name="Key">Names the words, the size and the sound.</param>
/// <param name="Side">Whose success it is.</param>
/// <param name="Target">Who fell; nobody for what only begins.</param>
/// <param name="Assisters">Heroes who helped.</param>
sealed record Banner(string Key, Fraction Side, Banner.Face? Doer = null, Banner.Face? Target = null, IReadOnlyList<string>? Assisters = null)
{
    /// <summary>The key of a kill that is part of no streak.</summary>
    public const string Kill = "Kill";

    /// <summary>Somebody on a banner, by the name of its record.</summary>
    public readonly record struct Face(string Name, Fraction Side);
}
