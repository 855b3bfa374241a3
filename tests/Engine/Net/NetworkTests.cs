/*
 * Plays whole scenes between a server and its clients on a Reef: who hears a call, who may give
 * one, what a newcomer finds, and what becomes of objects when places, owners or connections
 * change. A test acts inside Peer.Run of the peer concerned, lets Frames carry the traffic, and
 * then compares the lines that the crabs heard. Diver.Heard empties the copy's list, so an early
 * call to it also clears away the greetings.
 */
using Tidehold.Engine.Net;

namespace Tidehold.Engine.Tests.Net;

public sealed class NetworkTests
{
    [Fact]
    public void A_call_reaches_those_it_is_for()
    {
        using var reef = new Reef(clients: 2);
        var (first, second) = (reef.Clients[0], reef.Clients[1]);
        var crab = reef.Spawn(owner: reef.Connection(first));
        var hermit = reef.Spawn("hermit");
        reef.Frames(1);
        // The owner learns that the crab is his before the copy starts, so "mine" comes first.
        Assert.Equal(["mine", "here"], first.Heard(crab));
        Assert.Equal(["here"], second.Heard(crab));
        second.Heard(hermit);

        reef.Server.Peer.Run(() =>
        {
            crab.RpcWalk(new Vector3(1, 2, 3), hermit.Object);
            // Without a connection the call goes to the owner, here the first client. The next one
            // names the second client, who owns nothing.
            crab.TargetShow(null, ["cone", "whelk"], hermit, new Shell { Turns = 4 });
            crab.TargetShow(reef.Connection(second), null, null, null);
            hermit.RpcGrow(3);
        });
        first.Peer.Run(() => first.Copy(crab)!.CmdPinch(Claw.Right, 2.5f));
        reef.Frames(2);

        Assert.Equal(["walk <1, 2, 3> hermit", "show cone+whelk hermit 4"], first.Heard(crab));
        Assert.Equal(["walk <1, 2, 3> hermit", "show   "], second.Heard(crab));
        Assert.Equal(["move into shell 3"], second.Heard(hermit));
        Assert.Equal(["pinch Right 2.5"], crab.Heard);
    }

    [Fact]
    public void Copies_that_were_kept_ready_serve_like_new_ones()
    {
        using var reef = new Reef();
        var client = reef.Clients[0];
        var returned = new List<SceneObject>();
        var ready = client.Peer.Run(() =>
        {
            // Made outside the pool scene and hidden, so that the checks below can tell whether
            // spawning moved it and showed it.
            var copy = client.Peer.Scenes.Lasting.Create(Diver.CrabTemplate);
            copy.IsShown = false;
            client.Network.Templates.AddPool(Diver.CrabTemplate, new ReplicaPool(() => copy, returned.Add));
            return copy;
        });

        var crab = reef.Spawn();
        // Set after the spawn but before any frame.
        crab.Object.Position = new Vector3(1, 2, 3);
        reef.Frames(1);
        Assert.Same(ready, client.Copy(crab)!.Object);
        Assert.Equal((true, client.Pool), (ready.IsActive, ready.Scene));
        Assert.Equal(["here"], client.Heard(crab));

        reef.Server.Peer.Run(crab.Object.Remove);
        reef.Frames(1);
        Assert.Equal([ready], returned);
    }

    [Fact]
    public void Only_the_owner_gives_orders()
    {
        using var reef = new Reef(clients: 2);
        var (owner, stranger) = (reef.Clients[0], reef.Clients[1]);
        var crab = reef.Spawn(owner: reef.Connection(owner));
        reef.Frames(1);

        // The owner loses the crab and hasn't heard of it yet.
        reef.Server.Peer.Run(() => crab.Identity.Owner = null);
        // Both copies send both commands before a frame runs, so the old owner still takes the
        // crab for his own. The server judges by its own state: it drops both pinches and accepts
        // the greetings, which need no authority.
        foreach (var client in reef.Clients)
        {
            client.Peer.Run(() =>
            {
                client.Copy(crab)!.CmdPinch(Claw.Left, 1);
                client.Copy(crab)!.CmdGreet(client.Peer.Name);
            });
        }
        reef.Frames(2);

        Assert.Equal(["greet client 1", "greet client 2"], crab.Heard);
        Assert.Equal(["mine", "here", "not mine"], owner.Heard(crab));
        Assert.Equal(["here"], stranger.Heard(crab));
    }

