using Dapper;
using Tidehold.API;
using Tidehold.Engine.Net;
using Tidehold.Game.Net;
using Tidehold.Game.Simulation;
using Tidehold.Game.Ui.Front;
using Tidehold.Services;
using Tidehold.StandIns;

namespace Tidehold.Menus.Tests;

/// <summary>From the first start into a match and back, by a player's keys and clicks.</summary>
public sealed class WholeRoadTests
{
    const string Selection = "front/hero-selection";

    [Fact]
    public async Task The_gold_button_alone_leads_into_five_against_five_and_back_to_the_party_with_a_new_rank()
    {
        await using var game = await WholeGame.Start();
        var player = await game.Open();
        player.Strike(Key.Enter);
        // Enter alone is pressed on each screen. The selection comes twice: one Enter chooses the
        // hero, the next confirms, and the second wait passes at once if the screen is still open.
        foreach (var screen in (string[])["front/mode", "front/lobby", "front/match-found", Selection, Selection])
        {
            await game.Shows(screen, player);
            player.Strike(Key.Enter);
        }
        await game.Shows("front/match-loading", player);
        await game.Until(() => !player.IsOpen("front/match-loading"));

        Assert.Equal(10, game.Room.Present.Count());
        var seat = SeatOf(player, game);
        // The player clicked no hero, spell or item, so these are what the game filled in for him.
        Assert.Equal(("Tazia", "Heal", 6), (seat.selectedHero, seat.selectedSpell, seat.selectedBuild.Count));

        // Read before the match ends, to show afterwards that the player is back in the same party
        // and not in a new one.
        var party = player.Facade.CurrentPoolingID;
        await Win(game, player);
        await game.Shows("front/lobby", player);
        Assert.Equal($"ID: {party}", player.Text("gameLobbyID"));
        Assert.True(player.Reads("Bronze"));
        Assert.Equal(TDHUserPresenceType.Online, game.Backend.Get<Presence>().Of(player.UserID)!.presence);

        // The same stand-ins come again.
        player.Strike(Key.Enter);
        await game.Shows("front/match-found", player);
    }

    [Fact]
    public async Task A_friend_who_still_reads_the_results_is_fetched_into_the_next_search()
    {
        await using var game = await WholeGame.Start();
        var (leader, friend) = (await game.Open(), await game.Open());
        await game.OpenLobby(leader, TeamMode.Duo);
        await game.Join(friend, leader);
        // The leader alone starts the search, but both have to accept the prompt.
        await ReachSelection(game, [leader], leader, friend);
        foreach (var (player, hero) in new[] { (leader, "Zezi"), (friend, "Orca") })
        {
            player.Click(hero);
            player.Strike(Key.Enter);
        }
        await game.Shows("front/match-loading", leader);
        await game.Until(() => !leader.IsOpen("front/match-loading"));
        // Presses Enter for the leader alone, so the friend is left on his results.
        await Win(game, leader);
        await game.Shows("front/lobby", leader);
        await game.Pass(3);
        Assert.True(friend.IsOpen("match/result"));

        leader.Strike(Key.Enter);

        // The friend has pressed nothing since the match. The leader's search has to take him from
        // the results to the prompt.
        await game.Shows("front/match-found", leader, friend);
    }

    [Theory]
    // A router's, which leads nobody back inside.
    [InlineData("192.0.2.1")]
    // The machine's second: the server must answer from it.
    [InlineData("127.0.0.2")]
    public async Task A_host_gets_a_match_with_his_stand_ins_whatever_address_he_gives_to_others(string host)
    {
        await using var game = await WholeGame.Start(host: host);
        var player = await game.Open();
        await game.OpenLobby(player, TeamMode.Solo);

        await ReachSelection(game, [player], player);

        Assert.Equal(2, game.Room.Present.Count());
    }

