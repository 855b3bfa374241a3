using Tidehold.Engine;
using Tidehold.Engine.Net;
using Tidehold.Game;
using Tidehold.Game.Net;

namespace Tidehold.StandIns;

/// <summary>
/// Takes a player's seat: a client without a window, which connects, accepts, picks a hero and plays it with the commands
/// that every player has.
/// </summary>
public sealed class StandIn : IDisposable
{
    /// <param name="transport">UDP unless everybody plays in one process.</param>
    public StandIn(string name, GameData data, IReadOnlyList<string> heroes, int seed, ITransport? transport = null, Log? log = null)
    {
        Peer = new Peer(name, seed, log);
        Manager = GamePeer.SetUp(Peer, data);
        if (transport != null) Peer.Run(() => Peer.Network.Transport = transport);
        _ = new QuickEntry(Manager, heroes);
        var pilot = new Pilot();
        Peer.Run(() => Peer.Scenes.Lasting.Create("Pilot", made => made.Add(pilot)));
    }

    public Peer Peer { get; }
    public TideholdNetworkManager Manager { get; }

    public void Connect(string address, ushort port) => Peer.Run(() =>
    {
        (Peer.Network.Address, Peer.Network.Port) = (address, port);
        Manager.Play();
    });

    public void Frame(double seconds) => Peer.Frame(seconds);

    public void Dispose() => Peer.Dispose();
}
