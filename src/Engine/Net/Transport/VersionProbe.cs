namespace Tidehold.Engine.Net;

/// <summary>Tells whether a game server turns a client away because their remote calls differ.</summary>
public static class VersionProbe
{
    /// <summary>A busy server may need seconds. The transport itself gives up after ten.</summary>
    const int Tries = 240;

    static readonly TimeSpan pause = TimeSpan.FromMilliseconds(50);

    /// <returns>False also if it doesn't answer.</returns>
    public static async Task<bool> IsRefused(string address, ushort port, uint version)
    {
        var answer = new Answer();
        var transport = new LiteNetTransport();
        transport.Connect(address, port, version);
        for (var i = 0; i < Tries && !answer.HasCome; i++)
        {
            await Task.Delay(pause);
            transport.Receive(answer);
        }
        transport.Stop();
        return answer.Refusal == Network.OtherVersion;
    }

    sealed class Answer : ILinkListener
    {
        public bool HasCome { get; private set; }
        public string? Refusal { get; private set; }

        public void Opened(Link link) => HasCome = true;
        public void Received(Link link, ArraySegment<byte> data) { }
        public void Closed(Link? link, string reason) => (HasCome, Refusal) = (true, reason);
    }
}
