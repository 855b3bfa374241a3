/*
 * Checks what a remote call looks like before it leaves: its class, its arguments, its key and the
 * hash of a key. SentCalls records the calls of one peer, so the first test needs neither a server
 * nor a second peer.
 */
using Tidehold.Engine.Net;

namespace Tidehold.Engine.Tests.Net;

public sealed class SentCallsTests
{
    [Fact]
    public void What_is_sent_can_be_read_without_any_connection()
    {
        using var test = new TestPeer();
        using var sent = new SentCalls(test.Peer);
        var crab = test.Create("crab", made => made.Add(new HermitCrab())).Get<HermitCrab>()!;

        test.Peer.Run(() =>
        {
            crab.CmdPinch(Claw.Right, 2.5f);
            crab.RpcGrow(3);
            crab.TargetShow(null, ["cone", "whelk"], crab, new Shell());
        });

        Assert.Equal([Claw.Right, 2.5f], sent.Last("CmdPinch")!.Arguments);
        // Grow is overridden in HermitCrab and counts as its call, while Pinch and Show belong to
        // the class that declares them.
        Assert.Equal(["Crab", "HermitCrab", "Crab"], sent.All.Select(call => call.Class));
        Assert.Empty(crab.Heard);
    }

    [Fact]
    public void Keys_are_the_full_signatures()
    {
        // Further calls may be registered, but these must be among them. The parameter lists keep
        // the two Walks apart.
        Assert.Superset(
            new HashSet<string>
            {
                "System.Void Crab::CmdPinch(Claw,System.Single)",
                "System.Void Crab::CmdTrip()",
                "System.Void Crab::RpcWalk(System.Numerics.Vector3,Tidehold.Engine.SceneObject)",
                "System.Void Crab::RpcWalk(System.Numerics.Vector3)",
                "System.Void Crab::TargetShow(Tidehold.Engine.Net.Connection,System.Collections.Generic.List`1<System.String>,Crab,Shell)",
                "System.Void HermitCrab::RpcGrow(System.Byte)",
            },
            RemoteCalls.All.All.Select(call => call.Key).ToHashSet());
        Assert.Equal(23, RemoteCall.HashOf(""));
        // The hash starts at 23 and takes 31 times itself plus the next character: 23 gives 810
        // after "a", 25,208 after "b" and 781,547 after "c".
        Assert.Equal(781547, RemoteCall.HashOf("abc"));
    }
}
