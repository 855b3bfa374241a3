using Clipper2Lib;
using Tidehold.Engine.Ground;
using Tidehold.Game.Simulation.Maps;

namespace Tidehold.Client.World.Land;

/// <summary>The map as drawing needs it: both halves in one, with points as (x, z).</summary>
public sealed class Landscape
{
    /// <summary>How far the paving of a Keep reaches around its Nexus.</summary>
    const float KeepRadius = 14.5f;

    /// <param name="isCleared">For staged pictures: walls with a corner on such a place are left out.</param>
    public Landscape(BattleMap map, Func<Vector2, bool>? isCleared = null)
    {
        MapHalf[] halves = [map.Blue, map.Red];
        (Min, Max) = (map.Scenery.Min, map.Scenery.Max);
        Rim = CounterClockwise([.. halves.SelectMany(half => half.Rim.Outline)]);
        RimHeight = map.Half.Rim.Height;
        Walls =
        [
            .. halves.SelectMany(half => half.Walls)
                .Where(wall => isCleared == null || !wall.Outline.Any(isCleared))
                .Select(wall => new Wall(wall.Kind, wall.Height, CounterClockwise(wall.Outline))),
        ];
        Water = [.. halves.Select(half => half.Water.Outline)];
        Dry = [.. halves.SelectMany(half => half.Water.Dry)];
        Lanes = [.. halves.SelectMany(half => half.Lanes).Select(lane => lane.Waypoints.Prepend(lane.MinionSpawn.At).Select(GroundPlane.OnGround).ToArray())];
        Courts =
        [
            .. halves.Select(half => new Court(CourtKind.Keep, half.Base.Nexus.At.OnGround(), KeepRadius)),
            .. halves.Select(half => new Court(CourtKind.Spring, half.Base.Fountain.At.OnGround(), half.Base.Fountain.Radius)),
            .. map.Once.Pits.Select(pit => new Court(CourtKind.Pit, pit.At.OnGround(), pit.Radius)),
        ];
        Bushes = [.. halves.SelectMany(half => half.Bushes), .. map.Once.Bushes];
        Landmarks = [.. halves.SelectMany(half => half.Landmarks)];
        Vector2[] Zones(string name) => [.. halves.SelectMany(half => half.Zones).Where(zone => zone.Name == name).Select(zone => zone.At.OnGround())];
        (Halls, Groves) = (Zones("Sunken Hall"), Zones("Kelp Grove"));
    }

    public Vector2 Min { get; }
    public Vector2 Max { get; }

    /// <summary>Around all ground that can be walked on; outside lies the sea.</summary>
    public Vector2[] Rim { get; }

    public float RimHeight { get; }
    public Wall[] Walls { get; }
    public Vector2[][] Water { get; }

    /// <summary>Islands in the water.</summary>
    public Vector2[][] Dry { get; }

    /// <summary>The lines that minions walk along.</summary>
    public Vector2[][] Lanes { get; }

    public Court[] Courts { get; }
    public MapBush[] Bushes { get; }
    public MapLandmark[] Landmarks { get; }

    /// <summary>The middles of the paved halls in the jungle; the rest of it is grove.</summary>
    public Vector2[] Halls { get; }

    public Vector2[] Groves { get; }

    /// <summary>Whether a place lies in Blue's half.</summary>
    public bool BelongsToBlue(Vector2 place) =>
        Vector2.DistanceSquared(place, Courts[0].Middle) < Vector2.DistanceSquared(place, Courts[1].Middle);

    static Vector2[] CounterClockwise(Vector2[] outline) =>
        Clipper.IsPositive([.. outline.Select(p => new PointD(p.X, p.Y))]) ? outline : [.. outline.Reverse()];
}