    [Fact]
    public void A_newcomer_finds_everything_as_it_stands()
    {
        using var reef = new Reef();
        var crab = reef.Spawn();
        var hermit = reef.Spawn("hermit");
        reef.Server.Peer.Run(() =>
        {
            // Befriend has no key, so the second call replaces this one for latecomers.
            crab.RpcBefriend(null);
            crab.RpcBefriend(hermit.Object);
            // Walk isn't kept, so the latecomer finds the position but doesn't hear the call.
            crab.RpcWalk(Vector3.One);
            crab.Colour = " red";
            crab.Object.Position = new Vector3(7, 0, 8);
        });
        reef.Frames(2);

        var late = reef.Join();

        Assert.Equal(["here red", "befriend hermit"], late.Heard(crab));
        Assert.Equal(new Vector3(7, 0, 8), late.Copy(crab)!.Object.Position);
        Assert.Equal(" red", reef.Clients[0].Copy(crab)!.Colour);
    }

    [Fact]
    public void Nobody_sees_another_place()
    {
        using var reef = new Reef(clients: 2);
        // Loads the same scene a second time beside the first. The two differ as instances and not
        // by name, so what a client sees depends on which of them is its Place.
        reef.Server.Peer.Run(() => reef.Server.Peer.Scenes.Load(Reef.Pool, replaceOthers: false));
        reef.Frames(1);
        var otherPool = reef.Server.Peer.Scenes.Loaded[1];
        var here = reef.Spawn();
        var there = reef.Spawn(scene: otherPool);
        reef.Frames(1);
        Assert.Null(reef.Clients[0].Copy(there));

        reef.Server.Peer.Run(() => reef.Connection(reef.Clients[0]).Place = otherPool);
        reef.Frames(1);

        Assert.Null(reef.Clients[0].Copy(here));
        Assert.NotNull(reef.Clients[0].Copy(there));
        Assert.NotNull(reef.Clients[1].Copy(here));
        // The player survives the change of place.
        Assert.NotNull(reef.Clients[0].Network.Client!.Player.Live());
    }

    [Fact]
    public void What_comes_while_the_place_is_being_built_waits_for_it()
    {
        using var reef = new Reef();
        var slow = reef.Join(hasPool: false);
        var crab = reef.Spawn();
        // Spawned and removed while the slow client has no scene to put it in. Once the pool is
        // there, the crab must be its one root.
        var brief = reef.Spawn();
        reef.Server.Peer.Run(() => crab.RpcWalk(Vector3.One));
        reef.Server.Peer.Run(brief.Object.Remove);
        reef.Frames(3);
        Assert.Null(slow.Copy(crab));

        slow.Peer.Run(() => slow.Peer.Scenes.Load(Reef.Pool));
        reef.Frames(2);

        Assert.Equal(["here", "walk <1, 1, 1>"], slow.Heard(crab));
        Assert.Single(slow.Pool.Roots);
    }

    [Fact]
    public void A_player_who_leaves_takes_along_what_is_not_taken_from_him()
    {
        using var reef = new Reef(clients: 2);
        var leaving = reef.Connection(reef.Clients[0]);
        var hero = reef.Spawn(owner: leaving);
        var pet = reef.Spawn(owner: leaving);
        reef.Frames(1);
        reef.Server.Network.ClientDisconnecting.Add(connection =>
        {
            Assert.Equal(leaving, connection);
            // Giving up ownership inside the handler saves the hero: it runs before the leaver's
            // objects are removed. The pet, still owned, goes with him.
            hero.Identity.Owner = null;
        });

        reef.Clients[0].Peer.Run(reef.Clients[0].Network.StopClient);
        reef.Frames(2);
        Assert.Empty(reef.Clients[0].Pool.Roots);
        Assert.NotNull(reef.Clients[1].Copy(hero));
        Assert.Null(reef.Clients[1].Copy(pet));

        // He comes back as another client, and is given his hero before he sees it.
        var back = reef.Join(hasPool: false);
        reef.Server.Peer.Run(() => hero.Identity.Owner = reef.Connection(back));
        back.Peer.Run(() => back.Peer.Scenes.Load(Reef.Pool));
        reef.Frames(2);
        Assert.True(back.Copy(hero)!.IsMine);
    }

