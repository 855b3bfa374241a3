/*
 * Checks that a client's copy of a moving and acting object keeps up with the server's. The
 * constructor gives both sides the same template and spawns a fish at (10, 0, 10). Each test then
 * changes the fish on the server, runs frames and compares it with Copy, which is looked up anew
 * at each use.
 */
using Tidehold.Engine.Net;
using Tidehold.Engine.Timelines;

namespace Tidehold.Engine.Tests.Net;

public sealed class MovementTests : IDisposable
{
    static readonly Template fishTemplate = new("fish", made =>
    {
        made.Add<NetObject>();
        made.Add<NetTransform>();
        made.Add<NetAnimator>();
        made.Add(new ActionPlayer(
            new ActionSet([new ActionState { Name = "bite", Trigger = "bite", Length = 1 }, new ActionState { Name = "swim", Length = 1 }]),
            static _ => throw new InvalidOperationException()));
    });

    readonly Reef reef = new();
    readonly SceneObject fish;

    public MovementTests()
    {
        reef.Clients[0].Network.Templates.Add(fishTemplate);
        reef.Server.Network.Templates.Add(fishTemplate);
        fish = reef.Server.Peer.Run(() => reef.Server.Pool.Create(fishTemplate, new Vector3(10, 0, 10)));
        reef.Server.Peer.Run(() => reef.Server.Network.Server!.Spawn(fish));
        reef.Frames(2);
    }

    public void Dispose() => reef.Dispose();

    SceneObject Copy => reef.Clients[0].Network.Find(fish.Get<NetObject>()!.NetId)!;

    [Fact]
    public void A_copy_follows_without_stops_and_jerks()
    {
        var before = Copy.Position;
        for (var step = 1; step <= 60; step++)
        {
            reef.Server.Peer.Run(() => fish.Position += new Vector3(0.25f, 0, 0));
            reef.Frames(1);
            // The fish moves 0.25 a frame. After 20 frames to get going, each step of the copy
            // must stay within 0.1 of that, so neither a halt nor a leap to catch up passes.
            if (step > 20) Assert.InRange(Copy.Position.X - before.X, 0.15f, 0.35f);
            before = Copy.Position;
        }
        reef.Server.Peer.Run(() => fish.Forward = Vector3.UnitX);
        reef.Frames(10);

        Assert.InRange(Vector3.Distance(fish.Position, Copy.Position), 0, 0.02f);
        Assert.InRange(Turn.YawOf(Copy.Rotation), 89, 91);
    }

    [Fact]
    public void A_jump_is_no_ride()
    {
        reef.Server.Peer.Run(() => fish.Position = new Vector3(-50, 2, 30));
        // The jump is about 63 units long. Three frames later the copy must be exactly there,
        // which a glide at walking pace couldn't manage.
        reef.Frames(3);

        Assert.Equal(new Vector3(-50, 2, 30), Copy.Position);
    }

    [Fact]
    public void A_copy_plays_what_the_server_plays()
    {
        var player = fish.Get<ActionPlayer>()!;
        reef.Server.Peer.Run(() =>
        {
            player.Set("speed", 1.5f);
            player.Fire("bite");
        });
        reef.Frames(3);

        Assert.Equal("bite", Copy.Get<ActionPlayer>()!.State.Name);
        Assert.Equal(1.5f, Copy.Get<ActionPlayer>()!.Get("speed"));

        // Joins without the pool, because Join runs frames of its own: with the pool loaded, the
        // fish would arrive before its template is known. The speed was set before this client
        // came, so it can't have heard the change itself.
        var late = reef.Join(hasPool: false);
        late.Network.Templates.Add(fishTemplate);
        late.Peer.Run(() => late.Peer.Scenes.Load(Reef.Pool));
        reef.Frames(2);
        Assert.Equal(1.5f, late.Network.Find(fish.Get<NetObject>()!.NetId)!.Get<ActionPlayer>()!.Get("speed"));
    }
}
