using Tidehold.Engine.Content;
using Tidehold.Game;

namespace Tidehold.Dev.Bench;

/// <summary>What one player's line carries on average through a whole match of five against five.</summary>
static class TrafficBench
{
    const double LongestMatch = 3600;

    /// <summary>Address and length of a UDP packet, then the library's own number of it.</summary>
    const int Header = 28 + 4;

    /// <summary>The receipt that the library sends for each packet.</summary>
    const int Receipt = 28 + 15;

    public static void Run()
    {
        using var simulation = new MatchSimulation(new GameData(ContentFolder.Find()), seed: 1);
        simulation.RunUntil(() => simulation.Match is { isCompleteInitialize: true }, LongestMatch);
        var (start, before) = (simulation.Now, simulation.Traffic);
        simulation.RunUntil(() => simulation.Match is { gameState: GameplayManager.GameState.End }, LongestMatch);
        var (seconds, after) = (simulation.Now - start, simulation.Traffic);

        var down = (Packets: after.Down.Packets - before.Down.Packets, Bytes: after.Down.Bytes - before.Down.Bytes);
        var up = (Packets: after.Up.Packets - before.Up.Packets, Bytes: after.Up.Bytes - before.Up.Bytes);
        Print("down-kbit", down.Bytes + down.Packets * Header + up.Packets * Receipt);
        Print("up-kbit", up.Bytes + up.Packets * Header + down.Packets * Receipt);

        void Print(string name, long bytes) => BenchCommand.Print(name, bytes * 8 / 1000.0 / seconds / simulation.Players.Count, "kbit/s", "0.0");
    }
}