    [Fact]
    public void A_client_is_known_by_the_pass_it_was_given()
    {
        // Starts without clients, because Arrived has to be in place before the first one
        // connects.
        using var reef = new Reef(clients: 0);
        var shown = new List<string?>();
        reef.Server.Network.Arrived = (connection, pass) =>
        {
            shown.Add(pass);
            // A newcomer shows no pass and is given "shell 7". The client shows it by itself when
            // it connects again.
            reef.Server.Network.Server!.Admit(connection, pass ?? "shell 7");
        };

        var client = reef.Join();
        client.Peer.Run(client.Network.StopClient);
        client.Peer.Run(client.Network.StartClient);
        reef.Frames(3);

        Assert.Equal([null, "shell 7"], shown);
        Assert.NotNull(client.Network.Client!.Player);
    }

    [Fact]
    public void Delay_and_loss_change_no_order()
    {
        using var reef = new Reef();
        var crab = reef.Spawn();
        reef.Frames(1);
        // Forgets the greeting, so that the comparison below sees the forty calls alone.
        reef.Clients[0].Heard(crab);
        (reef.Air.Delay, reef.Air.LossPercent) = (0.08, 30);

        for (byte size = 0; size < 40; size++)
        {
            reef.Server.Peer.Run(() => crab.RpcGrow(size));
            reef.Frames(1);
        }
        // Another second for the last packets to be repeated and to arrive.
        reef.Frames(20);

        Assert.Equal(Enumerable.Range(0, 40).Select(size => $"grow {size}"), reef.Clients[0].Heard(crab));
    }

    [Fact]
    public void A_pulled_cable_is_noticed_on_both_sides()
    {
        using var reef = new Reef(clients: 2);
        var why = "";
        reef.Clients[0].Network.ClientStopped.Add(reason => why = reason);

        reef.Air.Cut(reef.Clients[0].Network.Transport);
        // Three seconds of silence are still borne, and six are not.
        reef.Frames(60);
        Assert.Equal(2, reef.Server.Network.Server!.Connections.Count);
        reef.Frames(60);

        Assert.Single(reef.Server.Network.Server!.Connections);
        Assert.Equal("it went silent", why);
        Assert.False(reef.Clients[0].Network.IsActive);
    }

    [Fact]
    public void A_body_that_fails_throws_nobody_out()
    {
        using var reef = new Reef();
        var crab = reef.Spawn(owner: reef.Connection(reef.Clients[0]));
        reef.Frames(1);

        reef.Clients[0].Peer.Run(() =>
        {
            // The failing command goes first, so the greeting after it shows that the connection
            // and the calls behind it survive.
            reef.Clients[0].Copy(crab)!.CmdTrip();
            reef.Clients[0].Copy(crab)!.CmdGreet("Ned");
        });
        reef.Frames(2);

        Assert.Equal(["greet Ned"], crab.Heard);
        reef.Server.Test.ExpectError("tripped");
    }

    [Fact]
    public void Warm_traffic_allocates_nothing()
    {
        using var reef = new Reef(clients: 2);
        var crab = reef.Spawn(owner: reef.Connection(reef.Clients[0]));
        reef.Frames(1);
        var copy = reef.Clients[0].Copy(crab)!;
        // The delegates are made once, because turning a method into a delegate inside the loop
        // could allocate by itself.
        Action tell = Tell, ask = Ask;
        // Warms up first, so that code is compiled and buffers have grown before anything is
        // measured.
        Play(100);

        Assert.Equal(0, Allocation.Of(() => Play(100)));

        void Play(int frames)
        {
            for (var i = 0; i < frames; i++)
            {
                reef.Server.Peer.Run(tell);
                reef.Clients[0].Peer.Run(ask);
                reef.Frames(1);
            }
        }

        void Tell()
        {
            // Point and Count do no more than add numbers, so their own bodies allocate nothing.
            // Together with CmdCount, the round covers calls to everyone, to the owner and to the
            // server.
            crab.RpcPoint(Vector3.One, crab.Object);
            crab.TargetCount(null, 3);
        }

        void Ask() => copy.CmdCount(4);
    }
}