    [Fact]
    public async Task A_killed_client_is_back_in_its_hero_selection_and_later_in_its_match()
    {
        await using var game = await WholeGame.Start();
        var (leader, friend) = (await game.Open(), await game.Open());
        await game.OpenLobby(leader, TeamMode.Duo);
        await game.Join(friend, leader);
        await ReachSelection(game, [leader], leader, friend);
        friend.Click("Orca");
        friend.Strike(Key.Enter);
        leader.Click("Zezi");
        leader.Click("spellButton");
        leader.ClickOn("Flicker");
        // Time for the choices to reach the server. It also uses up part of the selection's time,
        // which the reopened client must not get back.
        await game.Pass(10);
        // The leader has clicked a hero but not confirmed it, so what comes back after the restart
        // is an open choice.
        Assert.Contains("choosing", leader.Lines("heroSlotHolder"));

        leader = await game.Reopen(leader);
        await game.Shows(Selection, leader);
        // Superset takes the expected part first: both heroes must be among the lines, and further
        // lines do no harm.
        Assert.Superset(new HashSet<string> { "Orca", "Zezi" }, leader.Lines("heroSlotHolder").ToHashSet());
        // A range, because log-in and start-up take some of the time besides the ten seconds
        // above.
        Assert.InRange(int.Parse(leader.Text("timeCounterText")), 20, 50);
        // The friend has confirmed Orca, so the click is refused and the leader's Zezi must stay
        // as it was.
        leader.Click("Orca");
        Assert.True(leader.Reads("Please choose another hero!"));
        leader.Strike(Key.Enter);
        await game.Until(() => game.Room.gameplayManager is { isCompleteInitialize: true });
        // The reopened client has clicked neither of these. They come from what the server kept of
        // the killed one.
        Assert.Equal(("Zezi", "Flicker"), (SeatOf(leader, game).selectedHero, SeatOf(leader, game).selectedSpell));

        game.RestartCrew();
        // Unlike the first time, the client runs Quit to its end before the window closes. The way
        // back into the match has to be open after that too.
        var goodbye = leader.Peer.Run(() => leader.Facade.Run(leader.Facade.Quit()));
        await game.Until(() => goodbye.HasEnded);
        leader = await game.Reopen(leader);
        await game.Until(() => leader.IsOpen("match/hud") && !leader.IsOpen("front/match-loading") && game.Room.Present.Count() == 6);
        Assert.Equal("Flicker", SeatOf(leader, game).selectedSpell);

        await Win(game, leader);
        await game.Shows("front/lobby", leader);
        await game.Until(() => leader.Reads(friend.Name));
    }

    [Fact]
    public async Task A_client_killed_at_the_prompt_sees_the_time_that_is_really_left()
    {
        await using var game = await WholeGame.Start();
        var player = await game.Open();
        await game.OpenLobby(player, TeamMode.Solo);
        player.Strike(Key.Enter);
        await game.Shows("front/match-found", player);
        // These seconds have to be missing from the count that the reopened client shows.
        await game.Pass(10);

        player = await game.Reopen(player);
        await game.Shows("front/match-found", player);
        await game.Pass(0.5);

        // The number is the second word of the label. The upper limit is there to catch a
        // countdown that starts afresh with the new client, the lower one to leave time to accept.
        Assert.InRange(int.Parse(player.Text("timeLeft").Split(' ')[1]), 1, 19);
        player.Strike(Key.Enter);
        await game.Shows(Selection, player);
    }

    [Fact]
    public async Task A_client_killed_while_it_searches_enters_the_match_that_was_found_meanwhile()
    {
        await using var game = await WholeGame.Start();
        var player = await game.Open();
        await game.OpenLobby(player, TeamMode.Solo);
        player.Strike(Key.Enter);
        await game.Until(() => player.IsSeen("findingPanel"));

        player = await game.Reopen(player, afterSeconds: 10);

        // No key has started a search since the restart: the new client has to learn of the match
        // from the backend.
        await game.Shows("front/match-found", player);
        player.Strike(Key.Enter);
        await game.Shows(Selection, player);
    }

