/*
 * Sums up the edge lengths once, so that Find can turn a distance into an edge and a share of it
 * by binary search.
 */
namespace Tidehold.Client.World.Land;

/// <summary>A closed line that can be walked along: any distance from its start gives a point and the outward normal.</summary>
public sealed class Outline
{
    readonly IReadOnlyList<Vector2> corners;
    readonly float[] starts;

    /// <param name="corners">Counter-clockwise.</param>
    public Outline(IReadOnlyList<Vector2> corners)
    {
        this.corners = corners;
        starts = new float[corners.Count + 1];
        for (var i = 0; i < corners.Count; i++)
            starts[i + 1] = starts[i] + Vector2.Distance(corners[i], corners[(i + 1) % corners.Count]);
    }

    public float Length => starts[^1];

    public Vector2 At(float distance)
    {
        var (edge, share) = Find(distance);
        return Vector2.Lerp(corners[edge], corners[(edge + 1) % corners.Count], share);
    }

    public Vector2 Outwards(float distance)
    {
        var (edge, _) = Find(distance);
        var along = Vector2.Normalize(corners[(edge + 1) % corners.Count] - corners[edge]);
        // The right-hand side of the direction, which is outward only because the corners run
        // counter-clockwise.
        return new Vector2(along.Y, -along.X);
    }

    (int Edge, float Share) Find(float distance)
    {
        // Wraps any distance, negative too: on a length of 8, -3 becomes 5.
        distance -= MathF.Floor(distance / Length) * Length;
        var edge = Array.BinarySearch(starts, distance);
        // Between two starts the search returns the complement of the next one; stepping back
        // gives the edge.
        if (edge < 0) edge = ~edge - 1;
        // A distance equal to Length would match the closing entry, which starts no edge.
        edge = Math.Min(edge, corners.Count - 1);
        return (edge, (distance - starts[edge]) / MathF.Max(starts[edge + 1] - starts[edge], 1e-6f));
    }
}
