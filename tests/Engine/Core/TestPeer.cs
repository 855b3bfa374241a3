namespace Tidehold.Engine.Tests.Core;

/// <summary>A peer for tests. At its end a logged error that the test did not expect fails the test.</summary>
public sealed class TestPeer : IDisposable
{
    readonly List<string> errors = [];

    public TestPeer(string name = "test") => Peer = new Peer(name, log: new Log(name, (level, text) =>
    {
        if (level == LogLevel.Error) errors.Add(text);
    }));

    public Peer Peer { get; }

    public SceneObject Create(string name, Action<SceneObject>? build = null, SceneObject? parent = null) =>
        Peer.Run(() => Peer.Scenes.Active.Create(name, build, parent));

    public void Frames(int count, double seconds = 0.05)
    {
        for (var i = 0; i < count; i++) Peer.Frame(seconds);
    }

    public void ExpectError(string text)
    {
        Assert.Contains(errors, error => error.Contains(text));
        errors.Clear();
    }

    public void Dispose()
    {
        Peer.Dispose();
        Assert.Empty(errors);
    }
}
