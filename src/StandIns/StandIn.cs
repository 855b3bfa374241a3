using Tidehold.Engine.Net;
using Tidehold.Engine.Storage;
using Tidehold.Game;
using Tidehold.Game.Ui;

namespace Tidehold.StandIns;

/// <summary>
/// Takes a player's seat: a client without a window, which connects, accepts, picks a hero and plays it with the commands
/// that every player has.
/// </summary>
public sealed class StandIn : IDisposable
{
    /// <param name="wish">The hero that it would like best, by its place in the catalogue; then those after it.</param>
    /// <param name="shown">With it the stand-in has a player's screens and effects; it plays no differently.</param>
    /// <param name="transport">UDP unless everybody plays in one process.</param>
    public StandIn(string name, GameData data, int wish, int seed, ITransport? transport = null, Log? log = null, ISecretStore? secrets = null, ClientData? shown = null)
    {
        Peer = new Peer(name, seed, log) { Secrets = secrets ?? new MemorySecretStore() };
        Manager = shown == null ? GamePeer.SetUp(Peer, data) : ClientPeer.SetUp(Peer, data, shown);
        if (transport != null) Peer.Run(() => Peer.Network.Transport = transport);
        string[] heroes = [.. data.Catalogue.Heroes.Select(static hero => hero.TargetName)];
        wish %= heroes.Length;
        Entry = new QuickEntry(Manager, [.. heroes[wish..], .. heroes[..wish]], pickDelay: 1) { BuildChoice = Peer.Random.Next() };
        Manager.road.OnMatchFound.Add(players =>
            Entry.Spell = Hunting.TakesJungleSpell(players, Manager.localPlayer?.userID) ? BattleSpells.Furiosment : SpellPlay.Choose(seed));
        Peer.Run(() => Peer.Scenes.Lasting.Create("Pilot", made =>
        {
            made.Add(Pilot);
            made.Add(Shopping);
            made.Add(Voting);
        }));
    }

    public Peer Peer { get; }
    public TideholdNetworkManager Manager { get; }
    public QuickEntry Entry { get; }
    public Pilot Pilot { get; } = new();
    public Shopping Shopping { get; } = new();
    public Voting Voting { get; } = new();

    /// <summary>The server is gone, or its match is over.</summary>
    public bool IsDone => Peer.Run(() =>
        !Peer.Network.IsActive || GameplayManager.clientInstance is { gameState: GameplayManager.GameState.End });

    /// <param name="server">As "address:port".</param>
    public void Connect(string server) => Peer.Run(() =>
    {
        Manager.ChangeIpaddress(server);
        Manager.Play();
    });

    public void Frame(double seconds) => Peer.Frame(seconds);

    public void Dispose()
    {
        Peer.Run(Manager.StopClient);
        Peer.Dispose();
    }
}
