using LiteNetLib;

namespace Tidehold.Services.Tests;

/// <summary>A game server's network library, listening and nothing else.</summary>
public sealed class TestGameServer : IDisposable
{
    readonly NetManager net = new(new EventBasedNetListener());

    public TestGameServer() => Assert.True(net.Start(0));

    public string Address => $"127.0.0.1:{net.LocalPort}";

    public string[] As(string name, int players = 100) =>
        [$"--GameServers:{name}:Address={Address}", $"--GameServers:{name}:Key={TestBackend.ServerKey}", $"--GameServers:{name}:Players={players}"];

    public void Dispose() => net.Stop();
}
