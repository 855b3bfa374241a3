/*
 * Plays whole matches with two friends and four rivals, and steps in at awkward moments: a player
 * dies, reads on, loads or opens a second window. A test usually calls Meet, then Gather for the
 * friends' party, then Fight or Search. Time passes only while Until, Pass or Settle run frames,
 * so state set between them acts in the next one. Settle at the end also fails on any message that
 * was untrue for its reader.
 */
using Tidehold.Game.Simulation;
using Tidehold.Services;

namespace Tidehold.Menus.Tests.Sweep;

/// <summary>Where one player's way crosses another's, or his own in a second window.</summary>
public sealed class CrossingsTests
{
    const string Selection = "front/hero-selection";

    [Fact]
    public async Task A_friend_who_reads_the_results_is_fetched_into_a_match_that_is_found_at_once()
    {
        await using var all = await FriendsAndRivals.Meet();
        await all.Gather();
        // The leader searches again 0, 1 and 2 seconds after both have reached their screens,
        // while the member still idles at the results and has to be fetched from there.
        for (var rematch = 0; rematch < 3; rematch++)
        {
            await Fight(all);
            // Searching stops before the match is decided, or the leader could be off into a new
            // search before the lobby is seen.
            all.StopSearching();
            all.Member.Idles = "match/result";
            all.Decide(Fraction.Red);
            await all.Until(() => all.Leader.Sees("front/lobby") && all.Member.Sees("match/result"), "the leader is back, the member reads");
            await all.Pass(rematch);
            await all.Search();
            await all.Until(() => all.Friends.All(static friend => friend.Sees(Selection)), "both choose heroes again", within: 20);
        }
    }

    [Fact]
    public async Task Whoever_is_absent_holds_the_others_up_for_seconds_only()
    {
        await using var all = await FriendsAndRivals.Meet();
        await all.Gather();
        await all.CallRivals();
        // He dies only after CallRivals has seen all four waiting, so the match that is found
        // counts on a player who can't answer.
        var absent = all.Rivals[0];
        var folder = absent.Die();
        all.Leader.Searches = true;
        await all.Until(() => all.MatchOf(all.Leader) != null, "a match is found");
        // Without this the friends would search again once the match fails, and the wait for a
        // leader without a match might miss its moment.
        all.StopSearching();

        await all.Until(() => all.MatchOf(all.Leader) == null && all.Friends.All(static friend => friend.Sees("front/lobby")), "the match is given up", within: 15);
        // Settle looks at all six players, so the absent one has to be back before it runs.
        absent.SitDown(folder);
        await all.Settle();

        await all.Search();
        await all.Until(() => all.Friends.All(static friend => friend.Sees(Selection)), "the next match comes together", within: 30);
    }

    [Fact]
    public async Task A_leader_who_never_comes_back_leaves_his_friend_a_lobby_that_can_search()
    {
        await using var all = await FriendsAndRivals.Meet();
        await all.Gather();
        all.Leader.Die();

        // The leader stays away, so the member must get a lobby with a search button of his own.
        await all.Until(() => all.Member.Sees("front/lobby") && all.Member.Client.IsSeen("findMatchBtn"), "the friend leads", within: 90);
        all.Member.Searches = true;
        await all.Until(() => all.Member.Client.IsSeen("findingPanel"), "the friend searches", within: 5);
    }

    [Theory]
    [InlineData(0)]
    [InlineData(15)]
    public async Task Who_loads_his_way_back_when_the_match_is_won_never_reads_of_a_defeat(double hitchSeconds)
    {
        await using var all = await FriendsAndRivals.Meet();
        await all.Gather();
        await Fight(all);
        // EndMatch also calls off searches, so the Fight after Gather finds the leader without a
        // match and starts a second one.
        await all.EndMatch();
        await all.Gather();
        await Fight(all);
        var folder = all.Member.Die();
        await all.Pass(2);
        all.Member.SitDown(folder);
        await all.Until(() => all.Member.Sees("front/match-loading"), "the member loads");

        all.StopSearching();
        // Decide takes the loser, so passing the opponent's side makes the member the winner.
        all.Decide(all.SideOf(all.Member).Opponent());
        all.Game.Frozen = all.Member.Client;
        await all.Pass(hitchSeconds);
        all.Game.Frozen = null;

        var hasLost = false;
        // The condition runs after each round of frames and hasLost stays set, so a defeat shown
        // for a single frame is caught too.
        await all.Until(() =>
        {
            hasLost |= all.Member.Client.Reads("DEFEAT") || all.Member.Client.Reads("Defeat") || all.Member.Client.Reads("Your first rank");
            return all.Member.Sees("front/lobby");
        }, "the member is back in his lobby", within: 60);
        Assert.False(hasLost);
        await all.Settle();
    }

