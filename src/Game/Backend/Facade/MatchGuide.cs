using Tidehold.API;
using Tidehold.Game.Ui;
using Tidehold.Model;

namespace Tidehold.Game.Backend;

/// <summary>
/// Leads the player to where the backend has him: into his match, back there when the connection broke, and to the menu when
/// it is over. Until he is there it asks once a second; what it can't ask changes nothing.
/// </summary>
sealed partial class MatchGuide(TideholdBackEndManager backend) : Component
{
    public const float SecondsBetweenPolls = 1;

    const string MatchIsOver = "Your match is over.";

    Routine? follower;

    /// <summary>From the moment that the player is sent to a game server until he is back in the menu.</summary>
    Visit? visit;

    /// <summary>From a lost connection until the server has let the player in again or the match is over. Each new try is a visit.</summary>
    WayBack? wayBack;

    /// <summary>The ticket whose match turned the player away, or which he plays in another window. He isn't led there unless he asks for a match.</summary>
    string closedTicketID = "";

    /// <summary>What the last poll said: his search finds no server.</summary>
    bool lacksServer;

    public bool IsInMatch => visit != null;
    public MMTicket? Ticket => visit?.Ticket;
    public bool HasMatchSignal => visit is { HasMatchSignal: true };
    public bool HasHeroSelection => visit is { HasHeroSelection: true };

    /// <summary>What keeps the player out of a match at the moment, and will end by itself.</summary>
    public string? Outage => wayBack?.Outage ?? (lacksServer ? "No game server is running. Your search goes on until there is one." : null);

    /// <summary>Nothing that would be changed by what the backend says is under way.</summary>
    bool CanLead => !IsInMatch && !backend.IsChangingParty && !Peer.Scenes.IsLoading;

    public void Follow()
    {
        follower?.Stop();
        if (TideholdBackEndManager.IsSignedIn) follower = Run(StartFollowingTicket());
    }

    public void StopFollowing()
    {
        follower?.Stop();
        (wayBack, lacksServer) = (null, false);
    }

    /// <summary>The player asks for a match, be it the one that turned him away.</summary>
    public void ReopenMatch() => closedTicketID = "";

    public IEnumerator<Wait> Poll()
    {
        if (!CanLead) yield break;
        var changes = backend.PartyChanges;
        var found = new Service.GetOngoingMatchResponse();
        yield return Wait.For(backend.Ask<Service.GetOngoingMatchResponse>(backend.apiService.GetOngoingMatch, reply => found = reply));
        if (!found.success)
        {
            // The menu is free while nobody knows whether there is a way back.
            if (wayBack != null) backend.HideWait();
            yield break;
        }
        if (changes != backend.PartyChanges || !CanLead) yield break;
        lacksServer = found.lacksServer;
        var match = found.ticket is { connection.Length: > 0 } ticket ? ticket : null;
        backend.FollowParty(found.pooling, isPlaying: match != null);
        if (match == null) ForgetMatch();
        else if (match.ticketMatchmakerID != closedTicketID) Enter(match);
    }

    IEnumerator<Wait> StartFollowingTicket()
    {
        yield return Wait.Until(() => !Peer.Scenes.IsLoading);
        yield return Wait.For(Poll());
        backend.HideWait();
        while (true)
        {
            yield return Wait.Seconds(SecondsBetweenPolls);
            yield return Wait.For(Poll());
        }
    }

    /// <summary>The match to which the player was to go back has ended meanwhile.</summary>
    void ForgetMatch()
    {
        if (wayBack == null) return;
        wayBack = null;
        backend.HideWait();
        ErrorNotification.Tell(MatchIsOver);
    }

    sealed class Visit(MMTicket ticket)
    {
        public MMTicket Ticket => ticket;

        /// <summary>Sends the player back when the server or the other players keep him waiting.</summary>
        public Routine? Timeout { get; set; }

        /// <summary>The server has shown the match to the player.</summary>
        public bool HasMatchSignal { get; set; }

        /// <summary>He has come as far as the hero selection, or beyond.</summary>
        public bool HasHeroSelection { get; set; }
    }

    /// <param name="Outage">Why the server can't be reached. It is then tried behind the menu.</param>
    sealed record WayBack(string? Outage);
}
