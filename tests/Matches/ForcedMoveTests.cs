/*
 * Moves a walking hero on the server by dash, throw, blink, pull or death and compares what the
 * screens show. LaneDuel supplies the match, the lane's direction and the delay. Watch advances
 * the air, the server and the players by hand, one screen frame at a time, and returns the places
 * at which the enemy's replica stood. The tests with several rounds end each by warping the hero
 * back and waiting, so that the next one starts from rest.
 */
using static Tidehold.Game.Simulation.ConstantParameter;

namespace Tidehold.Matches.Tests;

/// <summary>What another player sees, frame by frame, of a walking hero whom something else moves, over a line as most players have it.</summary>
public sealed class ForcedMoveTests : IDisposable
{
    const double ScreenFrame = 1 / 60.0;
    /// <summary>
    /// A server frame for every three screen frames makes 20 a second. 48 frames are 0.8 seconds,
    /// longer than the longest move of 0.3 seconds and the delay together.
    /// </summary>
    const int FramesOfServer = 3, FramesWatched = 48;

    readonly LaneDuel duel = new("Tazia");

    TestMatch Match => duel.Match;
    HeroBase Hero => Match.Blue;

    public void Dispose() => duel.Dispose();

    [Theory]
    [InlineData("dash", 6, 0.25f)]
    [InlineData("lunge", 1, 0.1f)]
    [InlineData("throw", 4, 0.3f)]
    [InlineData("blink", 5, 0)]
    [InlineData("far blink", 9, 0)]
    public void He_is_never_seen_to_jump_back(string move, float length, float seconds)
    {
        Match.Air.LossPercent = 2;
        // Snapshots leave every second frame of the server, so a move can begin at two moments between them.
        for (var moment = 0; moment < 6; moment++)
        {
            duel.Player.Do(() => Input.Current.SetAxis("Vertical", 1));
            // Each step of 0.05 seconds is one server frame, so the six rounds meet both moments
            // three times.
            Match.Run(0.7 + moment * 0.05);
            var (from, to) = (Hero.Object.Position, Hero.Object.Position + duel.Lane * length);
            Match.Do(() =>
            {
                if (move == "throw") Hero.StartStepKnockback(from, to, seconds, stunDuration: 4);
                else if (seconds > 0) Hero.StartStepWarp(from, to, seconds);
                else Hero.Warp(to);
            });
            // Distance along the lane from where the move began; steps to the side drop out.
            var seen = Watch().ConvertAll(place => Vector3.Dot(place - from, duel.Lane));

            var where = string.Join(" ", seen.Select(static way => $"{way:0.0}"));
            Assert.True(seen.Zip(seen.Skip(1)).All(static pair => pair.Second > pair.First - 0.1f), $"back: {where}");
            // Only for blinks: one of length 5 may not be shown between 1 and 4.5, as that would
            // be a glide. Below 1 he may still be walking.
            Assert.True(seconds > 0 || !seen.Exists(way => way > 1 && way < length - 0.5f), $"on the way: {where}");
            // He may walk on after the move, so the upper bound leaves 4 to spare.
            Assert.InRange(seen[^1], length - 0.1f, length + 4);

            duel.Player.Do(() => Input.Current.SetAxis("Vertical", 0));
            Match.Do(() => Hero.Warp(duel.Middle - duel.Lane * 8));
            Match.Run(1.5);
        }
    }

    [Fact]
    public void Who_dies_in_a_pull_lies_at_the_same_place_on_all_screens()
    {
        for (var moment = 1; moment <= 4; moment++)
        {
            var centre = Hero.Object.Position + duel.Lane * 5;
            // Every other time he walks against it.
            duel.Player.Do(() => Input.Current.SetAxis("Vertical", -(moment % 2)));
            // 7 to 10 ticks, so death comes at a different point of the pull in each round.
            for (var tick = 0; tick < 6 + moment; tick++)
            {
                if (tick % 4 == 0) Match.Do(() => Hero.AddUniqueBuff(new GravityDebuff(BuffID_Zezi_SkillUltimateGravityDebuff, Hero, 4, centre, 3, Match.Red)));
                Match.Run(0.05);
            }
            Match.Kill(Match.Red, Hero);
            Match.Run(1);
            Assert.Equal(0, Vector3.Distance(Hero.Object.Position, duel.Player.Hero.Object.Position), 0.05f);
            Assert.Equal(0, Vector3.Distance(Hero.Object.Position, Match.Players[1].Copy(Hero)!.Object.Position), 0.05f);

            duel.Player.Do(() => Input.Current.SetAxis("Vertical", 0));
            Match.RunUntil(() => !Hero.IsDead, TestMatch.LongestDeath);
            Match.Run(0.5);
            // No remainder of the pull may carry him off after he has risen.
            Assert.Equal(0, Vector3.Distance(Hero.Object.Position, Hero.respawnPosition), 0.05f);
            Match.Do(() => Hero.Warp(duel.Middle - duel.Lane * 8));
            Match.Run(1.5);
        }
    }

    [Fact]
    public void Who_rises_at_his_fountain_is_seen_lying_there_on_no_screen()
    {
        duel.Player.Do(() => Input.Current.SetAxis("Vertical", 1));
        Match.Run(0.5);
        Match.Kill(Match.Red, Hero);
        duel.Player.Do(() => Input.Current.SetAxis("Vertical", 0));
        // Less than a second before he rises, so that the 3.2 seconds of watching below include
        // it.
        Match.RunUntil(() => Hero.TicksUntilRespawn is > 0 and < TicksASecond, TestMatch.LongestDeath);
        HeroBase[] replicas = [.. Match.Players.Select(player => player.Copy(Hero)!)];
        var poses = new HashSet<string>();
        for (var watched = 0; watched < 4; watched++)
            Watch(() =>
            {
                foreach (var replica in replicas)
                    if (Vector3.Distance(replica.Object.Position, Hero.respawnPosition) < 1) poses.Add(replica.anim!.Pose);
            });
        // An empty set fails too, so he must have been seen at the fountain at least once.
        Assert.Equal(["idle"], poses);
    }

    /// <summary>Where the enemy's screen shows the hero in each of its frames.</summary>
    List<Vector3> Watch(Action? look = null)
    {
        var watcher = Match.Players[1];
        var replica = watcher.Copy(Hero)!;
        var places = new List<Vector3>();
        for (var frame = 0; frame < FramesWatched; frame++)
        {
            // The order matters: what is due arrives first, then the server may send, then the
            // screens draw, and only then is the place read. 48 divides by 3, so the server's
            // rhythm carries on over repeated calls.
            Match.Air.Advance(ScreenFrame);
            if (frame % FramesOfServer == 0) Match.Server.Frame();
            foreach (var player in Match.Players) player.Frame(ScreenFrame);
            places.Add(replica.Object.Position);
            look?.Invoke();
        }
        return places;
    }
}
