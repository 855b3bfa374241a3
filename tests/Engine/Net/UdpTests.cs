/*
 * Runs the network over real UDP sockets on the loopback address, through LiteNetTransport. Unlike
 * on a Reef, time is real here: Until runs short frames of server and client until a condition
 * holds, and tests that use a bare transport wait with Patience instead. The constructor starts
 * neither side, so each test decides who takes the port and when. The field lost holds the reason
 * why the client last stopped, or stays empty.
 */
using System.Net;
using System.Net.Sockets;
using System.Runtime.CompilerServices;
using LiteNetLib;
using Tidehold.Engine.Net;

namespace Tidehold.Engine.Tests.Net;

public sealed class UdpTests : IDisposable
{
    readonly ushort port = FreePort.Find();
    readonly Diver server;
    readonly Diver client;
    string lost = "";

    public UdpTests()
    {
        server = new Diver(new TestPeer("server"), new LiteNetTransport(), hasPool: true);
        client = new Diver(new TestPeer("client"), new LiteNetTransport(), hasPool: true);
        server.Network.Port = client.Network.Port = port;
        client.Network.ClientStopped.Add(why => lost = why);
    }

    public void Dispose()
    {
        client.Peer.Run(client.Network.StopClient);
        server.Peer.Run(server.Network.StopServer);
        client.Test.Dispose();
        server.Test.Dispose();
    }

    [Fact]
    public async Task A_client_plays_over_UDP()
    {
        Assert.True(server.Peer.Run(server.Network.StartServer));
        client.Peer.Run(client.Network.StartClient);
        // Having a player means that the server has admitted the client. An open link alone isn't
        // enough to play.
        await Until(() => client.Network.Client?.Player != null);
        // The player template contains a crab, so there is no need to spawn one.
        var player = server.Network.Server!.Connections[0].Player!.Object.Get<Crab>()!;
        client.Heard(player);

        // More than fits into one datagram.
        client.Peer.Run(() => client.Copy(player)!.CmdGreet(new string('o', 20000)));
        // And a frame of more than the transport takes at once.
        for (var i = 0; i < 10; i++) server.Peer.Run(() => player.TargetShow(null, [new string('x', 24000), new string('x', 24000)], null, null));
        // Waits for both directions: the greeting on the server and ten shows on the client.
        await Until(() => player.Heard.Count > 0 && client.Copy(player)!.Heard.Count == 10);

        server.Peer.Run(server.Network.StopServer);
        await Until(() => lost != "");
        Assert.Equal("it was stopped", lost);
    }

    [Fact]
    public async Task A_client_that_is_accepted_and_then_unknown_connects_again()
    {
        var listener = new EventBasedLiteNetListener();
        // Stands in for a server that takes anyone in and knows nothing of the game.
        listener.ConnectionRequestEvent += request => request.Accept();
        var forgetful = new LiteNetManager(listener) { IPv6Enabled = false };
        Assert.True(forgetful.Start(IPAddress.Loopback, IPAddress.IPv6Any, port));
        client.Peer.Run(client.Network.StartClient);
        await Until(() =>
        {
            forgetful.PollEvents();
            return client.Network.Client!.Server != null;
        });

        // Leaves without a word. With a farewell the client would learn that the link is over, but
        // here it has to find out from the real server, which can take the port once this one has
        // let go.
        forgetful.Stop(sendDisconnectMessages: false);
        Assert.True(server.Peer.Run(server.Network.StartServer));

        await Until(() => client.Network.Client?.Player != null || lost != "");
        // The client must reach its player without having reported a stop in between.
        Assert.Equal("", lost);
    }

    [Fact]
    public async Task A_client_can_connect_again_from_within_its_disconnection()
    {
        Assert.True(server.Peer.Run(server.Network.StartServer));
        client.Peer.Run(client.Network.StartClient);
        client.Network.ClientStopped.Add(why =>
        {
            // Answers to this one reason, so that the StopClient in Dispose doesn't start the
            // client again.
            if (why == "again") client.Network.StartClient();
        });

        for (var round = 0; round < 10; round++)
        {
            await Until(() => client.Network.Client?.Player != null);
            var old = client.Network.Client;
            server.Peer.Run(() => server.Network.Server!.Disconnect(Assert.Single(server.Network.Server.Connections), "again"));
            // A different Client object shows that the handler has started a new attempt. Waiting
            // for a player alone could still find the old one.
            await Until(() => client.Network.Client != old);
        }

        await Until(() => client.Network.Client?.Player != null);
        Assert.Single(server.Network.Server!.Connections);
    }

