using System.Diagnostics;
using Tidehold.Engine.Content;
using Tidehold.Game;
using Tidehold.Server;

namespace Tidehold.Dev.Bench;

/// <summary>
/// How many rooms one core carries. This process is the server, so its processor time includes the UDP library's threads and the
/// garbage collector; the stand-ins play from another process, over loopback.
/// </summary>
static class ServerBench
{
    const int Rooms = 12, Players = 10;
    const ushort Port = 7787;
    const double LongestStart = 90, WarmUpSeconds = 60, MeasuredSeconds = 30;

    /// <summary>A hero of the middle game: about level 10, with three items.</summary>
    const float Gold = 6000, Experience = 15_100;

    public static void Run()
    {
        var settings = new ServerSettings { Port = Port, Rooms = new RoomSettings { Ticketless = true } };
        using var server = new GameServer(new GameData(ContentFolder.Find()), settings, log: new Log("server") { Least = LogLevel.Error });
        if (!server.Start()) throw new InvalidOperationException($"Port {Port} is taken.");
        string[] join = [typeof(StandIn).Assembly.Location, "--server", $"127.0.0.1:{Port}", "--count", $"{Rooms * Players}"];
        using var standIns = Process.Start(new ProcessStartInfo("dotnet", join) { Environment = { [Log.LevelVariable] = "error" } })!;
        try
        {
            Play(server, LongestStart, until: () => Matches(server).Count == Rooms);
            server.Peer.Run(() => Matches(server).ForEach(SkipAhead));
            Play(server, WarmUpSeconds);
            var before = Environment.CpuUsage.TotalTime;
            Play(server, MeasuredSeconds);
            var cores = (Environment.CpuUsage.TotalTime - before).TotalSeconds / MeasuredSeconds;
            BenchCommand.Print("rooms-per-core", Matches(server).Count / cores, "rooms", "0");
        }
        finally
        {
            standIns.Kill();
        }
    }

    static List<GameplayManager> Matches(GameServer server) =>
        [.. server.Manager.gamerooms.Values.Select(static room => room.gameplayManager).OfType<GameplayManager>().Where(static match => match.isCompleteInitialize)];

    static void SkipAhead(GameplayManager match)
    {
        foreach (var hero in match.blueHeroes.Concat(match.redHeroes))
        {
            hero.Earn(Gold, hero);
            hero.GainExp(Experience);
        }
    }

    static void Play(GameServer server, double seconds, Func<bool>? until = null)
    {
        var time = Stopwatch.StartNew();
        for (var due = 0d; due < seconds && until?.Invoke() != true; due += GameServer.FrameSeconds)
        {
            if (due - time.Elapsed.TotalSeconds is > 0 and var wait) Thread.Sleep(TimeSpan.FromSeconds(wait));
            server.Frame();
        }
    }
}
