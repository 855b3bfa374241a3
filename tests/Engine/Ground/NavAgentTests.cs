/*
 * Checks agents that walk, are pushed, warp and crowd each other on the Courtyard's mesh. The
 * constructor puts a mesh built for a radius of 0.5 into the active scene, and Put sets agents
 * down on it. Tests then steer an agent by its destination, by its velocity or by direct moves,
 * mostly run frames of 0.05 seconds, and look at where it ended up. A separate PathFinder on the
 * same mesh gives the lengths that walks are measured against.
 */
using Tidehold.Engine.Ground;

namespace Tidehold.Engine.Tests.Ground;

public sealed class NavAgentTests : IDisposable
{
    const float Radius = 0.5f;

    readonly TestPeer test = new();
    readonly Courtyard courtyard = new();
    readonly PathFinder finder;

    public NavAgentTests()
    {
        var mesh = Courtyard.Mesh(Radius);
        test.Peer.Scenes.Active.Walkable.Mesh = mesh;
        finder = new PathFinder(mesh);
    }

    public void Dispose() => test.Dispose();

    NavMesh Mesh => test.Peer.Scenes.Active.Walkable.Mesh!;

    /// <summary>
    /// The place asked for may be too close to a wall, so the nearest point of the mesh is taken.
    /// The position is set before the agent is added, and setUp runs while the object is still
    /// being built.
    /// </summary>
    NavAgent Put(Vector2 at, Action<NavAgent>? setUp = null) => test.Create("crab", made =>
    {
        made.Position = Mesh.Nearest(at).Point.AtHeight(0);
        var agent = made.Add<NavAgent>();
        setUp?.Invoke(agent);
    }).Get<NavAgent>()!;

    static Vector2 At(NavAgent agent) => agent.Object.Position.OnGround();

    /// <summary>
    /// Numbers that break float arithmetic: 2e19 is finite, but its square passes float's limit of
    /// about 3.4e38.
    /// </summary>
    [Theory]
    [InlineData(2e19f, 0)]
    [InlineData(-3e38f, -3e38f)]
    [InlineData(float.NaN, float.PositiveInfinity)]
    public void An_agent_that_is_sent_or_pushed_out_of_the_world_stays_on_the_mesh(float x, float z)
    {
        var agent = Put(courtyard.AnyPoint(), agent => agent.Destination = new Vector3(x, 0, z));

        test.Frames(20);
        agent.Move(new Vector3(x, 0, z));

        Assert.True(Mesh.Contains(At(agent)));
    }

    [Fact]
    public void An_agent_gets_wherever_it_is_sent_without_detours()
    {
        var agent = Put(courtyard.AnyPoint());
        var path = new List<Vector2>();
        for (var i = 0; i < 300; i++)
        {
            var (from, goal) = (At(agent), Mesh.Nearest(courtyard.AnyPoint()));
            finder.Find(Mesh.Nearest(from), goal, path);
            // Pairing each point with the one before it, and the first with the start, gives the
            // lengths of the legs.
            var seconds = path.Zip(path.Prepend(from), Vector2.Distance).Sum() / agent.Speed;

            agent.Destination = goal.Point.AtHeight(0);
            var frames = 0;
            // The limit on frames lets a stuck agent fail the check below instead of hanging the
            // test.
            for (; agent.HasPath && frames < 1000; frames++) test.Frames(1);

            Assert.True(Vector2.Distance(goal.Point, At(agent)) < 0.01f, $"{from} to {goal.Point}: stuck at {At(agent)}");
            // Measured in frames, the walk may be one early or three late.
            Assert.InRange(frames * 0.05f, seconds - 0.05f, seconds + 0.15f);
        }
    }

    /// <summary>
    /// The first two start below the small block that spans z from 24 to 28, in line with its
    /// middle and a little off it. The third faces the long wall, which is too wide to get round.
    /// Passing means 5.5 further on, which is 28.3 for the block.
    /// </summary>
    [Theory]
    [InlineData(14, 22.8f, true)]
    [InlineData(14.6f, 22.8f, true)]
    [InlineData(14, 16.5f, false)]
    public void Steered_straight_at_a_thing_it_walks_around_it_but_not_around_a_wall(float x, float z, bool isPassed)
    {
        var agent = Put(new Vector2(x, z));
        for (var i = 0; i < 60; i++) agent.Walk(Vector3.UnitZ, 0.275f);
        Assert.Equal(isPassed, At(agent).Y > z + 5.5f);
    }

    [Fact]
    public void A_stopped_agent_waits_and_one_without_a_path_is_where_it_wants_to_be()
    {
        var agent = Put(new Vector2(1, 1));
        agent.Destination = new Vector3(1, 0, 9);
        agent.IsStopped = true;
        test.Frames(5);
        // Exact equality: a stopped agent must not creep at all.
        Assert.Equal(new Vector2(1, 1), At(agent));

        agent.IsStopped = false;
        test.Frames(5);
        Assert.Equal(agent.Speed, agent.Velocity.Z, 0.01f);
        Assert.Equal(0, Turn.YawOf(agent.Object.Rotation), 0.1f);

        agent.ResetPath();
        Assert.Equal(agent.Object.Position, agent.Destination);
        // The velocity is settled by the next frame, not by ResetPath.
        test.Frames(1);
        Assert.Equal(Vector3.Zero, agent.Velocity);
    }

