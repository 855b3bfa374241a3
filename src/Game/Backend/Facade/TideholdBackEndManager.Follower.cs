using System.Net;
using Tidehold.API;
using Tidehold.Game.Ui;
using Tidehold.Model;

namespace Tidehold.Game.Backend;

/// <summary>
/// The one follower. In which party and in which match the player is, the backend knows: the follower asks it once a second
/// and leads him there. What it can't ask changes nothing.
/// </summary>
public sealed partial class TideholdBackEndManager
{
    const float SecondsBetweenPolls = 1, SecondsToAnswer = 5;
    const string MatchIsOver = "Your match is over.";

    Routine? follower;

    /// <summary>Why the backend, and why the match's server, can't be reached.</summary>
    string? backendOutage, serverOutage;

    bool lacksServer;

    /// <summary>The party that the last poll found to be gone.</summary>
    string vanishedPoolID = "";

    /// <summary>What is wrong at the moment, and will end by itself; null when nothing is.</summary>
    public string? Outage => backendOutage ?? serverOutage ?? (lacksServer ? "No game server is running. Your search goes on until there is one." : null);

    /// <summary>The party as the matchmaker has it, once a second. It makes up for events that were lost.</summary>
    public Callbacks<MMTicketPooling> onPoolPolled { get; } = new();

    /// <summary>Nothing that would be changed by what the backend says is under way.</summary>
    bool CanBeLed => !IsInMatch && partyRequests == 0 && !Peer.Scenes.IsLoading;

    /// <summary>The menu is ready to show where the player is. The wait overlay stays until that is known.</summary>
    public void Follow()
    {
        follower?.Stop();
        if (IsSignedIn) follower = Run(StartFollowingTicket());
    }

    /// <summary>Gives its one answer after a few seconds at the latest, also on a network that swallows every request.</summary>
    public IEnumerator<Wait> Ask<T>(Func<Action<T>, IEnumerator<Wait>> request, Action<T> answer) where T : BaseWSResponse, new()
    {
        var reply = BaseWSResponse.FromNetworkError<T>(0, Engine.Net.Network.NoAnswer);
        var end = Peer.Clock.Now + SecondsToAnswer;
        var asking = Run(request(answered => reply = answered));
        yield return Wait.Until(() => asking.HasEnded || Peer.Clock.Now >= end);
        asking.Stop();
        var hasSessionEnded = reply.Is(HttpStatusCode.Unauthorized);
        backendOutage = reply.success || hasSessionEnded ? null : $"{reply.Reason.TrimEnd('.')}. Trying again…";
        // A match goes on without the backend.
        if (hasSessionEnded && !IsInMatch) EndSession(reply.Reason);
        answer(reply);
    }

    IEnumerator<Wait> StartFollowingTicket()
    {
        yield return Wait.Until(() => !Peer.Scenes.IsLoading);
        yield return Wait.For(Poll());
        HideWait();
        while (true)
        {
            yield return Wait.Seconds(SecondsBetweenPolls);
            yield return Wait.For(Poll());
        }
    }

    IEnumerator<Wait> Poll()
    {
        if (!CanBeLed) yield break;
        var changes = partyChanges;
        var found = new Service.GetOngoingMatchResponse();
        yield return Wait.For(Ask<Service.GetOngoingMatchResponse>(apiService.GetOngoingMatch, reply => found = reply));
        if (!found.success)
        {
            // The menu is free while nobody knows whether there is a way back.
            if (isWayBack) HideWait();
            yield break;
        }
        if (changes != partyChanges || !CanBeLed) yield break;
        lacksServer = found.lacksServer;
        var match = found.ticket is { connection.Length: > 0 } ticket ? ticket : null;
        FollowParty(found.pooling, isPlaying: match != null);
        if (match == null) ForgetMatch();
        else if (match.ticketMatchmakerID != closedTicketID) EnterMatch(match);
    }

    void FollowParty(MMTicketPooling? pool, bool isPlaying)
    {
        if (pool != null)
        {
            SetParty(pool, isPlaying ? CurrentTicketID : pool.ticketMatchmakerID ?? "");
        }
        else if (CurrentPoolingID != vanishedPoolID)
        {
            // The event that says why may still be on its way.
            vanishedPoolID = CurrentPoolingID;
        }
        else if (CurrentPoolingID != "")
        {
            EndParty();
            ErrorNotification.Tell("You are no longer in this party.");
        }
    }

    /// <summary>The match to which the player was to go back has ended meanwhile.</summary>
    void ForgetMatch()
    {
        if (!isWayBack) return;
        (isWayBack, serverOutage) = (false, null);
        HideWait();
        ErrorNotification.Tell(MatchIsOver);
    }
}
