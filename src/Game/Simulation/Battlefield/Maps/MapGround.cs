using Tidehold.Engine.Ground;

namespace Tidehold.Game.Simulation.Maps;

/// <summary>The ground of a map, ready for walking. It never changes: one serves all rooms and peers of a process.</summary>
public sealed class MapGround
{
    const int CornersOfDisc = 16;

    readonly Shape[] walls;

    public MapGround(BattleMap map) : this(map, map.UnitRadius) { }

    /// <summary>The ground as it is for units of another size.</summary>
    public MapGround(BattleMap map, float unitRadius)
    {
        MapHalf[] halves = [map.Blue, map.Red];
        Rim = [.. halves.SelectMany(half => half.Rim.Outline)];
        Vector2[][] outlines =
        [
            .. halves.SelectMany(half => half.Walls).Select(wall => wall.Outline),
            .. halves.SelectMany(half => new[] { half.Base.Nexus, half.Base.Guardian }).Select(Outline),
        ];
        Mesh = NavMesh.Build(Rim, outlines, unitRadius);
        walls = [.. outlines.Select(outline => Shape.Area(outline))];
    }

    /// <summary>The outline of all ground that one can walk on, walls included.</summary>
    public IReadOnlyList<Vector2> Rim { get; }

    public NavMesh Mesh { get; }

    /// <summary>Lets agents walk in a scene, and dashes end at its walls.</summary>
    public void Lay(Scene scene)
    {
        scene.Walkable.Mesh = Mesh;
        scene.Create("Walls", made =>
        {
            made.Layer = Layers.UnWalkable;
            foreach (var wall in walls) made.Add(new Collider(wall));
        });
    }

    static Vector2[] Outline(MapDisc disc) =>
        [.. Enumerable.Range(0, CornersOfDisc).Select(i => disc.At.OnGround() + GroundPlane.Direction(i * MathF.Tau / CornersOfDisc) * disc.Radius)];
}
