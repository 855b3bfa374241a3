namespace Tidehold.Model;

/// <summary>What the backend pushes about a party on the System channel: "command|party id", and but for an invitation "|user id".</summary>
public static class PartyCommands
{
    public const char Separator = '|';

    public const string
        Invite = "pooling.invite",
        Join = "pooling.join",
        Leave = "pooling.leave",
        Kicked = "pooling.kicked",
        LeaderChanged = "pooling.leaderChanged";
}
