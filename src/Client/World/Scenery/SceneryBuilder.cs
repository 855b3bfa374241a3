/*
 * Gathers walls, sea wall and props into one mesh per square of the map, then derives what depends
 * on the finished meshes. Build keeps a fixed order: masonry and basalt, then props, then lantern
 * light, and last the height map. Masonry and basalt reach their meshes through CellAt and props
 * through a lookup by cell, so they share the same dictionary of cells.
 */
using Tidehold.Client.Models;
using Tidehold.Client.World.Land;
using Tidehold.Engine.Ground;
using Tidehold.Game.Simulation;
using Tidehold.Game.Simulation.Maps;

namespace Tidehold.Client.World.Scenery;

/// <summary>Builds all that stands on the map and never moves, cell by cell.</summary>
sealed class SceneryBuilder(Terrain terrain, ModelLibrary models, Daylight light, Fraction viewer)
{
    /// <summary>Small enough to skip what is out of view, large enough to need few draws.</summary>
    const float CellSize = 16;

    /// <summary>Nobody looks closely, and there is much of it.</summary>
    static readonly Detail detail = new(0.6f);

    /// <summary>The thickness of the sea wall.</summary>
    const float RimWidth = 1.2f;

    readonly Dictionary<(int, int), SceneryMesh> cells = [];

    readonly List<Vector3> tops = [];
    readonly MapSides sides = new(terrain.Land, viewer);

    public BuiltScenery Build()
    {
        var masonry = new Masonry(models.Paints, CellAt, seed: 5);
        var basalt = new BasaltColumns(terrain, models.Paints, CellAt);
        foreach (var wall in terrain.Land.Walls)
        {
            if (wall.Kind is WallKind.Ruin or WallKind.Pier)
            {
                masonry.Build(new Outline(wall.Outline), wall.Height, lost: wall.Kind == WallKind.Pier ? 1 : 0.5f);
                tops.AddRange(WallTops.Of([wall.Outline], wall.Height));
            }
            if (wall.Kind is WallKind.Trees or WallKind.Cliff) masonry.BuildKerb(new Outline(wall.Outline));
            if (wall.Kind == WallKind.Cliff) basalt.Build(wall);
        }
        BuildRim(masonry);
        List<Prop> all = [.. new PropPlacer(terrain).Place(), .. basalt.Growth];
        // The lookup is filled here on one thread, so the cell of each prop exists before the
        // parallel loop starts. CellAt may change the dictionary and must stay out of that loop,
        // where each mesh belongs to one group and needs no lock.
        var byCell = all.ToLookup(prop => CellAt(prop.Place.OnGround()));
        Parallel.ForEach(byCell, MeshWork.Loop, props =>
        {
            foreach (var prop in props) Add(prop, props.Key);
        });
        var lanterns = new Lanterns(all);
        // Light is added to vertices that already exist, so this must come after the props.
        Parallel.ForEach(cells.Values, MeshWork.Loop, lanterns.ShineOn);
        return new BuiltScenery(terrain, cells.Values, tops, new SceneryHeights(terrain.Land, cells.Values), lanterns, sides);
    }

    /// <summary>The sea wall: one face towards the land, one towards the sea.</summary>
    void BuildRim(Masonry masonry)
    {
        var (rim, height) = (terrain.Land.Rim, terrain.Land.RimHeight);
        var outer = WallTops.Grow(rim, RimWidth);
        // Reversed, the rim runs the other way round, which turns the outward side of its blocks
        // to the land.
        masonry.Build(new Outline([.. rim.Reverse()]), height, lost: 0.85f);
        masonry.Build(new Outline(outer), height, lost: 0.3f);
        tops.AddRange(WallTops.Of([outer, [.. rim.Reverse()]], height));
    }

    void Add(Prop prop, SceneryMesh cell)
    {
        if (models.Find(prop.Model) is not { } model) return;
        // Taken from the place and not from dice, so the brightness, 0.92 to 1.08, is the same for
        // each build and does not depend on the order of the threads.
        var chance = MathF.Abs(MathF.Sin(prop.Place.X * 12.9f + prop.Place.Z * 78.2f));
        var mesh = models.Mesh(model, detail);
        var size = prop.Size > 0 ? prop.Size : prop.Height / mesh.Height;
        cell.Add(mesh, prop.Place, prop.Yaw, size, sides.ColourAt(prop.Place.OnGround()), 0.92f + 0.16f * chance);
    }

    SceneryMesh CellAt(Vector2 place)
    {
        // Floor keeps the squares on both sides of zero apart: an x of -1 gives -1, where a plain
        // cast would give 0.
        var key = ((int)MathF.Floor(place.X / CellSize), (int)MathF.Floor(place.Y / CellSize));
        if (!cells.TryGetValue(key, out var cell)) cells[key] = cell = new SceneryMesh(light);
        return cell;
    }
}
