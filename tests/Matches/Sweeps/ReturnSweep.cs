using Tidehold.Engine.Net;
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

    [Theory]
    [InlineData(3)]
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
            var stayed = Look(match, match.Players[seat]);
            var returned = Look(match, match.Return(match.Players[seat]));

            string[] faults =
            [
                .. stayed.Throughout.Except(returned.Ever).Select(fact => $"lacks: {fact}"),
                .. returned.Throughout.Except(stayed.Ever).Select(fact => $"has too much: {fact}"),
            ];
            Assert.True(faults.Length == 0, $"{swept.HeroOf(seat).entityName}, back at tick {match.Match.gameTick},\n{string.Join("\n", faults)}");
            Assert.InRange(returned.Throughout.Count, 100, int.MaxValue);
            // The client that was looked at has run ahead of the server's time, so a fresh one plays on.
            Enter(match, match.Return(match.Players[seat]));
            pilots[seat] = Board(match.Players[seat]);
        }

        swept.AssertNobodyWasSuspected();
        swept.AssertAllItemsWereWorn();
    }

    static SceneObject Board(TestPlayer player) => player.Peer.Run(() => player.Peer.Scenes.Lasting.Create("Pilot", made => made.Add<Pilot>()));

    /// <summary>A client would extrapolate the units that were walking, and see and target others for it.</summary>
    static void PinUnits(TestMatch match, TestPlayer player)
    {
        foreach (var unit in match.Units)
        {
            var replica = player.Copy(unit)!;
            player.Do(() =>
            {
                replica.agent?.ResetPath();
                replica.Object.Get<NetTransform>()?.Enabled = false;
                replica.Object.Position = unit.Object.Position;
            });
        }
    }

    /// <summary>What a client shows once it has heard all, early and late in a second of its own time.</summary>
    static (HashSet<string> Throughout, HashSet<string> Ever) Look(TestMatch match, TestPlayer player)
    {
        Enter(match, player);
        PinUnits(match, player);
        Exchange(match, player, frames: 30, seconds: 0.05);
        // A dash or a pull that was under way has run to its end meanwhile.
        PinUnits(match, player);
        Exchange(match, player, Slack, seconds: 0.05);
        var early = player.Peer.Run(ClientFacts.Collect);
        Exchange(match, player, 2 * Slack, seconds: 0.05);
        var late = player.Peer.Run(ClientFacts.Collect);
        return ([.. early.Intersect(late)], [.. early.Union(late)]);
    }

    static void Enter(TestMatch match, TestPlayer player)
    {
        for (var frames = 0; player.Controller == null; frames++)
        {
            Assert.True(frames < 100, $"{player.Peer.Name} doesn't get his hero back.");
            Exchange(match, player, frames: 1, seconds: 0);
        }
        Exchange(match, player, Slack, seconds: 0);
    }

    /// <summary>Messages come and go while the server's clock stands.</summary>
    static void Exchange(TestMatch match, TestPlayer player, int frames, double seconds)
    {
        for (; frames > 0; frames--)
        {
            match.Server.Peer.Frame(0);
            player.Frame(seconds);
        }
    }
}
