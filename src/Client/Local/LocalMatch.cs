using System.Net.NetworkInformation;

namespace Tidehold.Client;

/// <summary>A game server on this machine, and stand-ins for the seats that nobody takes.</summary>
static class LocalMatch
{
    const int Port = 7777;

    public const string Address = "127.0.0.1:7777";

    /// <summary>Returns once the game server listens. It outlives the client, so that a match can be gone back to.</summary>
    public static Task StartServer(string folder) =>
        new LocalProcess("Server", folder).Start(IsListening, "--port", $"{Port}", "--ticketless", "5");

    /// <summary>Fills a match with stand-ins. They leave by themselves when it is over.</summary>
    public static void Fill(int seats, string folder) =>
        new LocalProcess("StandIns", folder).Launch("join", "--server", Address, "--count", $"{seats}").Dispose();

    static Task<bool> IsListening() => Task.FromResult(
        IPGlobalProperties.GetIPGlobalProperties().GetActiveUdpListeners().Any(static listener => listener.Port == Port));
}
