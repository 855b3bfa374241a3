using System.Numerics;
using Tidehold.Client.Models;
using Tidehold.Client.World.Land;
using Tidehold.Engine.Views;
using Tidehold.Game.Simulation;
using Tidehold.Game.Simulation.Maps;

namespace Tidehold.Client.World.Scenery;

/// <summary>Builds all that stands on the map and never moves, cell by cell.</summary>
sealed class SceneryBuilder(Terrain terrain, ModelLibrary models, Daylight light, Fraction viewer, Detail detail)
{
    /// <summary>Small enough to skip what is out of view, large enough to need few draws.</summary>
    const float CellSize = 16;

    /// <summary>How far the sea wall is thick.</summary>
    const float RimWidth = 1.2f;

    readonly Dictionary<(int, int), SceneryMesh> cells = [];

    public IReadOnlyCollection<SceneryMesh> Cells => cells.Values;

    /// <summary>The upper faces of walls, as triangles.</summary>
    public List<Vector3> Tops { get; } = [];

    public void Build()
    {
        var masonry = new Masonry(models.Paints, CellAt, seed: 5);
        var basalt = new BasaltColumns(terrain, models.Paints, CellAt);
        foreach (var wall in terrain.Land.Walls)
        {
            if (wall.Kind is WallKind.Ruin or WallKind.Pier)
            {
                masonry.Build(new Outline(wall.Outline), wall.Height, lost: wall.Kind == WallKind.Pier ? 1 : 0.5f);
                Tops.AddRange(WallTops.Of([wall.Outline], wall.Height));
            }
            if (wall.Kind == WallKind.Cliff) basalt.Build(wall);
        }
        BuildRim(masonry);
        foreach (var prop in new PropPlacer(terrain).Place()) Add(prop);
    }

    /// <summary>The sea wall: one face towards the land, one towards the sea.</summary>
    void BuildRim(Masonry masonry)
    {
        var (rim, height) = (terrain.Land.Rim, terrain.Land.RimHeight);
        var outer = WallTops.Grow(rim, RimWidth);
        masonry.Build(new Outline([.. rim.Reverse()]), height, lost: 0.85f);
        masonry.Build(new Outline(outer), height, lost: 0.3f);
        Tops.AddRange(WallTops.Of([outer, [.. rim.Reverse()]], height));
    }

    void Add(Prop prop)
    {
        if (models.Find(prop.Model) is not { } model) return;
        var chance = MathF.Abs(MathF.Sin(prop.Place.X * 12.9f + prop.Place.Z * 78.2f));
        var place = new Vector2(prop.Place.X, prop.Place.Z);
        var mesh = models.Mesh(model, detail);
        var size = prop.Size > 0 ? prop.Size : prop.Height / mesh.Height;
        var isOwn = terrain.Land.BelongsToBlue(place) == (viewer != Fraction.Red);
        CellAt(place).Add(mesh, prop.Place, prop.Yaw, size, SideColours.Of(isOwn ? ViewSide.Own : ViewSide.Enemy), 0.92f + 0.16f * chance);
    }

    SceneryMesh CellAt(Vector2 place)
    {
        var key = ((int)MathF.Floor(place.X / CellSize), (int)MathF.Floor(place.Y / CellSize));
        if (!cells.TryGetValue(key, out var cell)) cells[key] = cell = new SceneryMesh(light);
        return cell;
    }
}
