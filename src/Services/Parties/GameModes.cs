namespace Tidehold.Services;

/// <summary>The modes that one can look for a match in, with the players of a side.</summary>
static class GameModes
{
    public const int LargestMatch = 10;

    static readonly IReadOnlyDictionary<string, int> SideSizes = new Dictionary<string, int>
    {
        ["gamemode.rank.1v1"] = 1,
        ["gamemode.rank.3v3"] = 3,
        ["gamemode.rank.5v5"] = 5,
        ["gamemode.normal.5v5"] = 5,
    };

    public static string Check(string mode)
    {
        Refusal.Unless(SideSizes.ContainsKey(mode), "There is no such game mode.");
        return mode;
    }

    public static int PlayersOfASide(string mode) => SideSizes[mode];

    public static bool IsRanked(string mode) => mode.StartsWith("gamemode.rank.", StringComparison.Ordinal);
}
