/*
 * Turns each part's surface into vertices and triangles of one shared mesh, with a second,
 * reflected copy for mirrored parts. The public Add builds the surface once, and the private one
 * places it, asks FaceNormals for its normals and binds it to joints. Vertices, Parts and Tones
 * grow together, so one index fits all three, while Triangles holds indices into them.
 */
using Tidehold.Client.Models.Shapes;

namespace Tidehold.Client.Models;

/// <summary>Puts a model's shapes together into one mesh.</summary>
sealed class MeshBuilder(Skeleton skeleton)
{
    public List<ModelVertex> Vertices { get; } = [];

    /// <summary>The part that each vertex came from.</summary>
    public List<Part> Parts { get; } = [];

    /// <summary>Before painting, each vertex's place on its ramp.</summary>
    public List<float> Tones { get; } = [];

    public List<int> Triangles { get; } = [];

    public void Add(Part part, Detail detail)
    {
        var surface = part.Build(detail);
        Add(part, surface, mirrored: false);
        if (part.Mirror) Add(part, surface, mirrored: true);
    }

    void Add(Part part, Surface surface, bool mirrored)
    {
        var turn = Turning.FromDegrees(part.Turn);
        var points = surface.Points.ConvertAll(p => Vector3.Transform(p * part.Scale, turn) + part.At);
        // Before mirroring, so that both halves get the same dents, and before the normals are
        // taken from the moved points.
        if (part.Jitter > 0) Jitter(points, part.Jitter);
        var triangles = surface.Triangles.ToArray();
        if (mirrored)
        {
            for (var i = 0; i < points.Count; i++) points[i] = points[i] with { X = -points[i].X };
            // A reflection reverses the winding. Swapping two corners restores it, or the computed
            // normals would point inwards.
            for (var i = 0; i < triangles.Length; i += 3) (triangles[i + 1], triangles[i + 2]) = (triangles[i + 2], triangles[i + 1]);
        }

        var chain = Array.ConvertAll(part.Chain, name => mirrored ? skeleton.FindTwin(name) : skeleton.Find(name));
        // Points are relative to the rest place of the chain's first joint, which for a mirrored
        // part is the twin's.
        var shift = skeleton.Joints[chain[0]].Rest;
        var faces = new FaceNormals(points, triangles, part.Smooth);
        var made = new Dictionary<(int Point, Vector3 Normal), int>();
        for (var corner = 0; corner < triangles.Length; corner++)
        {
            var face = corner / 3;
            if (faces.IsEmpty(face)) continue;
            var point = triangles[corner];
            var (normal, outwards) = faces.At(point, face);
            if (surface.Normals != null)
            {
                normal = Vector3.Transform(surface.Normals[point], turn);
                if (mirrored) normal.X = -normal.X;
                outwards = Vector3.Zero;
            }
            // Corners of a point share a vertex only if their normals agree to about a fortieth;
            // at a sharp edge the point gets several vertices.
            var key = (point, Vector3.Round(normal * 40));
            if (!made.TryGetValue(key, out var vertex))
            {
                made[key] = vertex = Vertices.Count;
                var bend = Math.Clamp(surface.Along[point], 0, chain.Length - 1);
                // With three joints, a bend of 1.25 gives joint 1 and share 0.25 towards joint 2.
                // The end, 2, gives joint 1 and share 1, so a next joint exists. A chain of one
                // uses its joint twice.
                var joint = Math.Min((int)bend, Math.Max(0, chain.Length - 2));
                Vertices.Add(new ModelVertex
                {
                    Position = points[point] + shift,
                    Normal = normal,
                    Outwards = outwards,
                    Glow = part.Glow,
                    Shine = part.Shine,
                    Team = part.Team,
                    Sway = part.Sway * surface.Tones[point],
                    Share = bend - joint,
                    Joint = (byte)chain[joint],
                    NextJoint = (byte)chain[Math.Min(joint + 1, chain.Length - 1)],
                });
                Parts.Add(part);
                Tones.Add(float.Lerp(part.Tone[0], part.Tone[1], surface.Tones[point]));
            }
            Triangles.Add(vertex);
        }
    }

    /// <summary>Moves points a little, the same way wherever two faces share one.</summary>
    static void Jitter(List<Vector3> points, float distance)
    {
        for (var i = 0; i < points.Count; i++)
        {
            var grid = Vector3.Round(points[i] * 500);
            // The seed comes from the rounded position alone, so points in the same place move
            // alike and no gap opens between their faces.
            var dice = new Dice((uint)(int)grid.X * 73856093 ^ (uint)(int)grid.Y * 19349663 ^ (uint)(int)grid.Z * 83492791);
            points[i] += new Vector3(dice.Centred(), dice.Centred(), dice.Centred()) * distance;
        }
    }
}
