/*
 * Checks which kept calls are replayed to a peer that comes later, and how their times have run
 * down by then. Both tests send on the server, let virtual time pass in frames of 0.05 seconds,
 * and read what the latecomer's copy heard.
 */
namespace Tidehold.Engine.Tests.Net;

public sealed class KeptCallTests : IDisposable
{
    readonly Reef reef = new();

    public void Dispose() => reef.Dispose();

    [Fact]
    public void A_late_client_gets_the_latest_call_of_each_key_in_order_with_the_time_that_is_left()
    {
        var crab = reef.Spawn();
        reef.Server.Peer.Run(() =>
        {
            crab.RpcWear("whelk", 0);
            crab.RpcWear("conch", 0);
            crab.RpcShed("whelk");
            crab.RpcShed("conch");
            crab.RpcWear("conch", 10);
            crab.RpcWear("foam", 1);
        });
        reef.Frames(57);

        // The foam lasted 1 second and is gone after 57 frames, or 2.85 seconds. The 10 of the
        // conch have shrunk to between 7.15 and 6.9 during the join, which prints as 7.
        Assert.Equal(["here", "wear whelk 0", "wear conch 0", "shed whelk", "shed conch", "wear conch 7"], reef.Join().Heard(crab));
    }

    [Fact]
    public void What_was_sent_to_an_absent_owner_reaches_the_next_one_and_nobody_else()
    {
        var crab = reef.Spawn();
        reef.Server.Peer.Run(() =>
        {
            crab.TargetRest(null, Claw.Left, 100);
            crab.TargetRest(null, Claw.Right, 10);
            crab.TargetRest(reef.Connection(reef.Clients[0]), Claw.Left, 500);
        });
        reef.Frames(55);
        var late = reef.Join();
        Assert.Equal(["here"], late.Heard(crab));

        reef.Server.Peer.Run(() => crab.Identity.Owner = reef.Connection(late));
        reef.Frames(2);

        // 55 frames and the 5 of the join make 3 seconds, at 10 beats each: 100 becomes 70, and 10
        // stops at 0.
        Assert.Equal(["mine", "rest Left 70", "rest Right 0"], late.Heard(crab));
    }
}
