using System.Numerics;
using Tidehold.Engine;
using Tidehold.StandIns;

namespace Tidehold.Matches.Tests.Sweeps;

/// <summary>
/// At random moments of a match of stand-ins the server's time stands still, and a client that stayed is compared with the one
/// that returns to its seat.
/// </summary>
public sealed class ReturnSweep
{
    const int Returns = 30, ServerFrames = 4;

    /// <summary>Both clients run on by their own clocks, which may differ by so many frames.</summary>
    const int Slack = 4;
    const float Extrapolation = 5;

    [Theory]
    [InlineData(1)]
    public void A_returned_client_equals_one_that_stayed(int seed)
    {
        using var swept = new SweptMatch(seed);
        var (match, random) = (swept.Match, new Random(seed));
        var pilots = match.Players.Select(Board).ToArray();

        for (var round = 0; round < Returns; round++)
        {
            for (var frames = random.Next(10, 70) * ServerFrames; frames > 0; frames--) swept.Frame(ServerFrames);
            var seat = round % pilots.Length;
            match.Players[seat].Do(pilots[seat].Remove);
            var facts = new ClientFacts(AtTheEdgeOfSight(match, swept.HeroOf(seat).fraction));
            var stayed = Look(match, match.Players[seat], facts);
            var returned = Look(match, match.Return(match.Players[seat]), facts);

            string[] faults =
            [
                .. stayed.Throughout.Except(returned.Ever).Select(fact => $"lacks: {fact}"),
                .. returned.Throughout.Except(stayed.Ever).Select(fact => $"has too much: {fact}"),
            ];
            Assert.True(faults.Length == 0, $"{swept.HeroOf(seat).entityName}, back at tick {match.Match.gameTick},\n{string.Join("\n", faults)}");
            Assert.InRange(returned.Throughout.Count, 100, int.MaxValue);
            pilots[seat] = Board(match.Players[seat]);
        }

        swept.AssertAllItemsWereWorn();
    }

    static SceneObject Board(TestPlayer player) => player.Peer.Run(() => player.Peer.Scenes.Lasting.Create("Pilot", made => made.Add<Pilot>()));

    /// <summary>A client that stayed extrapolates units which were walking, so it may see these a step earlier or later.</summary>
    static HashSet<uint> AtTheEdgeOfSight(TestMatch match, Fraction viewer)
    {
        var eyes = match.Units.Where(unit => unit.fraction == viewer && !unit.IsDead).Select(unit => unit.Object.Position).ToList();
        return [.. match.Units
            .Where(unit => MathF.Abs(eyes.Min(eye => Vector3.Distance(eye, unit.Object.Position)) - ConstantParameter.VisionDetect) < Extrapolation)
            .Select(unit => unit.netController!.NetId)];
    }

    /// <summary>What a client shows once it has heard all, early and late in a second of its own time.</summary>
    static (HashSet<string> Throughout, HashSet<string> Ever) Look(TestMatch match, TestPlayer player, ClientFacts facts)
    {
        for (var frames = 0; player.Controller == null; frames++)
        {
            Assert.True(frames < 100, $"{player.Peer.Name} doesn't get his hero back.");
            Exchange(1, seconds: 0);
        }
        Exchange(Slack, seconds: 0);
        Exchange(25, seconds: 0.05);
        var early = player.Peer.Run(facts.Collect);
        Exchange(2 * Slack, seconds: 0.05);
        var late = player.Peer.Run(facts.Collect);
        return ([.. early.Intersect(late)], [.. early.Union(late)]);

        void Exchange(int frames, double seconds)
        {
            for (; frames > 0; frames--)
            {
                match.Server.Peer.Frame(0);
                player.Frame(seconds);
            }
        }
    }
}
