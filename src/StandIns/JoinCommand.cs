using Tidehold.Engine.Content;
using Tidehold.Game;

namespace Tidehold.StandIns;

/// <summary>Sends stand-ins to a running server, for one match.</summary>
static class JoinCommand
{
    public static int Run(CommandLine arguments)
    {
        var server = arguments.Option("server") ?? "127.0.0.1:7777";
        var count = arguments.Number("count", otherwise: 9);
        arguments.RefuseRest();

        var data = new GameData(ContentFolder.Find());
        var players = Enumerable.Range(0, count).Select(i => new StandIn($"stand-in {i + 1}", data, i, Random.Shared.Next())).ToList();
        // Only now: the server keeps few places for those who have connected and say nothing yet.
        foreach (var player in players)
        {
            player.Voting.IsStandIn = userID => players.Exists(other => other.Manager.localPlayer?.userID == userID);
            player.Connect(server);
        }

        RealTime.Run(Frame, () => players.Count == 0);
        return 0;

        void Frame(double seconds)
        {
            foreach (var player in players) player.Frame(seconds);
            foreach (var done in players.FindAll(player => player.IsDone))
            {
                players.Remove(done);
                done.Dispose();
            }
        }
    }
}