    [Fact]
    public async Task A_name_that_is_found_late_is_dialled_for_the_next_try()
    {
        var lookUps = new List<TaskCompletionSource<IPAddress[]>>();
        client.Network.Transport = new LiteNetTransport
        {
            LookUp = _ =>
            {
                // Each look-up stays open until the test settles it, so the test decides whether
                // the name is found before, between or after the tries.
                lookUps.Add(new TaskCompletionSource<IPAddress[]>());
                return lookUps[^1].Task;
            },
        };
        client.Network.Address = "harbour";
        Assert.True(server.Peer.Run(server.Network.StartServer));

        for (var tries = 0; tries < 2; tries++)
        {
            client.Peer.Run(client.Network.StopClient);
            client.Peer.Run(client.Network.StartClient);
        }
        // Two tries have shared one look-up, otherwise Single would throw. Its result must serve
        // the second try, although the first one asked for it.
        lookUps.Single().SetResult([IPAddress.IPv6Loopback, IPAddress.Loopback]);
        await Until(() => client.Network.Client?.Player != null);

        client.Peer.Run(client.Network.StopClient);
        client.Peer.Run(client.Network.StartClient);
        // This start has asked anew, so the address found before wasn't kept. The index relies on
        // StartClient calling LookUp before it returns.
        lookUps[1].SetException(new SocketException((int)SocketError.HostNotFound));
        // StopClient has just set lost to Network.Left, so any other value comes from the failed
        // look-up.
        await Until(() => lost != Network.Left);
        Assert.Equal("harbour can't be found (HostNotFound)", lost);

        // Found between two tries, it belongs to the second.
        client.Peer.Run(client.Network.StartClient);
        client.Peer.Run(client.Network.StopClient);
        // Arrives while the client is stopped. The next start takes it up without asking again,
        // which is why the count below ends at 3.
        lookUps[2].SetResult([IPAddress.Loopback]);
        client.Peer.Run(client.Network.StartClient);
        await Until(() => client.Network.Client?.Player != null || lost != Network.Left);
        Assert.Equal((Network.Left, 3), (lost, lookUps.Count));
    }

    [Fact]
    public void A_second_server_on_the_port_is_refused()
    {
        Assert.True(server.Peer.Run(server.Network.StartServer));
        // The client's peer serves as the second server here. It gets false instead of an
        // exception, and the error names the port.
        Assert.False(client.Peer.Run(client.Network.StartServer));
        client.Test.ExpectError($"Port {port} is taken");
    }

    [Fact]
    public async Task A_crowd_from_one_address_gets_in_while_another_floods_the_server_with_requests()
    {
        // Has to come before the server starts, because the recorder needs the same port.
        var request = RequestToConnect();
        Assert.True(server.Peer.Run(server.Network.StartServer));
        // Ten more than one address may have waiting unidentified, so the guests can't all be let
        // in at once and some must get in later.
        var crowd = Enumerable.Range(0, NetLimits.MostUnidentifiedOfOneHost + 10).Select(static i => new TestPeer($"guest {i}")).ToList();
        var guests = crowd.ConvertAll(static guest => new Diver(guest, new LiteNetTransport(), hasPool: true));
        foreach (var guest in guests)
        {
            guest.Network.Port = port;
            guest.Peer.Run(guest.Network.StartClient);
        }

        await Until(() =>
        {
            for (var i = 0; i < 20; i++)
            {
                // A new socket each time means a new source port, so each datagram looks like
                // another client. The address differs from that of the guests, so the flood uses
                // up the share of another host.
                using var stranger = new UdpClient(new IPEndPoint(IPAddress.Parse("127.0.0.2"), port: 0));
                stranger.Send(request, new IPEndPoint(IPAddress.Loopback, port));
            }
            foreach (var guest in guests) guest.Peer.Frame(0.001);
            return guests.TrueForAll(static guest => guest.Network.Client!.Player != null);
        });

        // The upper bound leaves room for requests of the stranger that were accepted and haven't
        // timed out yet.
        Assert.InRange(server.Network.Server!.Connections.Count, guests.Count, guests.Count + NetLimits.MostUnidentifiedOfOneHost);
        foreach (var guest in guests) guest.Peer.Run(guest.Network.StopClient);
        foreach (var guest in crowd) guest.Dispose();
    }

