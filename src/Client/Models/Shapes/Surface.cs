namespace Tidehold.Client.Models.Shapes;

/// <summary>The bare mesh of a shape, before it is placed and painted.</summary>
sealed class Surface
{
    public List<Vector3> Points { get; } = [];

    /// <summary>For each point, how far along the shape's ramp of paint it lies.</summary>
    public List<float> Tones { get; } = [];

    /// <summary>For each point, its place along the chain of joints.</summary>
    public List<float> Along { get; } = [];

    public List<int> Triangles { get; } = [];

    /// <summary>Normals that replace those of the faces, as for leaves.</summary>
    public List<Vector3>? Normals { get; init; }

    public int Add(Vector3 point, float tone, float along = 0)
    {
        Points.Add(point);
        Tones.Add(tone);
        Along.Add(along);
        return Points.Count - 1;
    }

    public void AddLit(Vector3 point, float tone, Vector3 normal)
    {
        Add(point, tone);
        Normals!.Add(Vector3.Normalize(normal));
    }

    public void Triangle(int a, int b, int c)
    {
        Triangles.Add(a);
        Triangles.Add(b);
        Triangles.Add(c);
    }

    public void Quad(int a, int b, int c, int d)
    {
        Triangle(a, b, c);
        Triangle(a, c, d);
    }

    /// <summary>Closes a ring of points with a fan around its middle.</summary>
    public void Cap(int ring, int count, Vector3 middle, float tone, float along, bool faceBack)
    {
        var hub = Add(middle, tone, along);
        for (var i = 0; i < count; i++)
        {
            var (a, b) = (ring + i, ring + (i + 1) % count);
            if (faceBack) Triangle(hub, b, a);
            else Triangle(hub, a, b);
        }
    }
}
