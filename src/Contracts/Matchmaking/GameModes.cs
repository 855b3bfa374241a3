namespace Tidehold.Model;

/// <summary>The modes in which one can search for a match.</summary>
public static class GameModes
{
    public const string
        Ranked1v1 = "gamemode.rank.1v1",
        Ranked3v3 = "gamemode.rank.3v3",
        Ranked5v5 = "gamemode.rank.5v5",
        Normal5v5 = "gamemode.normal.5v5";

    /// <summary>The players of both sides.</summary>
    public const int LargestMatch = 10;

    /// <summary>0 for a mode that doesn't exist.</summary>
    public static int PlayersOfASide(string? mode) => mode switch
    {
        Ranked1v1 => 1,
        Ranked3v3 => 3,
        Ranked5v5 or Normal5v5 => 5,
        _ => 0,
    };

    public static bool IsRanked(string? mode) => mode is Ranked1v1 or Ranked3v3 or Ranked5v5;
}