    [Fact]
    public async Task When_time_runs_out_a_taken_hero_is_replaced_and_a_later_build_is_sent()
    {
        await using var game = await WholeGame.Start();
        var (leader, friend) = (await game.Open(), await game.Open());
        await game.OpenLobby(leader, TeamMode.Duo);
        await game.Join(friend, leader);
        await ReachSelection(game, [leader], leader, friend);
        // Both want the same hero, but only the friend confirms. When the time is up, the hero is
        // his and the leader needs another.
        leader.Click("Tazia");
        friend.Click("Tazia");
        friend.Strike(Key.Enter);
        await game.Until(() => friend.Reads("Waiting for the others…"));
        // The build at the moment of confirming, kept to compare it with the one equipped
        // afterwards.
        var first = SeatOf(friend, game).selectedBuild;
        friend.Click("buildButton");
        friend.ClickOn("Equip");

        await game.Shows("front/match-loading", leader, friend);
        Assert.NotEqual(first, SeatOf(friend, game).selectedBuild);
        Assert.Equal(3, game.Room.SideOf(SeatOf(leader, game)).Select(one => one.selectedHero).Distinct().Count());
    }

    [Fact]
    public async Task Who_does_not_accept_or_choose_is_sent_back_and_both_can_search_again()
    {
        await using var game = await WholeGame.Start(hasStandIns: false);
        var (eager, idle) = (await game.Open(), await game.Open());
        await game.OpenLobby(eager, TeamMode.Solo);
        await game.OpenLobby(idle, TeamMode.Solo);
        eager.Strike(Key.Enter);
        idle.Strike(Key.Enter);
        await game.Shows("front/match-found", eager, idle);
        // The idle player lets the prompt run out, which ends the match for both.
        eager.Strike(Key.Enter);
        await game.Acknowledge(eager, "Not everybody accepted");
        await game.Acknowledge(idle, "You did not accept");
        await game.Shows("front/mode", idle);
        // Who did not accept has also lost his party and must choose a mode again, while the other
        // stays in his lobby.
        Assert.Equal("", idle.Facade.CurrentPoolingID);

        idle.ClickOn("Solo");
        await game.Shows("front/lobby", eager, idle);
        await game.Pass(2);
        await ReachSelection(game, [eager, idle], eager, idle);
        // Now the idle player accepts but chooses no hero, so the match is cancelled at the next
        // stage.
        eager.Strike(Key.Enter);
        eager.Strike(Key.Enter);
        await game.Acknowledge(eager, "The match was cancelled.");
        await game.Acknowledge(idle, "NO HERO SELECTED, RETURN TO MAIN MENU.");
        // Not choosing a hero costs nobody his party, unlike not accepting.
        await game.Shows("front/lobby", eager, idle);
        // Some time for a late reply, to show that neither of them is drawn back into the
        // cancelled match.
        await game.Pass(3);
        Assert.False(eager.Facade.IsInMatch || idle.Facade.IsInMatch);
        await ReachSelection(game, [eager, idle], eager, idle);
    }

    [Fact]
    public async Task A_server_that_vanishes_is_tried_again_behind_the_menu_until_its_match_is_over()
    {
        await using var game = await WholeGame.Start();
        var player = await game.Open();
        await game.OpenLobby(player, TeamMode.Solo);
        await ReachSelection(game, [player], player);
        game.StopServer();

        // The outage is told by the facade while the client goes on trying, so neither an overlay
        // nor a message may stand in the player's way.
        await game.Until(() => player.Facade.Outage?.StartsWith("The game server can't be reached") == true);
        Assert.False(player.IsOpen("front/wait") || player.IsOpen("front/message"));
        // This is a new server on the same port, and it knows nothing of the old one's rooms. The
        // client reaches it and learns that its match is over.
        game.StartServer();
        await game.Acknowledge(player, "Your match is over.");
        await game.Shows("front/lobby", player);
        Assert.Null(player.Facade.Outage);
        await ReachSelection(game, [player], player);
    }

