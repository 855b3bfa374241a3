using Tidehold.Client.Models;
using Tidehold.Game.Simulation.Maps;

namespace Tidehold.Client.World.Land;

/// <summary>What lies where: distances from everything that shapes the ground.</summary>
public sealed class Terrain
{
    const float Step = 0.25f;

    public Terrain(Landscape land)
    {
        Land = land;
        Grid = LandGrid.Over(land, Step);
        Parallel.Invoke(
            MeshWork.Loop,
            () => Lane = land.Lanes.Aggregate(new DistanceField(Grid, 12), (field, lane) => field.WithLine(lane)),
            () => Water = land.Dry.Aggregate(
                land.Water.Aggregate(new DistanceField(Grid, 4), (field, water) => field.WithArea(water)),
                (field, dry) => field.WithArea(dry, isHole: true)),
            () => Sea = new DistanceField(Grid, 8).WithArea(land.Rim),
            () => Ruins = Walls(WallKind.Ruin, 4),
            () => Cliffs = Walls(WallKind.Cliff, 4),
            () => Trees = Walls(WallKind.Trees, 4),
            () => Piers = Walls(WallKind.Pier, 4));
    }

    public Landscape Land { get; }
    public LandGrid Grid { get; }

    /// <summary>From the lines that minions walk along.</summary>
    public DistanceField Lane { get; private set; } = null!;

    /// <summary>Below zero in the shallow water that one can wade through.</summary>
    public DistanceField Water { get; private set; } = null!;

    /// <summary>Below zero within the rim, above it in the open sea.</summary>
    public DistanceField Sea { get; private set; } = null!;

    public DistanceField Ruins { get; private set; } = null!;
    public DistanceField Cliffs { get; private set; } = null!;
    public DistanceField Trees { get; private set; } = null!;
    public DistanceField Piers { get; private set; } = null!;

    /// <summary>How much a place belongs to the paved halls of the jungle, 0 to 1, and not to the groves.</summary>
    public float Hall(Vector2 place)
    {
        static float Nearest(Vector2 place, Vector2[] middles)
        {
            var nearest = float.MaxValue;
            foreach (var middle in middles) nearest = MathF.Min(nearest, Vector2.Distance(place, middle));
            return nearest;
        }
        return Math.Clamp((Nearest(place, Land.Groves) - Nearest(place, Land.Halls)) / 8 + 0.5f, 0, 1);
    }

    DistanceField Walls(WallKind kind, float reach) => Land.Walls
        .Where(wall => wall.Kind == kind)
        .Aggregate(new DistanceField(Grid, reach), (field, wall) => field.WithArea(wall.Outline));
}
