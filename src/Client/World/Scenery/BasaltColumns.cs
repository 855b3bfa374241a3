using Tidehold.Client.Models;
using Tidehold.Client.World.Land;
using Tidehold.Engine.Ground;

namespace Tidehold.Client.World.Scenery;

/// <summary>Cliffs of six-sided columns, lower towards their edge. A side shows only where the neighbour is lower.</summary>
sealed class BasaltColumns(Terrain terrain, Paints paints, Func<Vector2, SceneryMesh> meshAt)
{
    /// <summary>From a column's middle to its corners.</summary>
    const float Radius = 0.82f;

    /// <summary>How far inside its cliff a column's middle must lie, so that the kerb runs past it.</summary>
    const float Setback = 0.85f;

    static readonly float across = Radius * MathF.Sqrt(3);

    /// <summary>The coral and weed on the columns built so far.</summary>
    public List<Prop> Growth { get; } = [];

    public void Build(Wall wall)
    {
        var min = wall.Outline.Aggregate(Vector2.Min);
        var max = wall.Outline.Aggregate(Vector2.Max);
        var (fromRow, toRow) = ((int)(min.Y / (Radius * 1.5f)) - 1, (int)(max.Y / (Radius * 1.5f)) + 1);
        var (fromColumn, toColumn) = ((int)(min.X / across) - 1, (int)(max.X / across) + 1);
        for (var row = fromRow; row <= toRow; row++)
            for (var column = fromColumn; column <= toColumn; column++)
                if (Height(column, row, wall) is var height and > 0)
                    Column(column, row, height, wall);
    }

    static Vector2 Middle(int column, int row) => new((column + (row & 1) * 0.5f) * across, row * Radius * 1.5f);

    /// <summary>Zero where no column of this wall stands.</summary>
    float Height(int column, int row, Wall wall)
    {
        var middle = Middle(column, row);
        var inside = -terrain.Cliffs.At(middle);
        if (inside < Setback || !wall.Contains(middle)) return 0;
        var chance = Chance(column, row, 1);
        var rise = Math.Clamp(0.45f + inside * 0.34f, 0.35f, 1);
        // Crags and hollows a few columns wide; none so low that it looks like floor, none so high that it hides heroes.
        var crag = MathF.Sin(middle.X * 0.62f + MathF.Sin(middle.Y * 0.5f) * 1.7f) * MathF.Sin(middle.Y * 0.71f + 0.6f);
        return Math.Clamp(wall.Height * rise * (0.66f + 0.36f * crag + 0.62f * chance * chance), 0.7f, 3);
    }

    void Column(int column, int row, float height, Wall wall)
    {
        var middle = Middle(column, row);
        var mesh = meshAt(middle);
        Span<Vector3> top = stackalloc Vector3[6];
        for (var i = 0; i < 6; i++) top[i] = Corner(middle, i) with { Y = height };

        // Tops lean a little; their worn edges are lighter, and moss grows in patches across the broad middle.
        var lean = new Vector3((Chance(column, row, 2) - 0.5f) * 0.22f, 1, (Chance(column, row, 3) - 0.5f) * 0.22f);
        for (var i = 0; i < 6; i++) top[i].Y -= (top[i].X - middle.X) * lean.X + (top[i].Z - middle.Y) * lean.Z;
        var colour = paints.Mix("basalt", 0.06f + height * 0.12f + Chance(column, row, 4) * 0.2f);
        var green = paints.Mix("kelp", 0.22f + 0.16f * Chance(column, row, 4));
        Vector3 ColourAt(Vector3 place) => Vector3.Lerp(colour, green, MossAt(place));
        var hub = middle.AtHeight(height);
        Overgrow(hub, MossAt(hub), Chance(column, row, 6), Chance(column, row, 7));
        Span<Vector3> inner = stackalloc Vector3[6];
        for (var i = 0; i < 6; i++) inner[i] = Vector3.Lerp(top[i], hub, 0.2f) + new Vector3(0, 0.06f, 0);
        mesh.Fan(inner, Vector3.Normalize(lean), ColourAt);
        for (var i = 0; i < 6; i++) mesh.Quad(top[i], top[(i + 1) % 6], inner[(i + 1) % 6], inner[i], Vector3.Lerp(colour, ColourAt(top[i]), 0.7f) * 1.25f);

        for (var side = 0; side < 6; side++)
        {
            var (toColumn, toRow) = Neighbour(column, row, side);
            var foot = MathF.Max(0, Height(toColumn, toRow, wall) - 0.15f);
            if (foot >= height) continue;
            var (a, b) = (top[side], top[(side + 1) % 6]);
            mesh.Quad(a with { Y = foot }, b with { Y = foot }, b, a, colour * 0.9f, foot == 0 ? 0.5f : 0.7f);
        }
    }

    /// <summary>Ragged patches that run across the columns, 0 to 1.</summary>
    static float MossAt(Vector3 place)
    {
        var patch = MathF.Sin(place.X * 0.7f + MathF.Sin(place.Z * 0.6f) * 2) * MathF.Sin(place.Z * 0.65f + 1.3f);
        return Math.Clamp(patch * 1.5f + 0.25f + 0.55f * MathF.Sin(place.X * 4.1f + 2 * MathF.Sin(place.Z * 3.7f)), 0, 0.9f);
    }

    /// <summary>Weed grows in the moss, coral on the low bare columns that the tide reaches.</summary>
    void Overgrow(Vector3 top, float moss, float chance, float variety)
    {
        var model = moss > 0.6f ? (chance < 0.1f ? "bush" : chance < 0.5f ? "grass" : null) : top.Y < 1.6f && chance < 0.2f ? "coral" : null;
        if (model != null) Growth.Add(new Prop(model, top, variety * 360, 0.6f + 0.4f * variety));
    }

    /// <summary>Corners stray a little, alike for the three columns that share one.</summary>
    static Vector3 Corner(Vector2 middle, int number)
    {
        var (sin, cos) = MathF.SinCos(float.DegreesToRadians(number * 60 - 90));
        var corner = middle + new Vector2(cos, sin) * Radius;
        var key = Vector2.Round(corner * 8);
        var dice = new Dice((uint)((int)key.X * 7919 ^ (int)key.Y * 104729));
        dice.Roll();
        return new Vector3(corner.X + dice.Centred() * 0.42f, 0, corner.Y + dice.Centred() * 0.42f);
    }

    /// <summary>The column beyond the side that starts at a corner.</summary>
    static (int Column, int Row) Neighbour(int column, int row, int side)
    {
        var odd = row & 1;
        return side switch
        {
            0 => (column + odd, row - 1),
            1 => (column + 1, row),
            2 => (column + odd, row + 1),
            3 => (column + odd - 1, row + 1),
            4 => (column - 1, row),
            _ => (column + odd - 1, row - 1),
        };
    }

    static float Chance(int column, int row, int kind)
    {
        var dice = new Dice((uint)(column * 92821 ^ row * 68917 ^ kind * 28657));
        dice.Roll();
        return dice.Roll();
    }
}