    [Fact]
    public async Task An_outage_is_no_longer_told_once_the_server_answers_or_the_player_is_logged_out()
    {
        await using var game = await WholeGame.Start(hasStandIns: false);
        var (player, other) = (await game.Open(), await game.Open());
        foreach (var one in new[] { player, other })
        {
            await game.OpenLobby(one, TeamMode.Solo);
            one.Strike(Key.Enter);
            // Once the overlay is gone too, the search has been taken up and a match can be made
            // from both tickets.
            await game.Until(() => one.IsSeen("findingPanel") && !one.IsOpen("front/wait"));
        }
        // The match is made at once, and the server stops before the clients can get to it, so
        // both run into the outage.
        await game.Backend.FindMatch(player.UserID);
        game.StopServer();
        await game.Until(() => player.Facade.Outage != null && other.Facade.Outage != null);
        game.StartServer();
        await game.Shows("front/match-found", player, other);
        // The prompt came from the new server, so the old trouble must no longer be told.
        Assert.Equal((null, null), (player.Facade.Outage, other.Facade.Outage));

        // Nobody accepts.
        await game.Acknowledge(player, "You did not accept");
        await game.Shows("front/mode", player);
        // As long as the backend holds the old match, it would lead the player back to it instead
        // of letting him search.
        await game.Until(() => game.Backend.MatchOf(player.UserID) == null);
        game.StopServer();
        player.ClickOn("Solo");
        await game.Shows("front/lobby", player);
        player.Strike(Key.Enter);
        // A different text from the one for a lost match: here there is no match yet, only a
        // search without a server.
        await game.Until(() => player.Facade.Outage?.StartsWith("No game server is running") == true);
        // Ends the sessions behind the client's back. The next request is refused, which must
        // clear the outage along with the log-in.
        await game.Backend.Get<Database>().Write(db => Sessions.EndAll(db, player.UserID));
        await game.Acknowledge(player, "Please log in again.");
        Assert.Null(player.Facade.Outage);
    }

    [Fact]
    public async Task A_connection_that_breaks_leads_back_by_itself()
    {
        await using var game = await WholeGame.Start();
        var player = await game.Open();
        await game.OpenLobby(player, TeamMode.Solo);
        await ReachSelection(game, [player], player);
        // The second break shows that a client that has come back once can do so again.
        for (var breaks = 0; breaks < 2; breaks++)
        {
            var server = game.Server!.Peer;
            // Read anew in each round, because the player returns with another connection and the
            // former one is dead.
            var connection = SeatOf(player, game).Owner!;
            server.Run(() => server.Network.Server!.Disconnect(connection));
            // Without this wait the next line could pass on the old screen, before the client has
            // noticed the break.
            await game.Until(() => !player.IsOpen(Selection));
            await game.Shows(Selection, player);
        }
    }

    [Fact]
    public async Task A_stand_in_whose_connection_breaks_comes_back_to_his_hero_and_stays_gentle_with_a_beginner()
    {
        await using var game = await WholeGame.Start();
        var player = await EnterMatch(game);
        var server = game.Server!.Peer;
        for (var breaks = 0; breaks < 2; breaks++)
        {
            var connection = game.Room.Present.Single(seat => seat.userID != player.UserID).Owner!;
            server.Run(() => server.Network.Server!.Disconnect(connection));
            // First the seat must be seen empty. Otherwise the wait for two could pass before the
            // break has taken effect.
            await game.Until(() => game.Room.Present.Count() == 1);

            await game.Until(() => game.Room.Present.Count() == 2);
            await game.Until(() => game.Crew!.Players.Single().Pilot.Habits == Habits.At(strength: 0));
        }
    }

    [Fact]
    public async Task Stand_ins_whose_backend_is_gone_leave_after_their_match()
    {
        await using var game = await WholeGame.Start();
        var player = await EnterMatch(game);
        // From now on it refuses the crew.
        game.Backend.Get<Settings>().GameServers["harbour"].Key = "";

        await game.Pass(20);
        Assert.False(game.Crew!.HasEnded);
        Assert.Equal(2, game.Room.Present.Count());
        // Ends the match by hand. Only now may the crew give up.
        game.Server!.Peer.Run(() => game.Room.gameplayManager!.OnDestroyNexus(Fraction.Red));
        await game.Until(() => game.Crew.HasEnded);
    }