    [Fact]
    public async Task While_the_game_stalls_neither_empty_messages_nor_new_links_fill_the_memory()
    {
        // Nobody calls Receive until the end, which is how a stalled game looks to the transport.
        var transport = new LiteNetTransport();
        Assert.True(transport.Listen(port, version: 1));
        var stranger = new LiteNetManager(new EventBasedLiteNetListener()) { IPv6Enabled = false };
        stranger.Start();

        for (var i = 0; i < NetLimits.MostUnidentified + 10; i++)
        {
            var link = stranger.Connect(new IPEndPoint(IPAddress.Loopback, port), BitConverter.GetBytes(1u));
            // The first link has to open, as the messages go over it. Later ones may be refused
            // once the limit is reached, so they get a tenth of a second and no more.
            if (i == 0) await Patience.Until(() => link.ConnectionState == ConnectionState.Connected);
            else SpinWait.SpinUntil(() => link.ConnectionState == ConnectionState.Connected, millisecondsTimeout: 100);
            if (i == 0) for (var sent = 0; sent < NetLimits.BudgetBurst; sent++) link.Send([], DeliveryMethod.Unreliable);
            link.Disconnect();
        }
        stranger.Stop();
        var held = new EventCount();
        transport.Receive(held);
        transport.Stop();

        Assert.InRange(held.Opened, 1, NetLimits.MostUnidentified);
        // Messages without content must still cost at least MessageCost each, otherwise the whole
        // burst would be held. The lower bounds show that something did get through.
        Assert.InRange(held.Received, 1, NetLimits.BudgetBurst / NetLimits.MessageCost);
    }

    [Fact]
    public async Task A_long_message_waits_until_its_sender_is_admitted()
    {
        var transport = new LiteNetTransport();
        Assert.True(transport.Listen(port, version: 1));
        var stranger = new LiteNetManager(new EventBasedLiteNetListener()) { IPv6Enabled = false };
        stranger.Start();
        var link = stranger.Connect(new IPEndPoint(IPAddress.Loopback, port), BitConverter.GetBytes(1u));
        await Patience.Until(() => link.ConnectionState == ConnectionState.Connected);
        var events = new EventCount();

        link.Send(new byte[20_000], DeliveryMethod.ReliableUnordered);
        // Fifty small messages give the long one ample time to arrive, if it were let through.
        await Patience.Until(() => events.Received >= 50, Exchange);
        Assert.Equal(1, events.Longest);

        events.Last!.Admit();
        await Patience.Until(() => events.Longest > 1, Exchange);
        // It comes whole and wasn't dropped, although it was sent before the admission.
        Assert.Equal(20_000, events.Longest);
        stranger.Stop();
        transport.Stop();

        // Sends a byte and collects what has come, so Received keeps growing while Patience waits.
        void Exchange()
        {
            link.Send([1], DeliveryMethod.Unreliable);
            transport.Receive(events);
        }
    }

    [Fact]
    public async Task A_busy_server_counts_as_up_though_it_answers_late()
    {
        using var busy = new UdpClient(new IPEndPoint(IPAddress.Loopback, port));
        var isAnswered = UdpProbe.IsAnswered($"127.0.0.1:{port}");

        var first = await busy.ReceiveAsync(TestContext.Current.CancellationToken);
        // Lets the first datagram go unanswered until the probe has sent a second. Echoing the
        // first must still count as an answer.
        await busy.ReceiveAsync(TestContext.Current.CancellationToken);
        await busy.SendAsync(first.Buffer, first.RemoteEndPoint, TestContext.Current.CancellationToken);

        Assert.True(await isAnswered);
    }

    [Fact]
    public async Task Another_version_is_refused()
    {
        server.Peer.Run(server.Network.StartServer);
        // An empty registry has another version than the server's full one, and the version is
        // what the two sides compare on connecting.
        client.Network.Calls = new CallRegistry();
        client.Peer.Run(client.Network.StartClient);
        await Until(() => lost != "");
        Assert.Equal("it runs another version of the game", lost);
    }

    /// <summary>The datagram with which a client of this game asks to connect.</summary>
    byte[] RequestToConnect()
    {
        using var recorder = new UdpClient(new IPEndPoint(IPAddress.Loopback, port));
        client.Peer.Run(client.Network.StartClient);
        IPEndPoint? sender = null;
        // Blocks without running any frames, so the request has to go out on the transport's own
        // thread. The socket closes on return and frees the port for the server.
        var request = recorder.Receive(ref sender);
        client.Peer.Run(client.Network.StopClient);
        return request;
    }

    /// <summary>
    /// The goal is the source text of the condition, filled in by the compiler, so a wait can be
    /// told by what it waited for.
    /// </summary>
    Task Until(Func<bool> condition, [CallerArgumentExpression(nameof(condition))] string goal = "") => Patience.Until(condition, () =>
    {
        server.Peer.Frame(0.001);
        client.Peer.Frame(0.001);
    }, goal);

    sealed class EventCount : ILinkListener
    {
        public Link? Last { get; private set; }
        public int Opened { get; private set; }
        public int Received { get; private set; }
        public int Longest { get; private set; }
        void ILinkListener.Opened(Link link) => (Last, Opened) = (link, Opened + 1);
        /// <summary>
        /// Longest tells a long message from the single bytes sent around it, which a count alone
        /// couldn't.
        /// </summary>
        void ILinkListener.Received(Link link, ArraySegment<byte> data) => (Received, Longest) = (Received + 1, Math.Max(Longest, data.Count));
        void ILinkListener.Closed(Link? link, string reason) { }
    }
}
