using Tidehold.Game.Simulation;
using Tidehold.Game.Ui.Front;
using Tidehold.Services;

namespace Tidehold.Menus.Tests.Sweep;

/// <summary>Two friends who play three against three together, and four rivals who already wait when they begin to search.</summary>
sealed class FriendsAndRivals : IAsyncDisposable
{
    /// <summary>A match that fails takes its time; nobody may be lost for longer.</summary>
    const double LongestConfusion = 60;

    const double LongestAnswer = 5;

    /// <summary>What a player may read when his match is over, or comes to nothing.</summary>
    static readonly string[] endings =
    [
        "Your match is over.", "The match was cancelled.", "The match did not come together in time.",
        "Not everybody accepted the match.", "You did not accept the match.", "NO HERO SELECTED, RETURN TO MAIN MENU.",
    ];

    static readonly string[] heroes = ["Zezi", "Orca", "Tazia", "Yano", "Bullock", "Axolt"];

    readonly List<Person> people = [], secondWindows = [];
    readonly List<string> untrue = [];
    readonly List<(Person Reader, string Match)> calledOver = [];

    FriendsAndRivals(WholeGame game) => Game = game;

    public WholeGame Game { get; }

    /// <summary>What the test is at, for its failure.</summary>
    public string Chapter { get; set; } = "";

    public Person Leader => people[0];
    public Person Member => people[1];
    public IReadOnlyList<Person> Friends => people[..2];
    public bool AreTogether => PartyOf(Leader) is { } party && party.Members.Contains(Member.UserID);
    public IReadOnlyList<Person> Rivals => people[2..];

    public static async Task<FriendsAndRivals> Meet()
    {
        var all = new FriendsAndRivals(await WholeGame.Start(hasStandIns: false));
        foreach (var (number, hero) in heroes.Index())
        {
            var name = number switch { 0 => "Leader", 1 => "Member", _ => $"Rival{number}" };
            var password = number < 2 ? "tides & tales" : null;
            if (password != null) await all.Game.Backend.Page("/registration", ("name", name), ("email", $"{name}@harbour.net"), ("password", password));
            var person = new Person(all.Game, name, hero, password);
            person.SitDown();
            all.people.Add(person);
        }
        await all.Until(() => all.people.TrueForAll(static person => person.Sees("front/menu")), "everybody is in the menu");
        foreach (var rival in all.Rivals) await all.Game.OpenLobby(rival.Client, TeamMode.Duo);
        return all;
    }

    /// <summary>The same player logs in on another machine.</summary>
    public async Task<Person> OpenSecondWindow(Person player)
    {
        var window = new Person(Game, player.Name, player.Hero, player.Password);
        window.SitDown();
        secondWindows.Add(window);
        await Until(() => window.UserID != "" && !window.Client.IsOpen("front/start"), "the second window is open");
        return window;
    }

    /// <summary>Both friends stand in the lobby of one party, as after a match; otherwise they form one.</summary>
    public async Task Gather()
    {
        if (!AreTogether)
        {
            foreach (var friend in Friends) friend.GoesToMenu = true;
            await Until(() => Friends.All(static friend => friend.Sees("front/menu")), "the friends are in the menu");
            foreach (var friend in Friends) friend.GoesToMenu = false;
            await Game.OpenLobby(Leader.Client, TeamMode.Duo);
            await Game.Join(Member.Client, Leader.Client);
        }
        await Until(() => Friends.All(static friend => friend.Sees("front/lobby")), "the friends are in their lobby");
    }

    public async Task CallRivals()
    {
        foreach (var rival in Rivals) rival.Searches = true;
        await Until(() => Rivals.All(HasTicket), "the rivals wait");
    }

    /// <summary>They search as soon as they can, and again whenever their match falls through.</summary>
    public async Task Search()
    {
        await CallRivals();
        Leader.Searches = Member.Searches = true;
    }

    public void StopSearching()
    {
        foreach (var person in people) person.Searches = false;
    }

    /// <summary>Running matches are fought out at once, searches are called off, and everybody goes back to where he came from.</summary>
    public async Task EndMatch()
    {
        StopSearching();
        foreach (var person in people) person.Idles = null;
        await Until(() =>
        {
            Decide(Fraction.Red);
            foreach (var person in people)
                if (HasTicket(person) && person.Sees("front/lobby") && person.Client.IsSeen("cancelFindMatchBtn")) person.Client.Click("cancelFindMatchBtn");
            return !people.Exists(HasTicket) && people.TrueForAll(person => MatchOf(person) == null);
        }, "everybody has left the match");
    }

