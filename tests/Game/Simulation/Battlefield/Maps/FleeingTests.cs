/*
 * Walks an agent over the real ground with a held direction key, without path finding, and checks
 * that walls and towers let it slide past instead of stopping it. One test tries many starts
 * around the blue half's towers, the other a few along a crag. Both measure progress as the part
 * of the movement that points the wanted way.
 */
using Tidehold.Engine.Ground;

namespace Tidehold.Game.Tests.Simulation.Maps;

public sealed class FleeingTests(MapOnce once) : IClassFixture<MapOnce>
{
    const float Stride = 0.1f;

    /// <summary>From every place beside every tower, both ways along its lane, with the keys that lead there.</summary>
    [Fact]
    public void Who_holds_a_key_along_the_lane_is_not_held_by_a_pier()
    {
        using var test = new TestPeer();
        var mesh = test.Peer.Scenes.Active.Walkable.Mesh = once.Ground.Mesh;
        var agent = test.Create("hero", made => made.Add<NavAgent>()).Get<NavAgent>()!;
        var stuck = new List<string>();

        foreach (var lane in once.Map.Blue.Lanes)
            foreach (var tower in lane.Towers.Select(tower => tower.At))
            {
                // Picks the leg that the tower lies nearest to: going by way of the tower adds the
                // least to its length, and nothing at all if the tower stands on it.
                var leg = lane.Waypoints.Zip(lane.Waypoints.Skip(1)).MinBy(leg => Vector3.Distance(leg.First, tower) + Vector3.Distance(leg.Second, tower) - Vector3.Distance(leg.First, leg.Second));
                var along = Vector3.Normalize(leg.Second - leg.First);
                foreach (var direction in (Vector3[])[along, -along])
                    for (var aside = -3f; aside <= 3; aside += 0.5f)
                    {
                        // Starts 8 units before the tower and up to 3 to either side, in steps of
                        // half a unit.
                        var start = tower - direction * 8 + Vector3.Cross(Vector3.UnitY, direction) * aside;
                        if (!mesh.Contains(start.OnGround())) continue;
                        // Of eight keys 45 degrees apart, the best is at most 22.5 degrees off the
                        // lane.
                        var keys = Enumerable.Range(0, 8).Select(i => GroundPlane.Direction(i * MathF.Tau / 8).AtHeight(0)).MaxBy(keys => Vector3.Dot(keys, direction));
                        agent.Warp(start);
                        // Unhindered, 17 units at 22.5 degrees off lead about 15.7 along the lane,
                        // so nearly 8 past the tower. Only 2 are asked for.
                        for (var walked = 0f; walked < 17; walked += Stride) agent.Walk(keys, Stride);
                        if (Vector3.Dot(agent.Object.Position - tower, direction) < 2) stuck.Add($"from {start} by {keys} at {agent.Object.Position}");
                    }
            }

        Assert.True(stuck.Count == 0, string.Join('\n', stuck));
    }

    /// <summary>The crag's wall leads past the heal stone straight onto the pier.</summary>
    [Theory, InlineData(67, 73), InlineData(67, 71.5f), InlineData(67, 70)]
    public void Who_flees_along_the_spider_crag_keeps_his_pace(float x, float z)
    {
        const float Way = 18;
        using var test = new TestPeer();
        test.Peer.Scenes.Active.Walkable.Mesh = once.Ground.Mesh;
        var agent = test.Create("hero", made => made.Add<NavAgent>()).Get<NavAgent>()!;
        var (start, home) = (new Vector3(x, 0, z), Vector3.Normalize(new Vector3(-1, 0, -1)));

        agent.Warp(start);
        for (var walked = 0f; walked < Way; walked += Stride) agent.Walk(home, Stride);

        // Sliding may cost a fifth of the way, leaving 14.4 of 18 units. The two strides on top
        // allow for rounding in the loop's sum.
        Assert.InRange(Vector3.Dot(agent.Object.Position - start, home), 0.8f * Way, Way + 2 * Stride);
    }
}
