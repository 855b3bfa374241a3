using Tidehold.Engine.Net;
using Tidehold.Game.Backend;
using Tidehold.Game.Ui.Front;

namespace Tidehold.StandIns;

enum QueueState
{
    /// <summary>On the way into a queue or out of it.</summary>
    Changing,
    Waiting,
    Playing,
    Done,
}

/// <summary>One stand-in's way into a match through the backend, as a guest like any other.</summary>
/// <param name="gameMode">Null only looks for a match that he has left.</param>
/// <param name="isStandIn">Tells by their ids who else is one.</param>
sealed class Queueing(TideholdBackEndManager backend, StandIn player, int number, string? gameMode, Func<string?, bool> isStandIn) : Component
{
    const float SecondsBetweenPolls = 1, PauseBeforeReturn = 2, LongestPauseAfterRefusal = 5;

    static readonly string[] names =
    [
        "Marlin", "Coral", "Brine", "Sola", "Tarn", "Grumm", "Pip", "Wade", "Finn", "Lagoon",
        "Kelp", "Shoal", "Drift", "Pebble", "Squall", "Minnow", "Reed", "Skerry", "Nix", "Eddy",
    ];

    bool isWithdrawn;

    public QueueState State { get; private set; }
    public string? GameMode => gameMode;
    public string? UserID { get; private set; }

    /// <summary>His connection broke while his match ran: his hero stands idle until he returns.</summary>
    public bool HasDropped { get; private set; }

    public void Withdraw() => (isWithdrawn, State) = (true, QueueState.Changing);

    /// <summary>Whether a person of the own side has not confirmed a hero yet.</summary>
    public bool IsSomebodyChoosing()
    {
        var road = player.Manager.road;
        return road.currentPlayerListInMatch.Exists(other =>
            road.IsAlly(other) && !isStandIn(other.userID) && !road.Picks.GetValueOrDefault(other.CardKey).IsConfirmed);
    }

    protected override void OnStart() => Run(Go());

    IEnumerator<Wait> Go()
    {
        try
        {
            yield return Wait.For(backend.LoginAsGuest(() => UserID = TideholdBackEndManager.myUserProfile!.userID, Peer.Log.Warning));
            if (UserID == null)
            {
                // Sign-ups are limited; the crew must not ask again at once.
                yield return Wait.Seconds(LongestPauseAfterRefusal);
                yield break;
            }
            if (TideholdBackEndManager.myUserProfile!.icon == 0) yield return Wait.For(TakeNameAndIcon());
            yield return Wait.For(EnterOngoingMatch());
            if (State != QueueState.Playing && gameMode != null) yield return Wait.For(Search(gameMode));
            if (State == QueueState.Playing) yield return Wait.For(Play());
        }
        finally
        {
            State = QueueState.Done;
        }
    }

    IEnumerator<Wait> Play()
    {
        yield return Wait.Until(() => Seat.Me != null || player.IsDone);
        if (player.IsDone) yield break;
        yield return Wait.For(SizeUpOpponents());
        yield return Wait.Until(() => player.IsDone);
        HasDropped = !Peer.Network.IsActive;
        if (HasDropped) yield return Wait.Seconds(PauseBeforeReturn);
    }

    /// <summary>Learns the ranks of the people on the other side, and plays accordingly. Who can't be looked up yet counts as without one.</summary>
    IEnumerator<Wait> SizeUpOpponents()
    {
        var road = player.Manager.road;
        string?[] opponents = [.. road.currentPlayerListInMatch.Where(other => !road.IsAlly(other)).Select(static other => other.userID)];
        var people = opponents.OfType<string>().Where(userID => !isStandIn(userID)).ToList();
        var mmrs = new Dictionary<string, int>();
        while (!player.IsDone)
        {
            foreach (var userID in people.Where(userID => !mmrs.ContainsKey(userID)).ToList())
                yield return Wait.For(backend.GetProfileOf(userID, profile => mmrs[userID] = profile.mmr, Peer.Log.Warning));
            player.Pilot.Take(Habits.At(Strength.Against(opponents.Select(MmrOf), backend.rankData)));
            if (mmrs.Count == people.Count) yield break;
            yield return Wait.Seconds(LongestPauseAfterRefusal);
        }

        int? MmrOf(string? userID) => isStandIn(userID) ? null : mmrs.GetValueOrDefault(userID ?? "");
    }

    /// <summary>A person may have the name already; then the guest's own stays.</summary>
    IEnumerator<Wait> TakeNameAndIcon()
    {
        int[] icons = [.. ProfileIcons.profilePicDictionary.Index().Where(icon => player.Manager.heroNames.Contains(icon.Item)).Select(static icon => icon.Index)];
        yield return Wait.For(backend.UpdateProfileIcon(icons[number % icons.Length]));
        var name = names[number % names.Length] + (number < names.Length ? "" : $"{number / names.Length + 1}");
        yield return Wait.For(backend.UpdateProfileName(name, successCallback: null, failCallback: null));
    }

    IEnumerator<Wait> Search(string mode)
    {
        var search = new TDHMatchMakingClient(backend.apiService);
        yield return Wait.For(search.RequestForMatch(
            mode,
            onStateChanged: state => State = state == RequestForMatchState.WaitingForMatch ? QueueState.Waiting : QueueState.Changing,
            onMatched: Enter,
            cancellingTrigger: () => isWithdrawn,
            onError: (_, reason) => Peer.Log.Warning(reason),
            pollingIntervalInSec: SecondsBetweenPolls));
        if (State == QueueState.Playing || search.TicketID == "") yield break;
        // The match may have been found meanwhile, and then it needs him.
        yield return Wait.For(backend.apiService.CancelMMTicket(search.TicketID, callback: null));
        yield return Wait.For(EnterOngoingMatch());
    }

    IEnumerator<Wait> EnterOngoingMatch() => backend.apiService.GetOngoingMatch(reply =>
    {
        if (reply.ticket is { ticketMatchmakerID: { } id, connection: { } connection } ticket) Enter(id, connection, ticket.pass);
    });

    void Enter(string ticketID, string connection, string? pass)
    {
        (player.Manager.CurrentTicketID, player.Manager.ticketPass) = (ticketID, pass);
        player.Connect(backend.ServerAddress(connection));
        State = QueueState.Playing;
    }
}