    [Fact]
    public async Task A_stand_in_plays_as_his_opponents_rank_asks_as_soon_as_he_can_look_it_up()
    {
        await using var game = await WholeGame.Start();
        var player = await game.Open();
        // A new player's rank gives strength 0, the same as a rank that can't be looked up.
        // Another rank is needed to tell the two apart.
        await game.Backend.Get<Database>().Write(db => db.Execute("UPDATE players SET mmr = 13 WHERE userID = @UserID", new { player.UserID }));
        await game.OpenLobby(player, TeamMode.Solo);
        await ReachSelection(game, [player], player);
        var opponent = game.Crew!.Players.Single();
        var line = new FaultyLine { Refused = player.UserID };
        opponent.Peer.Run(() => WebService.SendThrough(line));
        player.Strike(Key.Enter);
        player.Strike(Key.Enter);

        await game.Until(() => opponent.Pilot.Habits == Habits.At(strength: 0));
        // From here the look-up succeeds. The pilot has to ask again by himself and change from
        // strength 0 to 0.5 in the middle of the match.
        line.Refused = null;
        await game.Until(() => opponent.Pilot.Habits == Habits.At(strength: 0.5f));
    }

    [Fact]
    public async Task A_connection_that_ends_while_the_selection_loads_leaves_the_player_in_the_menu()
    {
        await using var game = await WholeGame.Start();
        var player = await game.Open();
        await game.OpenLobby(player, TeamMode.Solo);
        player.Strike(Key.Enter);
        await game.Shows("front/match-found", player);
        // Or the backend would lead him back.
        player.Do(() => WebService.SendThrough(new FaultyLine { Refused = "match/ongoing" }));
        // A slow frame gets the call to the selection and the connection's end together.
        player.Manager.road.OnHeroSelection.Add(() => player.Manager.road.OnDisconnected.Invoke(Network.NoAnswer));
        // Accepting brings the call to the selection, and the handler added above reports the
        // connection's end within that same call.
        player.Strike(Key.Enter);

        await game.Until(() => !player.Facade.IsInMatch);
        // A selection that finishes loading late would open in this second, over the menu.
        await game.Pass(1);

        Assert.False(player.IsOpen(Selection));
        await game.Shows("front/menu", player);
    }

    [Fact]
    public async Task A_match_that_the_client_cannot_build_ends_in_a_message()
    {
        await using var game = await WholeGame.Start();
        var player = await game.Open();
        // Replaces the match scene for this client before it is needed. The server builds its own
        // and gets through, as the wait below shows.
        player.Peer.Scenes.Define(SceneNames.Match, static _ => throw new IOException("The map is missing."));
        await game.OpenLobby(player, TeamMode.Solo);
        await ReachSelection(game, [player], player);
        player.Strike(Key.Enter);
        player.Strike(Key.Enter);
        await game.Until(() => game.Room.gameplayManager is { isCompleteInitialize: true });

        // The failed build is logged as an error under this text, which the test has to announce
        // as expected.
        player.ExpectError("Building the scene");
        Assert.False(player.IsOpen("front/match-loading"));
        await game.Acknowledge(player, "The match could not be loaded");
        await game.Shows("front/lobby", player);
    }

    [Fact]
    public async Task The_lobby_follows_the_replies_of_a_server()
    {
        await using var game = await WholeGame.Start();
        var (player, other) = (await game.Open(), await game.Open());
        await game.OpenLobby(player, TeamMode.Duo);
        player.Strike(Key.Enter);
        await game.Shows("front/match-found", player);
        // "nobody" belongs to no user and stands before the other player's ID, so the list must
        // get past an unknown member. The seat exists because the player is already connected for
        // his match.
        var (seat, ids) = (SeatOf(player, game), new List<string> { player.UserID, "nobody", other.UserID });

        game.Server!.Peer.Run(() =>
        {
            seat.TargetJoinLobbyRespond(null, (int)LobbyType.UNRANKED);
            seat.TargetCreateLobbyRespond(null, "42");
            seat.TargetSendFindingMatchPanelSyncOnOff(null, false);
            seat.TargetPlayerProfileInCurrentLobbyRespond(null, ids);
            seat.TargetSendNotFoundLobby(null);
        });

        // The replies go out together and take some frames to arrive. The party list is asked for
        // in the client's peer, where the lobby's instance lives.
        await game.Until(() => player.Peer.Run(static () => BtnControllerLobby.instance!.partyMembers).Contains(other.UserID));
        Assert.Equal(("ID: 42", "!!Lobby Not Found!!", false), (player.Text("gameLobbyID"), player.Text("errorText"), player.IsSeen("findingPanel")));
    }

