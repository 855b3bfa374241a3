/*
 * Plays full rooms on a server in this process and prints how many of them one core could carry,
 * and the traffic per player. Run calls Play three times: until every room has a match, up to the
 * asked minute, and for the measured time. The readings start just before the third call, so the
 * cost of starting up and of the earlier play stays out of the figures.
 */
using System.Diagnostics;
using Tidehold.Engine.Content;
using Tidehold.Engine.Net;
using Tidehold.Game;
using Tidehold.Server;

namespace Tidehold.Dev.Bench;

/// <summary>
/// How many rooms one core carries, and what a player's line does. This process is the server, so its processor time includes the
/// socket's thread, the compiler and the garbage collector; the stand-ins play from another process, over loopback and in real time.
/// </summary>
static class ServerBench
{
    const int Rooms = 12, Players = 10;
    const int IpAndUdpHeader = 28;
    const ushort Port = 7787;
    const double LongestStart = 90, MeasuredSeconds = 60;

    /// <param name="minute">Of the matches, in which they are measured.</param>
    public static void Run(int minute)
    {
        var data = new GameData(ContentFolder.Find());
        var settings = new ServerSettings { Port = Port, Rooms = new RoomSettings { Ticketless = true } };
        var transport = new LiteNetTransport();
        using var server = new GameServer(data, settings, transport, log: new Log("server") { Least = LogLevel.Error });
        if (!server.Start()) throw new InvalidOperationException($"Port {Port} is taken.");
        string[] join = [typeof(StandIn).Assembly.Location, "--server", $"127.0.0.1:{Port}", "--count", $"{Rooms * Players}"];
        using var standIns = Process.Start(new ProcessStartInfo("dotnet", join) { Environment = { [Log.LevelVariable] = "error" } })!;
        try
        {
            // Play doesn't tell whether the condition or the time ended it, so the matches are
            // counted again afterwards.
            Play(server, LongestStart, until: () => Matches(server).Count == Rooms);
            if (Matches(server).Count < Rooms) throw new InvalidOperationException("Not all matches have started.");
            Console.Error.WriteLine($"{Rooms} matches play up to minute {minute}.");
            Play(server, minute * 60);
            // The sums are read from this object only after the measured Play, so it has to go on
            // counting meanwhile.
            var traffic = transport.CountTraffic();
            var before = Environment.CpuUsage.TotalTime;
            Play(server, MeasuredSeconds);
            // 30 s of processor time within the 60 s make 0.5 cores, and 12 matches over 0.5 give
            // 24 rooms per core.
            var cores = (Environment.CpuUsage.TotalTime - before).TotalSeconds / MeasuredSeconds;
            BenchCommand.Print("rooms-per-core", Matches(server).Count / cores, "rooms", "0");
            PrintTraffic("down-kbit", traffic.PacketsSent, traffic.BytesSent);
            PrintTraffic("up-kbit", traffic.PacketsReceived, traffic.BytesReceived);
        }
        finally
        {
            standIns.Kill();
        }
    }

    /// <summary>
    /// 9,000,000 bytes in 100,000 packets grow by 2,800,000 bytes of headers; over 60 s and 120
    /// players that is 13.1 kbit/s.
    /// </summary>
    static void PrintTraffic(string name, long packets, long bytes) =>
        BenchCommand.Print(name, (bytes + packets * IpAndUdpHeader) * 8 / 1000.0 / MeasuredSeconds / (Rooms * Players), "kbit/s", "0.0");

    static List<GameplayManager> Matches(GameServer server) =>
        [.. server.Manager.gamerooms.Values.Select(static room => room.gameplayManager).OfType<GameplayManager>().Where(static match => match.isCompleteInitialize)];

    static void Play(GameServer server, double seconds, Func<bool>? until = null)
    {
        var time = Stopwatch.StartNew();
        // Frames fall due at fixed steps from the start. After a late one the loop doesn't sleep
        // until it has caught up, so a slow frame doesn't lower the number of frames.
        for (var due = 0d; due < seconds && until?.Invoke() != true; due += GameServer.FrameSeconds)
        {
            if (due - time.Elapsed.TotalSeconds is > 0 and var wait) Thread.Sleep(TimeSpan.FromSeconds(wait));
            server.Frame();
        }
    }
}
