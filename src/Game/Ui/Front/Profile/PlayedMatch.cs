using System.Globalization;
using Tidehold.Model;

namespace Tidehold.Game.Ui.Front;

/// <summary>A match of a history, seen from the side of the player whose history it is.</summary>
public sealed record PlayedMatch(MatchPlayHistoryEntry Entry, string OwnerID)
{
    public IEnumerable<MatchPlayUserStat> Players => Entry.userStats?.OfType<MatchPlayUserStat>() ?? [];

    /// <summary>Null if the owner isn't among the players.</summary>
    public MatchPlayUserStat? Owner => Players.FirstOrDefault(stat => stat.userID == OwnerID);

    /// <summary>Empty for a match that ended before it began.</summary>
    public string Duration => Entry.matchPlay is { } play && play.EndedAt >= play.StartedAt ? SecToMinuteString((long)(play.EndedAt - play.StartedAt).TotalSeconds) : "";

    public string Date => Ended("dd/MM/yyyy");
    public string TimeOfDay => Ended("hh:mm tt");

    /// <summary>"24:18", and from an hour on "1:01:05".</summary>
    public static string SecToMinuteString(long seconds) => (seconds >= 3600 ? $"{seconds / 3600}:" : "") + $"{seconds / 60 % 60:00}:{seconds % 60:00}";

    string Ended(string format) => Entry.matchPlay?.EndedAt.ToLocalTime().ToString(format, CultureInfo.InvariantCulture) ?? "";
}