    [Fact]
    public async Task A_cancel_that_comes_too_late_leads_into_the_match()
    {
        await using var game = await WholeGame.Start(hasStandIns: false);
        var player = await game.Open();
        await game.OpenLobby(player, TeamMode.Solo);
        player.Strike(Key.Enter);
        await game.Until(() => player.IsSeen("findingPanel") && !player.IsOpen("front/wait"));
        // This opponent is a bare guest who asks for a ticket over the web and has no client, so
        // he can't connect later.
        await (await game.Backend.Guest()).Post("/matchmaker/v1/ticket?gameMode=gamemode.rank.1v1");
        // The match is made on the backend while the player's client still shows the search, which
        // is why his cancel comes too late.
        await game.Backend.FindMatch(player.UserID);

        player.Click("cancelFindMatchBtn");
        await game.Until(() => player.Facade.IsInMatch);
        // The opponent never connects.
        await game.Acknowledge(player, "The match did not come together");
        await game.Shows("front/lobby", player);
        // The failed match has to be gone from the backend, or the new search would lead back to
        // it.
        await game.Until(() => game.Backend.MatchOf(player.UserID) == null);
        player.Strike(Key.Enter);
        await game.Until(() => player.IsSeen("findingPanel"));
    }

    [Fact]
    public async Task Stand_ins_come_after_five_seconds_and_withdraw_when_nobody_waits()
    {
        await using var game = await WholeGame.Start();
        game.StopServer();
        var player = await game.Open();
        await game.OpenLobby(player, TeamMode.Duo);
        player.Strike(Key.Enter);
        await game.Pass(4);
        Assert.Empty(game.Crew!.Players);
        await game.Until(() => game.Crew.Players.Any());
        await game.Pass(10);
        Assert.Equal(6, Assert.Single(game.Backend.Get<Matchmaker>().Queues()).players);

        player.Click("cancelFindMatchBtn");
        await game.Until(() => !game.Crew.Players.Any());
        Assert.Empty(game.Backend.Get<Matchmaker>().Queues());
    }

    /// <summary>A new player, who fights a stand-in.</summary>
    static async Task<ShownClient> EnterMatch(WholeGame game)
    {
        var player = await game.Open();
        await game.OpenLobby(player, TeamMode.Solo);
        await ReachSelection(game, [player], player);
        player.Strike(Key.Enter);
        player.Strike(Key.Enter);
        // Waits for ticks and not just for the manager, so the match is already running when a
        // test begins to disturb it.
        await game.Until(() => game.Room.gameplayManager is { gameTick: > 40 });
        return player;
    }

    /// <summary>
    /// Expects the players to be in their lobbies. The leaders start the search, one for each
    /// party, and then all the players accept, leaders included, so they have to be named in both
    /// lists.
    /// </summary>
    static async Task ReachSelection(WholeGame game, ShownClient[] leaders, params ShownClient[] players)
    {
        foreach (var leader in leaders) leader.Strike(Key.Enter);
        await game.Shows("front/match-found", players);
        foreach (var player in players) player.Strike(Key.Enter);
        await game.Shows(Selection, players);
    }

    /// <summary>
    /// Ends the running match in the player's favour by letting the server destroy the other side's
    /// Nexus, then presses on through the results until the client is out of the match.
    /// </summary>
    static async Task Win(WholeGame game, ShownClient player)
    {
        var loser = SeatOf(player, game).currentFraction.Opponent();
        game.Server!.Peer.Run(() => game.Room.gameplayManager!.OnDestroyNexus(loser));
        await game.Until(() => player.IsOpen("match/result"));
        // The state is checked before each Enter, not a number of presses counted: one too many in
        // the lobby would start the next search. The short pass lets a press take effect first.
        while (player.Facade.IsInMatch)
        {
            player.Strike(Key.Enter);
            await game.Pass(0.1);
        }
    }

    /// <summary>
    /// The server's seat for this player, found by user ID and thus the same after a new connection
    /// or a new client. Single fails if he has no seat in the room, so he must have been let into
    /// the match before.
    /// </summary>
    static PlayerTidehold SeatOf(ShownClient player, WholeGame game) => game.Room.allPlayer.Single(seat => seat.userID == player.UserID);
}