    public void Decide(Fraction loser) => Game.Server!.Peer.Run(() =>
    {
        foreach (var room in Game.Server.Manager.gamerooms.Values.ToArray())
            if (room.gameplayManager is { isCompleteInitialize: true } match) match.OnDestroyNexus(loser);
    });

    /// <summary>Everybody is where the backend has him, and stays there. What he read on the way was true.</summary>
    public async Task Settle()
    {
        const int CalmSeconds = 5;
        for (var (calm, waited) = (0, 0); calm < CalmSeconds; waited++)
        {
            if (waited > LongestConfusion) Assert.Fail($"Somebody is lost.\n{Describe()}");
            await Pass(1);
            calm = people.TrueForAll(IsInPlace) ? calm + 1 : 0;
        }
        Assert.True(untrue.Count == 0, $"{Chapter}: {string.Join(" / ", untrue)}");
        Assert.DoesNotContain(calledOver, told => MatchOf(told.Reader) == told.Match);
        calledOver.Clear();
    }

    public Task Pass(double seconds)
    {
        var end = Game.Backend.Time.GetUtcNow().AddSeconds(seconds);
        return Game.Until(() => Live(() => Game.Backend.Time.GetUtcNow() >= end));
    }

    public async Task Until(Func<bool> condition, string what, double within = 120)
    {
        var end = Game.Backend.Time.GetUtcNow().AddSeconds(within);
        await Game.Until(() => Live(() => condition() || Game.Backend.Time.GetUtcNow() >= end), what);
        if (!condition()) Assert.Fail($"In vain: {what}.\n{Describe()}");
    }

    public Party? PartyOf(Person person) => Game.Backend.Get<Database>().Read(db => Party.Of(db, person.UserID));

    public string? MatchOf(Person person) => Game.Backend.MatchOf(person.UserID);

    public Fraction SideOf(Person person) => Game.Room.allPlayer.Single(seat => seat.userID == person.UserID).currentFraction;

    public async ValueTask DisposeAsync()
    {
        await Game.DisposeAsync();
        foreach (var person in people.Concat(secondWindows)) person.Dispose();
    }

    string Describe() => Chapter + '\n' + string.Join('\n', people.Select(person =>
        $"{person}; the backend has him in party '{PartyOf(person)?.ID}' and match '{MatchOf(person)}'"));

    /// <summary>He searches or plays, as far as he knows.</summary>
    static bool HasTicket(Person person) => person.Client.Facade.IsInMatch || person.Client.Manager.CurrentTicketID != "";

    /// <summary>Results may be read for as long as one likes.</summary>
    bool IsInPlace(Person person)
    {
        var client = person.Client;
        if (client.IsOpen("front/wait") || client.IsOpen("front/message") || client.IsOpen("front/start")) return false;
        if (MatchOf(person) is { } match) return client.Facade is { IsInMatch: true } facade && facade.currentMatchID == match;
        if (client.Facade.IsInMatch) return client.IsOpen("match/result");
        var party = PartyOf(person);
        return client.Facade.CurrentPoolingID == (party?.ID ?? "") && client.IsOpen("front/lobby") == (party != null);
    }

    void Check(Person person, string message)
    {
        // The backend may hear of it a moment later.
        if (endings.Contains(message)) calledOver.Add((person, person.LastMatch));
        else if (!IsTrue(person, message)) untrue.Add($"{person.Name}: {message}");
    }

    /// <summary>What a player may read, and when.</summary>
    bool IsTrue(Person person, string message) => message switch
    {
        "You are no longer in this party." => PartyOf(person) == null,
        "The connection to the game server is lost: this player has connected from somewhere else." => secondWindows.Exists(window => window.Name == person.Name),
        "Please log in again." => person.IsLoggedOut,
        // The answer to a button that he pressed; it may take its time.
        _ when message.StartsWith("The game's backend can't be reached", StringComparison.Ordinal) => person.Cable.SecondsSinceOutage < LongestAnswer,
        _ => false,
    };

    bool Live(Func<bool> condition)
    {
        foreach (var person in people)
        {
            var read = person.Messages.Count;
            person.Frame();
            if (person.Messages.Count > read) Check(person, person.Messages[^1]);
        }
        foreach (var window in secondWindows) window.Frame();
        return condition();
    }
}