    [Fact]
    public async Task Closing_a_second_window_leaves_the_first_in_its_party_and_online()
    {
        await using var all = await FriendsAndRivals.Meet();
        await all.Gather();
        var second = await all.OpenSecondWindow(all.Member);
        await all.Until(() => second.Sees("front/lobby"), "the second window shows the party too");

        var goodbye = second.Client.Peer.Run(() => second.Client.Facade.Run(second.Client.Facade.Quit()));
        // Die has to wait for the farewell to end, as this test is about a window that closes in
        // good order.
        await all.Until(() => goodbye.HasEnded, "the second window has said goodbye");
        second.Die();

        await all.Settle();
        // Party and presence belong to the user, whom both windows share, so the goodbye of one
        // must not take them from the other. A member without a party gives null here and fails
        // the comparison.
        Assert.Equal(all.PartyOf(all.Leader)!.ID, all.PartyOf(all.Member)?.ID);
        Assert.Equal(TDHUserPresenceType.Online, all.Game.Backend.Get<Presence>().Of(all.Member.UserID)!.presence);
    }

    [Fact]
    public async Task A_second_window_takes_the_seat_and_the_first_leaves_it_there()
    {
        await using var all = await FriendsAndRivals.Meet();
        await all.Gather();
        await Fight(all);
        var second = await all.OpenSecondWindow(all.Member);
        await all.Until(() => second.Client.IsOpen("match/hud") && !second.Client.IsOpen("front/match-loading"), "the second window fights on");

        // Looks once a second for 20 seconds, so two windows that keep taking the seat from each
        // other would be noticed.
        for (var seconds = 0; seconds < 20; seconds++)
        {
            await all.Pass(1);
            Assert.Equal((false, true), (all.Member.Client.Facade.IsInMatch, second.Client.Facade.IsInMatch));
        }
        // The whole list is compared: the first window is told once and reads nothing else.
        Assert.Equal(["The connection to the game server is lost: this player has connected from somewhere else."], all.Member.Messages);
    }

    [Fact]
    public async Task Of_two_windows_one_goes_into_the_match_and_nobody_else_notices()
    {
        await using var all = await FriendsAndRivals.Meet();
        await all.Gather();
        var second = await all.OpenSecondWindow(all.Member);
        await all.Until(() => second.Sees("front/lobby"), "the second window shows the party too");
        await all.Search();
        var match = default(string);
        // Keeps the first match found, so the comparison below fails if that one fell through and
        // another took its place.
        await all.Until(() => (match ??= all.MatchOf(all.Leader)) != null, "a match is found");
        await all.Until(() => all.Leader.Sees("match/hud"), "the fight has begun", within: 60);

        Assert.Equal(match, all.MatchOf(all.Leader));
        for (var seconds = 0; seconds < 10; seconds++)
        {
            await all.Pass(1);
            // Exactly one window is in the match; which of the two is left open.
            Assert.True(all.Member.Client.Facade.IsInMatch != second.Client.Facade.IsInMatch);
        }
    }

    static async Task Fight(FriendsAndRivals all)
    {
        // Searches only if the leader has no match yet. The HUD may already be open behind the
        // loading screen, so the wait asks for both.
        if (all.MatchOf(all.Leader) == null) await all.Search();
        await all.Until(() => all.Friends.All(static friend => friend.Client.IsOpen("match/hud") && !friend.Client.IsOpen("front/match-loading")), "the fight has begun");
    }
}
