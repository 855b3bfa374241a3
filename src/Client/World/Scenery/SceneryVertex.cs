using Tidehold.Client.Drawing;

namespace Tidehold.Client.World.Scenery;

/// <summary>A vertex of static scenery, with its lighting baked in.</summary>
/// <param name="Colour">Also, as fourth, how far the wind takes it.</param>
/// <param name="Base">The height of the ground or wall that it stands on: there its shadow falls.</param>
readonly record struct SceneryVertex(Vector3 Position, Bytes Colour, float Base)
{
    public static readonly VertexPart[] Layout = [new(3), new(4, VertexNumber.Share), new(1)];

    public static SceneryVertex Make(Vector3 position, Vector3 lit, float sway = 0, float baseHeight = 0) =>
        new(position, Bytes.Shares(lit.X, lit.Y, lit.Z, sway), baseHeight);

    public SceneryVertex Brightened(Vector3 light) =>
        this with { Colour = Bytes.Shares(Colour.X / 255f + light.X, Colour.Y / 255f + light.Y, Colour.Z / 255f + light.Z, Colour.W / 255f) };
}
