/*
 * Plays one match through MatchRecord and prints its figures, Blue's before Red's. The results go
 * to standard output; complaints and the speed go to standard error. Only a match without a winner
 * makes it fail, so complaints alone still leave the exit code at 0.
 */
using System.Diagnostics;
using Tidehold.Engine.Content;
using Tidehold.Game;
using Tidehold.Game.Ui;

namespace Tidehold.Dev.Survey;

/// <summary><c>simulate</c>: plays one match as fast as it can and prints how it went.</summary>
static class SimulateCommand
{
    public static int Run(CommandLine arguments)
    {
        var seed = arguments.Number("seed", otherwise: 1);
        var teamSize = arguments.Number("team", otherwise: 5);
        var newcomer = Newcomers.Option(arguments);
        arguments.RefuseRest();
        var time = Stopwatch.StartNew();
        var match = new MatchRecord(new GameData(ContentFolder.Find()), new ClientData(ContentFolder.Find()), seed, teamSize, newcomer: newcomer);
        foreach (var line in match.Complaints) Console.Error.WriteLine(line);
        if (match.Winner == null)
        {
            Console.Error.WriteLine("No match was won within an hour.");
            return 1;
        }
        Console.WriteLine($"length {Clock(match.Length)}");
        // If no tower was seen to fall, the match's length stands in for the time.
        Console.WriteLine($"first-tower {Clock(match.FirstTowerMinute ?? match.Length)}");
        Console.WriteLine($"score {BySide(static hero => hero.Kills)}");
        Console.WriteLine($"dragons {BySide(static hero => hero.Dragons)}");
        Console.WriteLine($"bosses {BySide(static hero => hero.Bosses)}");
        Console.WriteLine($"result {match.Winner}");
        // Both are in minutes. The watch also covers loading the data, which is done within the
        // same line as the match.
        Console.Error.WriteLine($"{match.Length / time.Elapsed.TotalMinutes:0} times real time");
        return 0;

        // Groups come in the order in which their first hero appears, and MatchRecord lists Blue's
        // heroes first. Kills of 3 and 4 for Blue and 5 for Red give "7 5".
        string BySide(Func<MatchRecord.HeroLine, int> count) =>
            string.Join(' ', match.Heroes.GroupBy(static hero => hero.Side).Select(side => side.Sum(count)));
    }

    /// <summary>
    /// Takes minutes with a fraction: 21.5 gives 21:30.
    /// </summary>
    static string Clock(double minutes) => $"{TimeSpan.FromMinutes(minutes):mm\\:ss}";
}
