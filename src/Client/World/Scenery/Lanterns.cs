using Tidehold.Engine.Ground;

namespace Tidehold.Client.World.Scenery;

/// <summary>The lanterns of the map. Their light never changes, so it is baked into ground and scenery.</summary>
sealed class Lanterns(IEnumerable<Prop> props)
{
    public const string Model = "lantern";

    const float Reach = 6;

    static readonly Vector3 light = new(0.50f, 0.30f, 0.07f);

    readonly Vector3[] places = [.. props.Where(prop => prop.Model == Model).Select(prop => prop.Place)];

    /// <summary>Fills a buffer with the lanterns that may light a square, as (x, z, reach); the rest of it with ones far away.</summary>
    public Span<Vector4> Near(Vector2 middle, float size, Span<Vector4> found)
    {
        found.Fill(new Vector4(-1000, -1000, Reach, 0));
        var count = 0;
        foreach (var place in places)
            if (count < found.Length && Vector2.Distance(place.OnGround(), middle) < Reach + size)
                found[count++] = new Vector4(place.OnGround(), Reach, 0);
        return found;
    }

    public void ShineOn(SceneryMesh mesh)
    {
        for (var i = 0; i < mesh.Vertices.Count; i++)
        {
            var vertex = mesh.Vertices[i];
            foreach (var place in places)
            {
                var near = 1 - Vector3.Distance(place + Vector3.UnitY, vertex.Position) / (Reach * 0.7f);
                if (near > 0) mesh.Vertices[i] = vertex = vertex.Brightened(light * near * near);
            }
        }
    }
}
