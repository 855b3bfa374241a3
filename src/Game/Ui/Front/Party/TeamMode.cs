using Tidehold.Model;

namespace Tidehold.Game.Ui.Front;

/// <summary>The three ranked modes.</summary>
public enum TeamMode
{
    Solo,
    Duo,
    Team,
}

public static class TeamModes
{
    /// <summary>The players of a side, and so the most of a party.</summary>
    public static int Size(this TeamMode mode) => GameModes.PlayersOfASide(mode.GameMode());

    /// <summary>What the backend calls the mode.</summary>
    public static string GameMode(this TeamMode mode) => mode switch
    {
        TeamMode.Solo => GameModes.Ranked1v1,
        TeamMode.Duo => GameModes.Ranked3v3,
        _ => GameModes.Ranked5v5,
    };

    /// <summary>A mode that is unknown or missing counts as Team.</summary>
    public static TeamMode Of(string? gameMode) => Enum.GetValues<TeamMode>().FirstOrDefault(mode => mode.GameMode() == gameMode, TeamMode.Team);
}
