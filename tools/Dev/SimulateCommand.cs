using System.Diagnostics;
using Tidehold.Engine.Content;
using Tidehold.Game;

namespace Tidehold.Dev;

/// <summary><c>simulate</c>: plays one match as fast as it can and prints how it went.</summary>
static class SimulateCommand
{
    /// <summary>
    /// In simulated seconds, as RunUntil takes them.
    /// </summary>
    const double LongestMatch = 3600;

    public static int Run(CommandLine arguments)
    {
        var seed = int.Parse(arguments.Option("seed") ?? "1");
        var teamSize = int.Parse(arguments.Option("team") ?? "5");
        arguments.RefuseRest();
        var time = Stopwatch.StartNew();
        using var simulation = new MatchSimulation(new GameData(ContentFolder.Find()), seed, teamSize, log: static (level, text) =>
        {
            if (level >= LogLevel.Warning) Console.Error.WriteLine(text);
        });
        simulation.RunUntil(() => simulation.Match is { gameTick: > 0 }, LongestMatch);
        // The list is taken once at the start, so a fallen tower is found in it whether or not it
        // is still among the scene's roots.
        var towers = simulation.Match!.Scene.Roots.Select(root => root.Get<Tower>()).OfType<Tower>().ToList();
        simulation.RunUntil(() => towers.Exists(tower => tower.IsDead), LongestMatch);
        var firstTower = simulation.Match.gameTick;
        if (!simulation.RunUntil(() => simulation.Match is { gameState: GameplayManager.GameState.End }, LongestMatch))
        {
            Console.Error.WriteLine("No match was won within an hour.");
            return 1;
        }
        var match = simulation.Match!;
        var score = match.gameInfo!;
        // There are 20 ticks in a second, and the integer division drops the rest: tick 25230
        // gives 1261 seconds, printed as 21:01.
        Console.WriteLine($"length {TimeSpan.FromSeconds(match.gameTick / 20):mm\\:ss}");
        Console.WriteLine($"first-tower {TimeSpan.FromSeconds(firstTower / 20):mm\\:ss}");
        Console.WriteLine($"score {score.blueKill} {score.redKill}");
        Console.WriteLine($"dragons {match.blueHeroes.Sum(hero => hero.dragonKill)} {match.redHeroes.Sum(hero => hero.dragonKill)}");
        Console.WriteLine($"bosses {match.blueHeroes.Sum(hero => hero.bossKill)} {match.redHeroes.Sum(hero => hero.bossKill)}");
        Console.WriteLine($"result {match.winnerFraction}");
        // Simulated seconds by real ones: 1200 played in 10 give 120. The watch was started before
        // the data was loaded, so loading counts too.
        Console.Error.WriteLine($"{simulation.Now / time.Elapsed.TotalSeconds:0} times real time");
        return 0;
    }
}
