namespace Tidehold.Model;

/// <summary>Why a match ended without a result, as it is reported and stored.</summary>
public sealed record MatchFailure(int Code, string Reason)
{
    public static readonly MatchFailure
        Lost = new(0, "The game server does not hold this match."),
        PlayersMissing = new(1000, "Client unable to connect to game server."),
        Abandoned = new(2000, "All players have exited this gameroom."),
        NotReady = new(3000, "Not all players are ready."),
        StartUpFailed = new(4000, "The match could not be started."),
        ServerStopped = new(5000, "The game server was stopped.");
}
