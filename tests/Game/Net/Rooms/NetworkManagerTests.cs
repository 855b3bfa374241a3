/*
 * Checks the network manager of a single peer and the action queue, ThreadInvoker, that is at hand
 * once the manager is created. No network is started. The peer writes to a TestLog, so an error
 * caught inside a frame can be read afterwards.
 */
using Tidehold.Game.Net;

namespace Tidehold.Game.Tests.Net.Rooms;

public sealed class NetworkManagerTests
{
    readonly TestLog log = new("test");
    readonly Peer peer;

    public NetworkManagerTests() => peer = new Peer("test", log: log.Log);

    [Fact]
    public void A_peer_keeps_its_first_manager()
    {
        var first = TideholdNetworkManager.Create(peer);
        var second = TideholdNetworkManager.Create(peer);

        // Create hands back the second manager although it is removed, so its result is not always
        // the instance in force.
        Assert.True(second.IsRemoved);
        Assert.Same(first, peer.Run(() => TideholdNetworkManager.instance));
    }

    [Fact]
    public void Every_change_of_view_is_announced()
    {
        var manager = TideholdNetworkManager.Create(peer);
        var seen = new List<Fraction>();
        manager.OnViewFractionChanged.Add(seen.Add);

        manager.viewFraction = Fraction.Red;
        // Setting the value it already has must be announced too.
        manager.viewFraction = Fraction.Red;

        Assert.Equal([Fraction.Red, Fraction.Red], seen);
    }

    [Fact]
    public void Queued_actions_run_in_one_frame_with_those_they_queue_and_past_one_that_fails()
    {
        TideholdNetworkManager.Create(peer);
        var done = new List<string>();
        peer.Run(() =>
        {
            var queue = ThreadInvoker.instance;
            // The null must be passed over in silence: the log may hold one error, that of the
            // action that throws.
            queue.EnqueueMiscCommandToQueueAction(null);
            queue.EnqueueMiscCommandToQueueAction(() => throw new InvalidOperationException("broken"));
            queue.EnqueueVisionCommandToQueueAction(() =>
            {
                done.Add("first");
                queue.EnqueueMiscCommandToQueueAction(() => done.Add("second"));
            });
        });

        peer.Frame(0.05);

        Assert.Equal(["first", "second"], done);
        Assert.Contains("broken", Assert.Single(log.Errors));
    }
}
