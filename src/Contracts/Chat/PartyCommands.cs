namespace Tidehold.Model;

/// <summary>What the backend pushes about a party on the System channel: "command|party id|user id". An invitation names who sends it.</summary>
public static class PartyCommands
{
    public const char Separator = '|';

    /// <summary>How long a player waits before he invites the same friend again.</summary>
    public const int SecondsBetweenInvitations = 10;

    public const string
        Invite = "pooling.invite",
        Join = "pooling.join",
        Leave = "pooling.leave",
        Kicked = "pooling.kicked",
        LeaderChanged = "pooling.leaderChanged";
}
