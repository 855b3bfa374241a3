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
    public static int Size(this TeamMode mode) => mode switch
    {
        TeamMode.Solo => 1,
        TeamMode.Duo => 3,
        _ => 5,
    };

    /// <summary>What the backend calls the mode.</summary>
    public static string GameMode(this TeamMode mode) => $"gamemode.rank.{mode.Size()}v{mode.Size()}";

    /// <summary>A mode that is unknown or missing counts as Team.</summary>
    public static TeamMode Of(string? gameMode) => Enum.GetValues<TeamMode>().FirstOrDefault(mode => mode.GameMode() == gameMode, TeamMode.Team);
}
