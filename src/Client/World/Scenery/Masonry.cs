using Tidehold.Client.Models;
using Tidehold.Client.World.Land;
using Tidehold.Engine.Ground;

namespace Tidehold.Client.World.Scenery;

/// <summary>
/// Walls of hewn blocks in rows, each block a little out of line. Their parapet is broken down to a kerb in places.
/// </summary>
sealed class Masonry(Paints paints, Func<Vector2, SceneryMesh> meshAt, uint seed)
{
    const string Stone = "quay";
    const string Moss = "kelp";
    const float RowHeight = 0.95f;
    const float BlockLength = 1.6f;
    const float KerbHeight = 0.2f;
    const float Bevel = 0.1f;

    /// <summary>The floor on top of the wall covers the ends of its blocks.</summary>
    const float Sunk = 0.03f;

    /// <summary>How far each row stands in behind the one below.</summary>
    const float Batter = 0.1f;

    /// <summary>With more moss than this a block no longer looks like stone.</summary>
    const float MostMoss = 0.55f;

    Dice dice = new(seed);

    /// <summary>The outer face of a wall.</summary>
    /// <param name="lost">The share of its parapet that has fallen, 0 to 1.</param>
    public void Build(Outline outline, float height, float lost)
    {
        var rows = Math.Max(1, (int)MathF.Round(height / RowHeight));
        var blocks = Math.Max(4, (int)MathF.Round(outline.Length / BlockLength));
        for (var row = 0; row < rows; row++)
        {
            var joints = Joints(outline, blocks, row % 2 * 0.5f);
            for (var i = 0; i < blocks; i++)
                Block(outline, joints[i], joints[i + 1], height * row / rows, height * (row + 1) / rows, (rows - 1 - row) * Batter, isLowest: row == 0);
        }
        var parapet = Joints(outline, (int)(blocks * 1.2f), 0.25f);
        var isLost = false;
        for (var i = 0; i + 1 < parapet.Length; i++)
        {
            // What stands and what fell comes in runs.
            if (dice.Roll() < 0.45f) isLost = dice.Roll() < lost;
            Merlon(outline, parapet[i], parapet[i + 1], height, isLost ? KerbHeight : 0.4f + dice.Roll() * 0.3f, moss: 0);
        }
    }

    /// <summary>A row of mossy stones on the ground, round what has no wall of its own.</summary>
    public void BuildKerb(Outline outline)
    {
        var joints = Joints(outline, (int)(outline.Length / BlockLength), 0);
        for (var i = 0; i + 1 < joints.Length; i++) Merlon(outline, joints[i], joints[i + 1], 0, 2 * KerbHeight, moss: 1);
    }

    float[] Joints(Outline outline, int count, float shift)
    {
        var joints = new float[count + 1];
        for (var i = 0; i < count; i++) joints[i] = (i + shift + dice.Centred() * 0.35f) / count * outline.Length;
        joints[count] = joints[0] + outline.Length;
        return joints;
    }

    void Block(Outline outline, float from, float to, float bottom, float top, float stand, bool isLowest)
    {
        var (a, b) = (outline.At(from), outline.At(to));
        var middle = (from + to) / 2;
        // Round a corner the blocks are short, or they would stick out of the wall.
        if (to - from > 0.4f && Vector2.Distance(outline.At(middle), (a + b) / 2) > 0.08f)
        {
            Block(outline, from, middle, bottom, top, stand, isLowest);
            Block(outline, middle, to, bottom, top, stand, isLowest);
            return;
        }
        if (Vector2.Distance(a, b) < 0.2f) return;
        var along = Vector2.Normalize(b - a);
        var outwards = new Vector2(along.Y, -along.X);
        stand += dice.Roll() * 0.12f;
        var colour = Colour(isLowest ? 0.35f : 0.12f);
        var mesh = meshAt(a);

        // The front is smaller than the back by a bevel, so that rows and joints catch the light.
        Vector3 Back(Vector2 p, float y) => (p + outwards * (stand - Bevel - (y == top ? Batter + 0.12f : 0))).AtHeight(y == top ? y - Sunk : y);
        Vector3 Front(Vector2 p, float inwards, float y) => (p + along * inwards + outwards * stand).AtHeight(y);
        var low = isLowest ? bottom : bottom + Bevel;
        var (a0, b0, b1, a1) = (Back(a, bottom), Back(b, bottom), Back(b, top), Back(a, top));
        var (c0, d0, d1, c1) = (Front(a, Bevel, low), Front(b, -Bevel, low), Front(b, -Bevel, top - Bevel), Front(a, Bevel, top - Bevel));
        mesh.Quad(c0, d0, d1, c1, colour, isLowest ? 0.55f : 0.8f);
        mesh.Quad(c1, d1, b1, a1, colour * 1.25f);
        mesh.Quad(a0, c0, c1, a1, colour * 0.75f);
        mesh.Quad(d0, b0, b1, d1, colour * 0.75f);
        if (!isLowest) mesh.Quad(a0, b0, d0, c0, colour * 0.5f);
    }

    /// <summary>A block of the parapet, with worn edges and moss on top.</summary>
    void Merlon(Outline outline, float from, float to, float bottom, float height, float moss)
    {
        var (a, b) = (outline.At(from), outline.At(to));
        if (Vector2.Distance(a, b) < 0.35f) return;
        var along = Vector2.Normalize(b - a);
        var depth = new Vector2(-along.Y, along.X) * (0.55f + dice.Roll() * 0.15f);
        var gap = along * (0.02f + dice.Roll() * 0.06f);
        Span<Vector2> foot = [a + gap, b - gap, b - gap + depth, a + gap + depth];
        var lean = dice.Centred() * 0.3f * height;
        var colour = Colour(moss) * (1 - 0.25f * moss);
        var mesh = meshAt(a);

        var middle = (foot[0] + foot[2]) / 2;
        Span<Vector3> low = stackalloc Vector3[4], edge = stackalloc Vector3[4], top = stackalloc Vector3[4];
        for (var i = 0; i < 4; i++)
        {
            var rise = bottom + height + (i is 1 or 2 ? lean : 0);
            low[i] = foot[i].AtHeight(bottom);
            edge[i] = foot[i].AtHeight(rise - 0.08f);
            top[i] = Vector2.Lerp(foot[i], middle, 0.2f).AtHeight(rise);
        }
        var covered = Vector3.Lerp(colour * 1.1f, paints.Mix(Moss, 0.4f + dice.Roll() * 0.2f), MathF.Max(0, dice.Roll() - 0.4f));
        for (var i = 0; i < 4; i++)
        {
            var next = (i + 1) % 4;
            mesh.Quad(low[i], low[next], edge[next], edge[i], colour, 0.7f);
            mesh.Quad(edge[i], edge[next], top[next], top[i], colour * 1.3f);
        }
        mesh.Quad(top[0], top[1], top[2], top[3], covered);
    }

    Vector3 Colour(float moss)
    {
        var stone = paints.Mix(Stone, 0.22f + dice.Roll() * 0.42f);
        return Vector3.Lerp(stone, paints.Mix(Moss, 0.45f), MathF.Min(MostMoss, dice.Roll() * dice.Roll() * moss * 1.6f));
    }
}
