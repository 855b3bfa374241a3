/*
 * Bundles a test peer with its network, its templates and its pool scene, so that server and
 * clients are set up alike. The constructor prepares the network but starts nothing: the caller
 * starts a server or a client afterwards. Tests hold the server's crab and use Copy and Heard to
 * look up, by its NetId, what this peer has made of it.
 */
using Tidehold.Engine.Net;

namespace Tidehold.Engine.Tests.Net;

/// <summary>One peer of a <see cref="Reef"/>.</summary>
public sealed class Diver
{
    public static readonly Template CrabTemplate = new("crab", made =>
    {
        made.Add<NetObject>();
        made.Add<Crab>();
    });

    public static readonly Template HermitTemplate = new("hermit", made =>
    {
        made.Add<NetObject>();
        made.Add<HermitCrab>();
    });

    static readonly Template playerTemplate = new("player", made =>
    {
        made.Add(new NetObject { IsPrivate = true });
        made.Add<Crab>();
    });

    public Diver(TestPeer test, ITransport plug, bool hasPool)
    {
        Test = test;
        Peer.Run(() =>
        {
            Network.Transport = plug;
            Network.Calls = RemoteCalls.All;
            Network.PlayerTemplate = playerTemplate;
            // The cast gives the collection expression a type, which foreach can't infer by
            // itself.
            foreach (var template in (Template[])[CrabTemplate, HermitTemplate, playerTemplate]) Network.Templates.Add(template);
            Peer.Scenes.Define(Reef.Pool, _ => { });
            if (hasPool) Peer.Scenes.Load(Reef.Pool);
        });
        Peer.Frame(0);
    }

    public TestPeer Test { get; }
    public Peer Peer => Test.Peer;
    public Network Network => Peer.Network;
    /// <summary>
    /// Throws while no scene is loaded, as with a peer made without the pool.
    /// </summary>
    public Scene Pool => Peer.Scenes.Loaded[0];

    /// <summary>This peer's copy of a component that another holds.</summary>
    public Crab? Copy(Crab original) => Network.Find(original.NetId)?.Get<Crab>();

    /// <summary>What this peer's copy was told, and forgets it.</summary>
    public string[] Heard(Crab original)
    {
        // Throws if this peer has no copy. The lines are copied out first, since Clear empties the
        // very list they come from.
        var heard = Copy(original)!.Heard;
        var lines = heard.ToArray();
        heard.Clear();
        return lines;
    }
}
