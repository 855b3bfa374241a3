using Tidehold.Engine.Net;

namespace Tidehold.Dev.Match;

/// <summary>A game server on this machine that needs no backend, and stand-ins for the seats that nobody takes.</summary>
static class TicketlessMatch
{
    const int Port = 7777;

    public static string Address => $"127.0.0.1:{Port}";

    /// <summary>Returns once the server listens. It outlives the client, so that a match can be gone back to.</summary>
    public static Task StartServer(string folder) => new LocalProcess("Server", folder).Start(
        static () => UdpProbe.IsAnswered(Address), "--port", $"{Port}", "--ticketless", "5", "--observers", "--idle-minutes", LocalProcess.IdleMinutes);

    /// <summary>The stand-ins leave by themselves when the match is over.</summary>
    public static void Fill(int seats, string folder) =>
        new LocalProcess("StandIns", folder).Launch("--server", Address, "--count", $"{seats}").Dispose();
}
