using System.Net.NetworkInformation;
using Tidehold.Engine.Storage;

namespace Tidehold.Client;

/// <summary>The game's programs on this machine, and stand-ins for the seats that nobody takes.</summary>
static class LocalMatch
{
    const int Port = 7777;

    public const string Address = "127.0.0.1:7777";

    /// <summary>
    /// Returns once the backend answers and the game server listens. Both outlive the client, so that a match can be gone
    /// back to.
    /// </summary>
    public static async Task StartPrograms(ISecretStore secrets, string folder)
    {
        await LocalBackend.Start(secrets, Address, folder);
        var server = new LocalProcess("Server", folder);
        server.Environment["TIDEHOLD_SERVER_KEY"] = LocalBackend.GameServerKey(secrets);
        await server.Start(IsListening, "--port", $"{Port}", "--ticketless", "5", "--idle-minutes", LocalProcess.IdleMinutes, "--backend", LocalBackend.Url);
    }

    /// <summary>Fills a match with stand-ins. They leave by themselves when it is over.</summary>
    public static void Fill(int seats, string folder) =>
        new LocalProcess("StandIns", folder).Launch("--server", Address, "--count", $"{seats}").Dispose();

    static Task<bool> IsListening() => Task.FromResult(
        IPGlobalProperties.GetIPGlobalProperties().GetActiveUdpListeners().Any(static listener => listener.Port == Port));
}
