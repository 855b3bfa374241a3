using System.Diagnostics;
using Tidehold.Engine.Content;
using Tidehold.Game;

namespace Tidehold.StandIns;

/// <summary>Sends stand-ins to a running server, for one match.</summary>
static class JoinCommand
{
    const double FrameSeconds = 1 / 30.0;

    public static int Run(CommandLine arguments)
    {
        var server = arguments.Option("server") ?? "127.0.0.1:7777";
        var count = int.Parse(arguments.Option("count") ?? "9");
        arguments.RefuseRest();

        var data = new GameData(ContentFolder.Find());
        var players = Enumerable.Range(0, count).Select(i =>
        {
            var player = new StandIn($"stand-in {i + 1}", data, i, Random.Shared.Next());
            player.Connect(server);
            return player;
        }).ToList();

        var time = Stopwatch.StartNew();
        for (var next = 0d; players.Count > 0; next += FrameSeconds)
        {
            foreach (var player in players) player.Frame(FrameSeconds);
            foreach (var done in players.FindAll(player => player.IsDone)) done.Dispose();
            players.RemoveAll(player => player.IsDone);
            var wait = next - time.Elapsed.TotalSeconds;
            if (wait > 0) Thread.Sleep(TimeSpan.FromSeconds(wait));
        }
        return 0;
    }
}
