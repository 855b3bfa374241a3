/*
 * Follows matches to their end and beyond: scoreboard, result screens, camera, friend requests and
 * the notice to idle players. OnDestroyNexus ends a match at once for the side named, and the
 * tests then step through the screens with Hands. Where the backend matters, SignIn installs a
 * NotedSession in the player's client. It lists the calls it gets and answers a second later, so
 * tests run the match for 1.1 seconds before they expect an answer.
 */
using Tidehold.Engine.Net;
using Tidehold.Engine.Views;
using Tidehold.Engine.Widgets;
using Tidehold.Game.Backend;
using Tidehold.Game.Ui.Match;

namespace Tidehold.Matches.Tests.Panels;

public sealed class ResultTests
{
    [Fact]
    public void The_scoreboard_is_live_also_after_a_return()
    {
        using var match = TestMatch.Start(2, "Axolt", "Yano");
        match.Run(33);
        match.Kill(match.Red, match.Blue);
        var again = match.Return(match.Players[0]);
        match.RunUntil(() => again.Diary.Contains("back"), within: 5);
        var hands = match.HandsOf(again);
        match.Run(1);
        hands.Strike(Key.Tab);
        // The scoreboard stays open during these ten seconds, so the gold compared below must have
        // been kept up to date in it.
        match.Run(10);

        // The first line is skipped. The name and three counts follow, and a death adds one to the
        // second count, a kill to the first. Gold is at index 5.
        Assert.Equal(["Axolt", "0", "1", "0"], hands.Lines("ourPlayersContent")[1..5]);
        Assert.Equal(["Yano", "1", "0", "0"], hands.Lines("opponentPlayersContent")[1..5]);
        Assert.Equal(match.Red.Gold, int.Parse(hands.Lines("opponentPlayersContent")[5]), tolerance: 4f);
        hands.ClickOn("Hero values");
        Assert.Contains($"{match.Red.GetCalculatedStats(StatsType.maxHealth):N0}", hands.Lines("opponentPlayersContent"));
    }

    [Fact]
    public void Who_ends_the_match_dead_wins_in_colour_and_reads_the_results_without_the_server()
    {
        using var match = TestMatch.Start(2, "Axolt", "Yano");
        var (player, hands) = (match.Players[0], match.HandsOf(match.Players[0]));
        match.Run(6);
        match.Kill(match.Red, match.Blue);
        match.Run(1);
        // Settings are left open on purpose, since the end of the match has to close them.
        hands.Strike(Key.Escape);
        match.Do(() => match.Match.OnDestroyNexus(Fraction.Red));
        match.Run(1);
        // He is still dead here, yet the grey of death must be gone for the victory.
        Assert.Equal(0, player.Peer.Find<CameraView>()!.Grey);
        Assert.False(hands.IsOpen("match/settings"));

        // Cut after the end but before the result screen opens, so everything read from here on
        // must already be with the client.
        match.Air.Cut(player.Peer.Network.Transport);
        match.RunUntil(() => hands.IsOpen("match/result"), within: 30);
        match.Run(1);
        Assert.True(hands.Reads("Victory") && hands.Reads("You") && hands.Reads("Took 100% of the hits"));
        Assert.Equal(player.Manager.allPlayerProfile.Values.Single().name, hands.Text("playerName"));
        hands.Strike(Key.Enter);
        Assert.True(hands.IsOpen("match/rank"));
        hands.Strike(Key.Enter);
        // Enter has led from result to rank to scoreboard. Escape must not close that last one,
        // whose rows are read next.
        hands.Strike(Key.Escape);
        Assert.Equal(["Yano", "1", "0", "0"], hands.Lines("opponentPlayersContent")[1..5]);
        hands.ClickOn("Graphs");
        Assert.Contains("100 %", hands.Lines("opponentPlayersContent"));
        Assert.False(hands.IsSeen("addFriendBtn"));

        hands.ClickOn("Main menu");
        match.Run(0.2);
        Assert.False(hands.IsOpen("match/scoreboard"));
        // The line was cut above, but a player who leaves by himself is not to be told of a lost
        // connection.
        Assert.DoesNotContain(player.Diary, line => line.StartsWith("disconnected"));
    }

    [Fact]
    public void The_camera_backs_away_no_farther_at_the_end_of_a_second_match()
    {
        using var match = TestMatch.Start();
        // One camera serves both rounds. If the distance gained at the first end were kept, the
        // second would leave the range of 35 to 45.
        var camera = match.Players[0].Peer.Find<CameraController>()!;
        for (var played = 0; played < 2; played++)
        {
            // Looks for a room whose match has passed 20 ticks, since the second round is played
            // in a match that begins only after Play.
            match.RunUntil(() => match.Manager.gamerooms.Values.FirstOrDefault()?.gameplayManager is { gameTick: > 20 }, within: 30);
            match.Do(() => match.Room.gameplayManager!.OnDestroyNexus(Fraction.Red));
            match.Run(9);
            Assert.InRange(camera.Object.Position.Y, 35, 45);
            match.LeaveResults();
            foreach (var player in match.Players) player.Do(player.Manager.Play);
        }
    }

