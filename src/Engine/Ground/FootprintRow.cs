using System.Runtime.Intrinsics;

namespace Tidehold.Engine.Ground;

/// <summary>
/// Footprints in insertion order, their bounds packed for SIMD. A room has some 150: scanning all
/// of them, eight at a time, takes less than keeping a grid in order, and finds them in a fixed order.
/// </summary>
sealed class FootprintRow
{
    public const int Lanes = 8;

    Footprint[] footprints = [];
    int[] layers = [];
    float[] minX = [], minZ = [], maxX = [], maxZ = [];

    public int Count { get; private set; }

    public Footprint this[int index] => footprints[index];

    public void Add(Footprint footprint, int layer)
    {
        if (Count == footprints.Length) Grow(Math.Max(4 * Lanes, Count * 2));
        footprints[Count] = footprint;
        layers[Count] = 1 << layer;
        (footprint.Row, footprint.Index) = (this, Count++);
        Refresh(footprint);
    }

    public void Remove(Footprint footprint)
    {
        footprint.Row = null;
        Count--;
        for (var i = footprint.Index; i < Count; i++)
        {
            footprints[i] = footprints[i + 1];
            layers[i] = layers[i + 1];
            footprints[i].Index = i;
            Refresh(footprints[i]);
        }
        footprints[Count] = null!;
        layers[Count] = 0;
    }

    public void Refresh(Footprint footprint)
    {
        var (i, bounds) = (footprint.Index, footprint.Bounds);
        (minX[i], minZ[i], maxX[i], maxZ[i]) = (bounds.Min.X, bounds.Min.Y, bounds.Max.X, bounds.Max.Y);
    }

    /// <summary>The footprints from an index on, eight at most, whose bounds touch the given ones: a bit for each.</summary>
    public uint Near(int first, Bounds bounds, int wantedLayers)
    {
        var apart = Vector256.GreaterThan(Vector256.Create(minX, first), Vector256.Create(bounds.Max.X))
            | Vector256.GreaterThan(Vector256.Create(minZ, first), Vector256.Create(bounds.Max.Y))
            | Vector256.LessThan(Vector256.Create(maxX, first), Vector256.Create(bounds.Min.X))
            | Vector256.LessThan(Vector256.Create(maxZ, first), Vector256.Create(bounds.Min.Y));
        var unwanted = Vector256.Equals(Vector256.Create(layers, first) & Vector256.Create(wantedLayers), Vector256<int>.Zero);
        return ~(apart.AsInt32() | unwanted).ExtractMostSignificantBits() & 0xFF;
    }

    /// <summary>Appends all that the piece overlaps to those found so far, as long as there is room for them.</summary>
    public int Overlap(Convex piece, int wantedLayers, Span<Footprint> found, int count)
    {
        for (var first = 0; first < Count; first += Lanes)
            for (var near = Near(first, piece.Bounds, wantedLayers); near != 0; near &= near - 1)
            {
                var footprint = footprints[first + BitOperations.TrailingZeroCount(near)];
                if (footprint.DepthIn(piece) <= 0) continue;
                if (count == found.Length) return count;
                found[count++] = footprint;
            }
        return count;
    }

    void Grow(int size)
    {
        Array.Resize(ref footprints, size);
        Array.Resize(ref layers, size);
        Array.Resize(ref minX, size);
        Array.Resize(ref minZ, size);
        Array.Resize(ref maxX, size);
        Array.Resize(ref maxZ, size);
    }
}
