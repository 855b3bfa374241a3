/*
 * Checks that a peer which fails, floods, lags or keeps silent loses its own connection while the
 * others play on, and that commands are refused when they come from out of sight or carry
 * impossible positions. xUnit builds a new instance for each case, so each starts with a fresh
 * reef, two clients and a crab whose greeting has already been cleared from both copies.
 */
using Tidehold.Engine.Net;

namespace Tidehold.Engine.Tests.Net;

/// <summary>What one client can cost the server and the others.</summary>
public sealed class LimitTests : IDisposable
{
    readonly Reef reef = new(clients: 2);
    readonly Crab crab;

    public LimitTests()
    {
        crab = reef.Spawn();
        reef.Frames(1);
        foreach (var client in reef.Clients) client.Heard(crab);
    }

    Diver First => reef.Clients[0];
    Diver Second => reef.Clients[1];
    NetServer Server => reef.Server.Network.Server!;

    public void Dispose() => reef.Dispose();

    [Fact]
    public void A_send_that_fails_ends_only_its_connection()
    {
        var packets = 0;
        // Counts the server's packets alone, as the left side of the condition is tested first.
        // The first of them fails, and it is the one for the first client.
        reef.Air.Tamper = (from, data) => from == reef.Server.Network.Transport && packets++ == 0 ? throw new IOException() : data;

        reef.Server.Peer.Run(() => crab.RpcGrow(1));
        reef.Frames(2);

        Assert.False(First.Network.IsActive);
        Assert.Equal(["grow 1"], Second.Heard(crab));
    }

    [Fact]
    public void A_client_for_whom_too_much_waits_is_disconnected()
    {
        var connection = reef.Connection(First);
        reef.Server.Peer.Run(() =>
        {
            // Goes one message past the limit, all before a frame runs, so nothing can drain in
            // between.
            for (var bytes = 0; bytes <= NetLimits.LongestBacklog; bytes += 30_000) crab.TargetShow(connection, [new string('x', 30_000)], null, null);
        });
        reef.Frames(2);

        Assert.Equal((false, true), (First.Network.IsActive, Second.Network.IsActive));
    }

    [Fact]
    public void A_command_without_ownership_needs_a_sender_who_sees_the_object()
    {
        reef.Server.Peer.Run(() => reef.Connection(First).Place = null);
        // No frame has run since the first client lost its place, so it still has a copy to call
        // from.
        foreach (var client in reef.Clients) client.Peer.Run(() => client.Copy(crab)!.CmdGreet(client.Peer.Name));
        reef.Frames(2);

        Assert.Equal(["greet client 2"], crab.Heard);
    }

    [Theory]
    [InlineData(500, true)]
    [InlineData(20_000, false)]
    public void Commands_have_a_budget(int perSecond, bool stays)
    {
        for (var frame = 0; frame < 400; frame++)
        {
            First.Peer.Run(() =>
            {
                // 20 frames make a second: 500 gives 25 calls a frame and 20,000 gives 1,000. The
                // copy may be gone once the client is thrown out, hence the null check.
                for (var i = 0; i < perSecond / 20; i++) First.Copy(crab)?.CmdGreet("Ned");
            });
            reef.Frames(1);
        }

        Assert.Equal((stays, true), (First.Network.IsActive, Second.Network.IsActive));
    }

    [Fact]
    public void Connections_that_never_say_who_they_are_time_out()
    {
        for (var i = 0; i < 3; i++) reef.Air.Plug().Connect("", First.Network.Port, First.Network.Calls.Version);
        reef.Frames(1);
        Assert.Equal(5, Server.Connections.Count);

        reef.Frames(2, NetLimits.SecondsToIdentify);

        Assert.Equal(2, Server.Connections.Count);
    }

    [Theory]
    [InlineData(-300, null)]
    [InlineData(2e19f, "a coordinate lies outside the world")]
    [InlineData(-3e38f, "a coordinate lies outside the world")]
    public void Positions_in_commands_lie_within_the_world(float x, string? refusal)
    {
        var (writer, reader) = (new NetWriter(), new NetReader(_ => null) { IsStrict = true });
        writer.Write(new Vector3(x, 0, 0));
        reader.Load(writer.Written.ToArray());

        reader.ReadVector3();

        // A bad value doesn't throw: the read returns, and the reader holds the reason.
        Assert.Equal(refusal, reader.Refusal);
    }
}
