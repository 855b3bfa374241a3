namespace Tidehold.Engine.Net;

public static class PeerNetwork
{
    extension(Peer peer)
    {
        /// <summary>The peer's part in the network.</summary>
        public Network Network => peer.State<Network>();
    }
}
