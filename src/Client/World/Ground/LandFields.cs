/*
 * Samples the terrain's grid once, at construction, into two pictures of four channels each, one
 * texel for each grid point. The first holds lane, water, sea and hall, the second ruins, cliffs,
 * trees and piers. Bind puts them in the slots the caller names.
 */
using System.Runtime.InteropServices;
using Raylib_cs;
using Tidehold.Client.Drawing;
using Tidehold.Client.World.Land;

namespace Tidehold.Client.World.Ground;

/// <summary>The terrain's distances as pictures, for the shader that lays the ground.</summary>
sealed class LandFields : IDisposable
{
    readonly GpuPicture fields;
    readonly GpuPicture walls;

    public LandFields(Terrain terrain)
    {
        fields = Upload(terrain, (column, row) =>
        {
            var place = terrain.Grid.At(column, row);
            // The lane's distance is scaled unsigned and so uses the whole range from 0 to 1; the
            // hall's value is stored as it comes, without scaling.
            return (Share(terrain.Lane, column, row, signed: false), Share(terrain.Water, column, row), Share(terrain.Sea, column, row), terrain.Hall(place));
        });
        walls = Upload(terrain, (column, row) => (
            Share(terrain.Ruins, column, row), Share(terrain.Cliffs, column, row), Share(terrain.Trees, column, row), Share(terrain.Piers, column, row)));
    }

    public void Bind(int fieldSlot, int wallSlot)
    {
        fields.Bind(fieldSlot);
        walls.Bind(wallSlot);
    }

    public void Dispose()
    {
        fields.Unload();
        walls.Unload();
    }

    /// <summary>
    /// Signed distances from -Reach to Reach become 0 to 1, with zero at 0.5: at a reach of 8, -4
    /// gives 0.25. Whoever reads the picture must undo the same scale.
    /// </summary>
    static float Share(DistanceField field, int column, int row, bool signed = true) =>
        signed ? field[column, row] / field.Reach / 2 + 0.5f : field[column, row] / field.Reach;

    /// <summary>In half precision: with bytes, the relief of the ground would show their steps.</summary>
    static GpuPicture Upload(Terrain terrain, Func<int, int, (float, float, float, float)> sample)
    {
        var grid = terrain.Grid;
        var pixels = new (Half, Half, Half, Half)[grid.Columns * grid.Rows];
        // Rows run in parallel without a lock because each writes only its own stretch of the
        // array; sample must therefore only read shared state.
        Parallel.For(0, grid.Rows, row =>
        {
            for (var column = 0; column < grid.Columns; column++)
            {
                var (x, y, z, w) = sample(column, row);
                pixels[row * grid.Columns + column] = ((Half)x, (Half)y, (Half)z, (Half)w);
            }
        });
        return GpuPicture.Load(
            MemoryMarshal.AsBytes(pixels.AsSpan()), grid.Columns, grid.Rows, PixelFormat.UncompressedR16G16B16A16, TextureFilter.Bilinear, TextureWrap.Clamp);
    }
}
