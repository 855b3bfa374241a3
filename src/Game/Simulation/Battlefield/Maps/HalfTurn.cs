namespace Tidehold.Game.Simulation.Maps;

/// <summary>Half a turn about the middle of the map, which makes Red's half out of Blue's.</summary>
readonly record struct HalfTurn(Vector2 Centre)
{
    public Vector2 Of(Vector2 point) => 2 * Centre - point;

    public Vector3 Of(Vector3 place) => new(2 * Centre.X - place.X, place.Y, 2 * Centre.Y - place.Z);

    public float Of(float yaw) => (yaw + 180) % 360;

    public Vector2[] Of(Vector2[] outline) => [.. outline.Select(Of)];
}
