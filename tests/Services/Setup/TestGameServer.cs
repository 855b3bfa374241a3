using LiteNetLib;

namespace Tidehold.Services.Tests;

/// <summary>A game server's network library, listening and nothing else: enough for the backend, which asks whether anybody is there.</summary>
public sealed class TestGameServer : IDisposable
{
    readonly NetManager net = new(new EventBasedNetListener());

    public TestGameServer(ushort port = 0) => Assert.True(net.Start(port));

    public ushort Port => (ushort)net.LocalPort;
    public string Address => $"127.0.0.1:{Port}";

    public string[] As(string name, int players = 100) =>
        [$"--GameServers:{name}:Address={Address}", $"--GameServers:{name}:Key={TestBackend.ServerKey}", $"--GameServers:{name}:Players={players}"];

    public void Dispose() => net.Stop();
}
