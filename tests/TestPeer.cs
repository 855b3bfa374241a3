using Tidehold.Engine.Storage;

namespace Tidehold.Tests;

/// <summary>A peer for tests. At its end a logged error that the test did not expect fails the test.</summary>
public sealed class TestPeer : IDisposable
{
    readonly TestLog log;

    public TestPeer(string name = "test", ISecretStore? secrets = null)
    {
        log = new TestLog(name);
        Peer = new Peer(name, log: log.Log) { Secrets = secrets ?? new MemorySecretStore() };
    }

    public Peer Peer { get; }

    public SceneObject Create(string name, Action<SceneObject>? build = null, SceneObject? parent = null) =>
        Peer.Run(() => Peer.Scenes.Active.Create(name, build, parent));

    public void Frames(int count, double seconds = 0.05)
    {
        for (var i = 0; i < count; i++) Peer.Frame(seconds);
    }

    public void ExpectError(string text) => log.ExpectError(text);

    public void Dispose()
    {
        Peer.Dispose();
        log.AssertQuiet();
    }
}
