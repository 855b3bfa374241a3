/*
 * Takes the place of a network for a server without sockets: the first Receive opens the given
 * number of links, and what is sent to them is dropped.
 */
using Tidehold.Engine.Net;

namespace Tidehold.Dev.Bench;

/// <summary>Players who have connected, take everything in and never say a word.</summary>
sealed class SilentTransport(int players) : ITransport
{
    bool haveCome;

    public bool Listen(ushort port, uint version) => true;

    public void Connect(string address, ushort port, uint version) { }

    public void Receive(ILinkListener listener)
    {
        // Receive can be called repeatedly; without the flag, each further call would open as many
        // links again.
        if (haveCome) return;
        haveCome = true;
        for (var i = 0; i < players; i++) listener.Opened(new SilentLink());
    }

    public void Flush() { }
    public void Stop() { }

    sealed class SilentLink : Link
    {
        public override string Host => "bench";
        public override double RoundTrip => 0;
        public override void Send(ReadOnlySpan<byte> data) { }
        public override void Close(string? reason = null) { }
    }
}