    [Fact]
    public void Friends_are_asked_once_and_a_failed_request_brings_its_button_back()
    {
        using var match = TestMatch.Start(players: 6);
        var hands = match.HandsOf(match.Players[0]);
        var session = SignIn(match.Players[0]);
        // Each side has three players. With one teammate a friend already, the stranger is the one
        // left to be asked on the result screen.
        session.Friends.Add(match.Players[1].Controller!.ownerUserID!);
        var stranger = match.Players[2].Controller!.ownerUserID;
        match.Do(() => match.Match.OnDestroyNexus(Fraction.Red));
        match.RunUntil(() => hands.IsOpen("match/result"), within: 12);
        match.Run(1);

        session.Fails = true;
        hands.ClickOn("Add friend");
        // The button goes at the click, before the answer. The failure a second later must bring
        // it back, or the second click would find nothing.
        Assert.False(hands.Reads("Add friend"));
        match.Run(1.1);
        session.Fails = false;
        hands.ClickOn("Add friend");
        match.Run(1.1);
        Assert.False(hands.Reads("Add friend"));
        // The stranger appears twice, once for the failed request and once for the repeated one.
        // The friend is not asked.
        Assert.Equal(["online", $"ask {stranger}", $"ask {stranger}"], session.Calls);

        hands.Strike(Key.Enter);
        hands.Strike(Key.Enter);
        var offers = match.Players[0].Peer.Find<BattleStatsAndHeroStatsManager>()!.Records;
        Assert.All(offers, record => Assert.Equal(!record.isOurTeam, record.canAddFriend));
        hands.Click(hands.Widget<Widget>("opponentPlayersContent").Find("addFriendBtn")!);
        // Three opponents could be asked. One click takes away that one offer and leaves two.
        Assert.Equal(2, offers.Count(record => record.canAddFriend));
    }

    [Fact]
    public void An_idle_player_is_told_each_time_and_recorded_once()
    {
        using var match = TestMatch.Start();
        var hands = match.HandsOf(match.Players[0]);
        var session = SignIn(match.Players[0]);
        for (var times = 0; times < 2; times++)
        {
            // The notice is due between 119 and 120.5 seconds without input. The second round
            // shows that a tap starts the count again.
            match.Run(119);
            Assert.False(hands.IsOpen("match/idle"));
            match.Run(1.5);
            Assert.True(hands.IsOpen("match/idle"));
            // A tap shorter than a frame counts too.
            hands.Input.KeyDown(Key.K);
            hands.LetGo(Key.K);
            Assert.False(hands.IsOpen("match/idle"));
        }
        // Two notices, but one report to the backend.
        Assert.Equal(["idle"], session.Calls);
        Assert.True(match.Match.allPlayers[0].isRecordedAFK);
    }

    static NotedSession SignIn(TestPlayer player)
    {
        var session = new NotedSession();
        player.Peer.Install<IMatchSession>(session);
        return session;
    }

    /// <summary>A backend that answers after a second.</summary>
    sealed class NotedSession : IMatchSession
    {
        public List<string> Calls { get; } = [];
        public List<string> Friends { get; } = [];
        public bool Fails { get; set; }
        public bool IsSignedIn => true;
        public bool IsRemoved => false;

        /// <summary>
        /// A null call is answered but not listed, so the lists that tests compare stay free of it.
        /// </summary>
        public IEnumerator<Wait> ListFriendsAndAsked(Action<IEnumerable<string>> found) => Answer(call: null, () => found(Friends));
        /// <summary>
        /// Fails is read when the request is made, not when the answer comes. A test may change it
        /// in between without altering an answer under way.
        /// </summary>
        public IEnumerator<Wait> AskFriendship(string userID, Action<string> failed) => Answer($"ask {userID}", Fails ? () => failed("no") : null);
        public IEnumerator<Wait> ShowOnline() => Answer("online");
        public IEnumerator<Wait> LeaveParty() => Answer("leave party");
        /// <summary>
        /// Ends after its second without calling begun, so no next search is ever announced.
        /// </summary>
        public IEnumerator<Wait> WatchForNextSearch(Action begun) => Answer(call: null);
        public IEnumerator<Wait> RecordAFK() => Answer("idle");

        /// <summary>
        /// As an iterator it does nothing until it is stepped: the call is listed at the first
        /// step, the reply given after the wait.
        /// </summary>
        IEnumerator<Wait> Answer(string? call, Action? reply = null)
        {
            if (call != null) Calls.Add(call);
            yield return Wait.Seconds(1);
            reply?.Invoke();
        }
    }
}
