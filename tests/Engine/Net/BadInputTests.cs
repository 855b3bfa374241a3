/*
 * Feeds damaged data into the network code and checks that the harm stays with whoever it
 * concerns. A Reef joins one server with its clients, and Air.Tamper lets a test change each
 * packet on its way according to its sender. The two long tests damage packets for 250 rounds,
 * switch the tampering off and bring a lost client back before the next round. The others send
 * values that must be dropped, or load broken bytes straight into a NetReader.
 */
using Tidehold.Engine.Net;

namespace Tidehold.Engine.Tests.Net;

public sealed class BadInputTests
{
    readonly Random random = new(7);

    [Fact]
    public void Whatever_a_client_sends_disturbs_only_himself()
    {
        using var reef = new Reef(clients: 2);
        var (honest, liar) = (reef.Clients[0], reef.Clients[1]);
        var crab = reef.Spawn();
        reef.Frames(2);
        // Takes away what was heard so far, so that each round below finds only its own call.
        honest.Heard(crab);
        var thrownOut = 0;

        // The limit has to stay below 256, or the byte would wrap round and the loop would never
        // end.
        for (byte round = 0; round < 250; round++)
        {
            reef.Air.Tamper = (from, data) => from == liar.Network.Transport ? Mutate(data) : data;
            for (var i = 0; i < 8 && liar.Network.IsActive; i++)
            {
                liar.Peer.Run(() => SayEverything(liar, crab));
                reef.Frames(1);
            }
            // Switched off before the client returns, so that joining again is not damaged as
            // well.
            reef.Air.Tamper = null;
            if (!liar.Network.IsActive)
            {
                thrownOut++;
                liar.Peer.Run(liar.Network.StartClient);
                reef.Frames(3);
                // The new connection has no place yet; it is put into the pool again before the
                // next round.
                reef.Server.Peer.Run(() => reef.Connection(liar).Place = reef.Server.Pool);
                reef.Frames(2);
            }

            reef.Server.Peer.Run(() => crab.RpcGrow(round));
            reef.Frames(1);
            // The honest client must hear exactly this one call, whatever the other has sent.
            Assert.Equal([$"grow {round}"], honest.Heard(crab));
        }

        // The lower bound guards the test itself: if hardly anyone were thrown out, the damage
        // would not be reaching the code.
        Assert.InRange(thrownOut, 50, 250);
        Assert.Equal(2, reef.Server.Network.Server!.Connections.Count);
    }

    [Fact]
    public void Whatever_a_server_sends_a_client_ends_up_without_it_at_worst()
    {
        using var reef = new Reef();
        var client = reef.Clients[0];
        var lost = 0;

        for (byte round = 0; round < 250; round++)
        {
            reef.Air.Tamper = (from, data) => from == reef.Server.Network.Transport ? Mutate(data) : data;
            // A fresh crab in each round has spawning, calls, a changed value and removal all pass
            // through the damage.
            var crab = reef.Spawn();
            reef.Server.Peer.Run(() =>
            {
                crab.RpcBefriend(crab.Object);
                crab.RpcWalk(Vector3.One, crab.Object);
                crab.Colour = "red";
            });
            reef.Frames(1);
            reef.Server.Peer.Run(crab.Object.Remove);
            reef.Frames(1);
            reef.Air.Tamper = null;
            // A client that survived needs no repair, so only the lost ones are counted and
            // brought back.
            if (client.Network.IsActive) continue;
            lost++;
            client.Peer.Run(client.Network.StartClient);
            reef.Frames(3);
            reef.Server.Peer.Run(() => reef.Connection(client).Place = reef.Server.Pool);
            reef.Frames(1);
        }

        Assert.InRange(lost, 50, 250);
    }

    [Fact]
    public void A_number_that_is_none_is_dropped()
    {
        using var reef = new Reef();
        var crab = reef.Spawn(owner: reef.Connection(reef.Clients[0]));
        reef.Frames(1);

        reef.Clients[0].Peer.Run(() =>
        {
            reef.Clients[0].Copy(crab)!.CmdPinch(Claw.Left, float.NaN);
            reef.Clients[0].Copy(crab)!.CmdPinch(Claw.Left, float.NegativeInfinity);
            reef.Clients[0].Copy(crab)!.CmdGreet(null!);
            // The one good call comes last, which shows that the dropped ones before it did not
            // break the connection.
            reef.Clients[0].Copy(crab)!.CmdGreet("Ned");
        });
        reef.Frames(2);

        Assert.Equal(["greet Ned"], crab.Heard);
    }

    [Fact]
    public void A_text_too_long_to_send_is_not_sent()
    {
        using var reef = new Reef();
        var crab = reef.Spawn();
        reef.Frames(1);

        reef.Clients[0].Peer.Run(() =>
        {
            reef.Clients[0].Copy(crab)!.CmdGreet(new string('o', 32768));
            reef.Clients[0].Copy(crab)!.CmdGreet(new string('o', 32767));
        });
        reef.Frames(2);

        // Only the second text arrives: 32767 letters and the 6 characters of "greet " make 32773.
        Assert.Equal([32773], crab.Heard.Select(heard => heard.Length));
        reef.Clients[0].Test.ExpectError("too long");
    }

    [Theory]
    [InlineData("reads past the end", new byte[] { 1, 2 })]
    [InlineData("a count beyond the data", new byte[] { 255, 255, 255, 127, 1, 0 })]
    [InlineData("a text that is not UTF-8", new byte[] { 1, 0, 0, 0, 3, 0, 0xC3, 0x28 })]
    [InlineData("a text beyond its limit", new byte[] { 1, 0, 0, 0, 255, 255 })]
    [InlineData("something left over", new byte[] { 0, 0, 0, 0, 9 })]
    public void Broken_data_is_told_from_whole(string what, byte[] data)
    {
        var reader = new NetReader(_ => null);
        reader.Load(data);
        // Broken data must not throw here; the reader keeps the fault, and it is asked for
        // afterwards. With something left over the list itself reads well, so IsWhole must also
        // mind unread bytes.
        reader.ReadStringList();
        Assert.False(reader.IsWhole(), what);
        Assert.NotNull(reader.Fault);
    }

    /// <summary>
    /// Under damage the client may have lost its copy of the crab or its player, so each is used
    /// only if it is there.
    /// </summary>
    static void SayEverything(Diver client, Crab crab)
    {
        client.Copy(crab)?.CmdGreet("Ned");
        var own = client.Network.Client?.Player?.Object.Get<Crab>();
        own?.CmdPinch(Claw.Left, 1.5f);
        own?.CmdCount(3);
    }

    /// <summary>Flips bits, cuts, repeats or appends, mostly a little, as an attacker's tool would.</summary>
    byte[] Mutate(byte[] data)
    {
        // There is nothing to change here, and the bit flips below would index into an empty
        // array.
        if (data.Length == 0) return data;
        // Cases 0 to 3 each come up one time in six and the bit flips two times in six. Case 3
        // passes the data on whole, so that good and bad packets mix.
        switch (random.Next(6))
        {
            // The length drawn is always below the full one, so at least one byte is lost.
            case 0: return data[..random.Next(data.Length)];
            case 1: return [.. data, .. data[random.Next(data.Length)..]];
            case 2:
                random.NextBytes(data.AsSpan(random.Next(data.Length)));
                return data;
            case 3: return data;
            default:
                // One to three flips, each of a single bit; two that hit the same bit cancel out.
                for (var i = random.Next(1, 4); i > 0; i--) data[random.Next(data.Length)] ^= (byte)(1 << random.Next(8));
                return data;
        }
    }
}
