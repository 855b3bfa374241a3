using Tidehold.Client.World.Land;

namespace Tidehold.Client.World.Scenery;

/// <summary>Everything that stands on a map, ready for the graphics card.</summary>
/// <param name="Tops">The upper faces of walls, as triangles.</param>
sealed record BuiltScenery(
    Terrain Terrain, IReadOnlyCollection<SceneryMesh> Cells, IReadOnlyList<Vector3> Tops, SceneryHeights SceneryHeights, Lanterns Lanterns, MapSides Sides);
