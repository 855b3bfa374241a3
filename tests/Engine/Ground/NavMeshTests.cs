/*
 * Checks the mesh and the path finder against the slow answers of Courtyard. Paths are compared
 * with the shortest length, single steps must stay on the ground, and nearest points are compared
 * with thousands of samples. Slide carries a position from step to step, so its result is the
 * start of the next call. Masks decide whether the insides of walls count as ground.
 */
using Tidehold.Engine.Ground;

namespace Tidehold.Engine.Tests.Ground;

public sealed class NavMeshTests
{
    const int Anywhere = NavMesh.OpenGround | NavMesh.InsideWalls;

    readonly Courtyard courtyard = new();

    [Fact]
    public void Every_way_found_is_the_shortest()
    {
        // Built without a radius, because Courtyard.Distance measures along the bare outlines.
        var mesh = Courtyard.Mesh();
        var finder = new PathFinder(mesh);
        var path = new List<Vector2>();
        for (var i = 0; i < 300; i++)
        {
            var (from, to) = (courtyard.AnyPoint(), courtyard.AnyPoint());

            Assert.True(finder.Find(mesh.Nearest(from), mesh.Nearest(to), path));

            var length = path.Zip(path.Prepend(from), Vector2.Distance).Sum();
            var shortest = Courtyard.Distance(from, to);
            // The tolerance grows with the number of points, as each bend may add its own small
            // error.
            Assert.True(MathF.Abs(length - shortest) < 0.02f * path.Count, $"{from} to {to}: {length} by {string.Join(", ", path)}, not {shortest}");
        }
    }

    [Fact]
    public void Walking_anyhow_never_leaves_the_ground()
    {
        const float radius = 0.5f;
        var mesh = Courtyard.Mesh(radius);
        var random = new Random(3);
        var at = mesh.Nearest(new Vector2(1, 1));
        var heading = 0f;
        for (var i = 0; i < 20_000; i++)
        {
            heading += random.NextSingle() - 0.5f;
            var before = at.Point;
            at = mesh.Slide(at, at.Point + GroundPlane.Direction(heading) * 0.4f);
            // Asks the mesh and, apart from it, the outlines, so a mesh that is wrong about itself
            // is noticed too.
            Assert.True(mesh.Contains(at.Point) && Courtyard.IsFree(at.Point), $"step {i}: {at}");
            Assert.True(Vector2.Distance(before, at.Point) < 0.41f);
        }
    }

    [Fact]
    public void A_step_against_a_wall_slides_along_it()
    {
        var mesh = Courtyard.Mesh(0.5f);

        var slid = mesh.Slide(mesh.Nearest(new Vector2(13, 8)), new Vector2(15, 9));

        // The wall at 14 is widened by 0.5, so X stops at 13.5 while the movement along the wall
        // still reaches 9.
        Assert.Equal(13.5f, slid.Point.X, 0.01f);
        Assert.Equal(9, slid.Point.Y, 0.01f);
    }

    [Fact]
    public void A_forced_move_crosses_walls_but_settles_beside_them()
    {
        var mesh = Courtyard.Mesh();
        var before = mesh.Nearest(new Vector2(13, 8));

        var inTheWall = mesh.Slide(before, new Vector2(15.5f, 8), Anywhere);
        // The mask opens the blocks but not the world beyond the rim, so this stops at Y = 0.
        var beyondTheRim = mesh.Slide(before, new Vector2(13, -5), Anywhere);

        Assert.Equal(new Vector2(15.5f, 8), inTheWall.Point);
        Assert.False(mesh.Contains(inTheWall.Point));
        // From 15.5 the side at 16 is 0.5 away and the one at 14 is 1.5.
        Assert.Equal(16, mesh.Nearest(inTheWall.Point).Point.X, 0.01f);
        Assert.Equal(0, beyondTheRim.Point.Y, 0.01f);
    }

    [Fact]
    public void The_nearest_ground_is_the_nearest()
    {
        var mesh = Courtyard.Mesh();
        var free = Enumerable.Range(0, 20_000).Select(_ => courtyard.AnyPoint()).ToArray();
        var random = new Random(5);
        for (var i = 0; i < 200; i++)
        {
            // Spreads from -15 to 45, so many points lie outside the rim.
            var point = new Vector2(random.NextSingle() * 60 - 15, random.NextSingle() * 60 - 15);
            var nearest = mesh.Nearest(point).Point;
            Assert.True(mesh.Contains(nearest));
            // No sample may be clearly nearer than the answer. As the answer must also be on the
            // mesh, it cannot cheat by being too close.
            Assert.InRange(Vector2.Distance(nearest, point), 0, free.Min(other => Vector2.Distance(other, point)) + 0.01f);
        }
    }

    [Fact]
    public void Nobody_is_settled_where_he_could_not_get_out()
    {
        // This wall runs round a hollow from 11 to 19. A ray from (15, 15) towards +X crosses its
        // sides at 19 and 20, an even number, so the point is not in the wall itself.
        Vector2[] wall = [new(10, 10), new(20, 10), new(20, 20), new(10, 20), new(10, 10.1f), new(11, 10.1f), new(11, 19), new(19, 19), new(19, 11), new(10, 11)];
        var mesh = NavMesh.Build([new(0, 0), new(30, 0), new(30, 30), new(0, 30)], [wall], 0.5f);

        Assert.False(mesh.Contains(new Vector2(15, 15)));
        // Left out of the open ground, the hollow can still be reached with the wider mask.
        Assert.True(mesh.Contains(new Vector2(15, 15), Anywhere));
    }
}
