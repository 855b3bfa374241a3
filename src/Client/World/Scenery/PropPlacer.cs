using Tidehold.Client.World.Land;
using Tidehold.Engine.Ground;
using Tidehold.Game.Simulation.Maps;

namespace Tidehold.Client.World.Scenery;

/// <summary>
/// Strews trees, rocks, reeds and rubble over the map by rule. What is higher than a knee stands only
/// where nobody walks.
/// </summary>
sealed class PropPlacer(Terrain terrain)
{
    const float BannerDistance = 11, ReedDistance = 1.6f, ColumnDistance = 4.6f, LanternDistance = 13;

    readonly List<Prop> props = [];
    readonly Dictionary<(int, int), List<(Vector2 Place, float Radius)>> taken = [];
    Dice dice = new(seed: 11);

    public List<Prop> Place()
    {
        FillBushes();
        AddLandmarks();
        AddBanners();
        AddColonnades();
        Strew(Lanterns.Model, radius: 0.5f, tries: 200000, IsLanternPlace, least: 1, most: 1, OnRuinOrRim);
        // Woods: close trees, with bushes and stones along their edge so that it reads as a border.
        Strew("tree", 1.05f, 60000, p => terrain.Trees.At(p) < -0.9f, 0.72f, 0.95f);
        Strew("rock", 0.55f, 12000, p => terrain.Trees.At(p) is > -0.6f and < -0.25f && dice.Roll() < 0.3f, 0.45f, 0.8f);
        Strew("bush", 0.45f, 120000, p => terrain.Trees.At(p) is > -0.9f and < -0.2f, 0.7f, 1.05f);

        // Broad walls carry what the sea left: overgrown columns, stones, thickets.
        Strew("ruin", 2.3f, 700, p => terrain.Ruins.At(p) < -2.3f, 0.55f, 0.7f, OnWall);
        Strew("bush", 0.9f, 1500, p => terrain.Ruins.At(p) < -1.2f, 0.6f, 0.95f, OnWall);
        Strew("grass", 0.5f, 3200, p => terrain.Ruins.At(p) < -0.7f, 0.8f, 1.2f, OnWall);

        // On walkable ground only low things.
        Strew("grass", 0.45f, 26000, p => IsOpen(p) && Grows(p), 0.7f, 1.25f);
        Strew("coral", 0.7f, 9000, p => terrain.Water.At(p) is > -0.9f and < 0.3f && IsFree(p, 0.5f) && terrain.Lane.At(p) > 5.5f, 0.35f, 0.6f);

        // Outside the sea wall.
        Strew("rock", 1.1f, 9000, p => terrain.Sea.At(p) is > 1.7f and < 3.6f, 0.6f, 1.2f, _ => -0.35f);
        Strew("coral", 0.8f, 5000, p => terrain.Sea.At(p) is > 2f and < 4.5f, 0.6f, 1f, _ => -0.3f);
        return props;
    }

    /// <summary>They face whoever looks from their own half.</summary>
    void AddLandmarks()
    {
        foreach (var landmark in terrain.Land.Landmarks)
        {
            var place = landmark.At.OnGround();
            var height = terrain.Ruins.At(place) < 0 ? OnWall(place) : 0;
            Take(place, 2.2f);
            props.Add(new Prop($"landmarks/{landmark.Name.ToLowerInvariant().Replace(' ', '-')}", place.AtHeight(height), Facing(place), Size: 0, landmark.Height));
        }
    }

    /// <summary>Banners of the side along the sea wall.</summary>
    void AddBanners()
    {
        var rim = new Outline(terrain.Land.Rim);
        var count = (int)(rim.Length / BannerDistance);
        for (var i = 0; i < count; i++)
        {
            var at = (i + 0.5f) * rim.Length / count;
            var place = rim.At(at) + rim.Outwards(at) * 0.6f;
            Take(place, 0.5f);
            props.Add(new Prop("banner", place.AtHeight(terrain.Land.RimHeight), Facing(place) + dice.Centred() * 20, 0.9f));
        }
    }

    /// <summary>What is left of the hall round each fountain: columns on the sea wall, and a lantern for every third.</summary>
    void AddColonnades()
    {
        var rim = new Outline(terrain.Land.Rim);
        foreach (var spring in terrain.Land.Courts.Where(court => court.Kind == CourtKind.Spring))
        {
            var number = 0;
            for (var at = 0f; at < rim.Length; at += ColumnDistance)
            {
                var place = rim.At(at) + rim.Outwards(at) * 0.6f;
                if (Vector2.Distance(place, spring.Middle) > spring.Radius * 2.2f) continue;
                var model = (number++ % 3) switch { 0 => Lanterns.Model, 1 => "column", _ => "broken-column" };
                if (!IsTaken(place, 0.4f)) Put(model, place, 0.5f, 1, terrain.Land.RimHeight);
            }
        }
    }