    [Fact]
    public void A_dash_crosses_walls_and_settles_beside_them()
    {
        var agent = Put(new Vector2(12, 8));
        agent.AreaMask |= NavMesh.InsideWalls;
        agent.Warp(new Vector3(15.2f, 0, 8));
        Assert.Equal(15.2f, agent.Object.Position.X, 0.01f);

        agent.AreaMask = NavMesh.OpenGround;
        // No frame runs here: changing the mask must itself move the agent out. From 15.2 the way
        // to 16.5 is shorter than back to 13.5, the block's sides being widened by 0.5.
        Assert.Equal(16.5f, agent.Object.Position.X, 0.01f);
        agent.Warp(new Vector3(50, 0, 1));
        Assert.Equal(29.5f, agent.Object.Position.X, 0.01f);
    }

    [Fact]
    public void A_pull_lasts_as_long_as_it_is_renewed()
    {
        var agent = Put(new Vector2(1, 1));
        for (var i = 0; i < 10; i++)
        {
            agent.Velocity += new Vector3(0, 0, 4);
            test.Frames(1);
        }
        // A pull of 4 for 0.05 seconds moves the agent 0.2, so ten of them lead from 1 to at most
        // 3. Were the velocity to pile up undiminished, it would go 11 further.
        Assert.InRange(At(agent).Y, 2, 3);

        test.Frames(10);
        var rest = At(agent);
        test.Frames(10);
        Assert.Equal(rest, At(agent));
    }

    [Fact]
    public void Nobody_stands_in_another_and_only_some_give_way()
    {
        var hero = Put(new Vector2(8, 27), agent => agent.HoldsGround = true);
        // All thirteen start on one spot, where nothing says which way to part.
        var crowd = Enumerable.Range(0, 12).Select(_ => Put(new Vector2(8, 27))).Append(hero).ToArray();

        test.Frames(100);

        Assert.Equal(new Vector2(8, 27), At(hero));
        Assert.All(crowd, one => Assert.All(crowd, other =>
            Assert.True(one == other || Vector2.Distance(At(one), At(other)) > 0.9f, $"{At(one)} and {At(other)}")));
        Assert.All(crowd, one => Assert.True(Mesh.Contains(At(one))));
    }

    [Fact]
    public void Whoever_stands_at_a_corner_nobody_is_held_up_there_for_good()
    {
        var stuck = new List<Vector2>();
        // Tries 45 places for the hero around the upper end of the tall block, which the walker's
        // shorter way leads round.
        for (var x = 13f; x <= 17; x += 0.5f)
            for (var y = 14.5f; y <= 16.5f; y += 0.5f)
            {
                var hero = Put(new Vector2(x, y), agent => (agent.Radius, agent.HoldsGround) = (0.9f, true));
                var walker = Put(new Vector2(13, 9), agent => (agent.Radius, agent.Destination) = (0.85f, new Vector3(18, 0, 9)));
                test.Frames(100);
                // A path still there after 100 frames counts as stuck. The places are collected so
                // that a failure names them all.
                if (walker.HasPath) stuck.Add(At(hero));
                // Both have to go, or they would stand in the way of the next pair.
                hero.Object.Remove();
                walker.Object.Remove();
            }

        Assert.Empty(stuck);
    }

    [Fact]
    public void Two_who_push_each_other_at_a_corner_both_get_round_it()
    {
        var random = new Random(1);
        for (var round = 0; round < 20; round++)
        {
            var pair = Enumerable.Range(0, 2).Select(_ => Put(new Vector2(13, 11) - Any() * 3, agent =>
                (agent.Radius, agent.Destination) = (0.85f, (new Vector2(17, 10) + Any() * 3).AtHeight(0)))).ToArray();

            test.Frames(160);

            // Beyond 16.4 both are past the tall block, whose right side is at 16, or 16.5 with
            // the radius.
            Assert.All(pair, one => Assert.InRange(At(one).X, 16.4f, 24));
            foreach (var one in pair) one.Object.Remove();
        }

        Vector2 Any() => new(random.NextSingle(), random.NextSingle());
    }

    [Fact]
    public void A_column_that_walks_at_a_target_spreads_round_it()
    {
        const float Range = 2;
        var target = new Vector2(8, 27);
        Put(target, agent => agent.HoldsGround = true);
        // They start 1 apart although two radii make 1.3, so they also have to push free of each
        // other.
        var column = Enumerable.Range(0, 5).Select(i => Put(new Vector2(5 - i, 27), agent => agent.Radius = 0.65f)).ToArray();

        for (var frame = 0; frame < 80; frame++)
        {
            // The target is given anew in each frame, and whoever is in range stops. The first to
            // arrive thus block the straight way for those behind.
            foreach (var agent in column)
                if (Vector2.Distance(At(agent), target) > Range) agent.Destination = target.AtHeight(0);
                else agent.ResetPath();
            test.Frames(1);
        }

        Assert.All(column, one => Assert.InRange(Vector2.Distance(At(one), target), 1, Range + 0.1f));
        Assert.All(column, one => Assert.All(column, other => Assert.True(one == other || Vector2.Distance(At(one), At(other)) > 1.15f)));
    }
}