    /// <summary>On the edge of a wall beside a lane or a court, and not near another.</summary>
    bool IsLanternPlace(Vector2 place) =>
        (terrain.Ruins.At(place) is > -1.1f and < -0.8f || terrain.Sea.At(place) is > 0.5f and < 0.7f) && terrain.Lane.At(place) < 11
        && !props.Exists(prop => prop.Model == Lanterns.Model && Vector2.Distance(prop.Place.OnGround(), place) < LanternDistance);

    float OnRuinOrRim(Vector2 place) => terrain.Sea.At(place) > 0 ? terrain.Land.RimHeight : OnWall(place);

    float Facing(Vector2 place) => terrain.Land.BelongsToBlue(place) ? 180 : 0;

    /// <summary>Reeds all over the bushes.</summary>
    void FillBushes()
    {
        foreach (var bush in terrain.Land.Bushes)
        {
            var (sin, cos) = MathF.SinCos(float.DegreesToRadians(bush.Yaw));
            var (columns, rows) = ((int)MathF.Round(bush.Width / ReedDistance), (int)MathF.Round(bush.Length / ReedDistance));
            for (var row = 0; row < rows; row++)
                for (var column = 0; column < columns; column++)
                {
                    var right = ((column + 0.5f + dice.Centred() * 0.5f) / columns - 0.5f) * (bush.Width - 0.6f);
                    var ahead = ((row + 0.5f + dice.Centred() * 0.5f) / rows - 0.5f) * (bush.Length - 0.6f);
                    var place = bush.At.OnGround() + new Vector2(cos * right + sin * ahead, -sin * right + cos * ahead);
                    if (IsFree(place, 0.2f)) Put("reeds", place, 0.6f, 0.68f + dice.Roll() * 0.18f, 0);
                }
        }
    }

    float OnWall(Vector2 place) => terrain.Land.Walls.First(wall => wall.Kind == WallKind.Ruin && wall.Contains(place)).Height;

    bool IsFree(Vector2 place, float distance) =>
        terrain.Sea.At(place) < -distance && terrain.Ruins.At(place) > distance && terrain.Cliffs.At(place) > distance
        && terrain.Trees.At(place) > distance && terrain.Piers.At(place) > distance;

    bool IsOpen(Vector2 place) =>
        IsFree(place, 0.15f) && terrain.Water.At(place) > 0.6f && terrain.Lane.At(place) > 4.6f
        && terrain.Land.Courts.All(court => Vector2.Distance(court.Middle, place) > court.Radius);

    /// <summary>Thick at the feet of walls, sparse in the open and in the halls.</summary>
    bool Grows(Vector2 place)
    {
        var wall = MathF.Min(MathF.Min(terrain.Ruins.At(place), terrain.Cliffs.At(place)), terrain.Trees.At(place));
        return dice.Roll() < (wall < 0.8f ? 0.55f : 0.14f) * (1 - 0.75f * terrain.Hall(place));
    }

    /// <summary>Tries random places, and puts a model of a random size on each that fits and is free within the radius.</summary>
    void Strew(string model, float radius, int tries, Func<Vector2, bool> fits, float least, float most, Func<Vector2, float>? height = null)
    {
        var (min, size) = (terrain.Land.Min, terrain.Land.Max - terrain.Land.Min);
        for (var i = 0; i < tries; i++)
        {
            var place = min + new Vector2(dice.Roll(), dice.Roll()) * size;
            if (!fits(place) || IsTaken(place, radius)) continue;
            Put(model, place, radius, least + dice.Roll() * (most - least), height?.Invoke(place) ?? 0);
        }
    }

    void Put(string model, Vector2 place, float radius, float size, float height)
    {
        props.Add(new Prop(model, place.AtHeight(height), dice.Roll() * 360, size));
        Take(place, radius);
    }

    void Take(Vector2 place, float radius)
    {
        var cell = Cell(place);
        if (!taken.TryGetValue(cell, out var here)) taken[cell] = here = [];
        here.Add((place, radius));
    }

    bool IsTaken(Vector2 place, float radius)
    {
        var (x, y) = Cell(place);
        for (var i = x - 1; i <= x + 1; i++)
            for (var k = y - 1; k <= y + 1; k++)
                if (taken.TryGetValue((i, k), out var there))
                    foreach (var other in there)
                        if (Vector2.Distance(other.Place, place) < other.Radius + radius) return true;
        return false;
    }

    /// <summary>As wide as two of the widest things, so that neighbours are enough to look at.</summary>
    static (int, int) Cell(Vector2 place) => ((int)MathF.Floor(place.X / 5), (int)MathF.Floor(place.Y / 5));
}
