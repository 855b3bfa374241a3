using Raylib_cs;
using Tidehold.Client.Drawing;

namespace Tidehold.Client.World.Ground;

/// <summary>
/// The painted ground around the camera, in one picture that wraps around: what comes into view at one edge
/// is painted over what left at the other. So the whole map needs no more memory than one screen of it.
/// </summary>
sealed class GroundPicture : IDisposable
{
    /// <summary>Units that the picture spans. It must be wider than what the camera sees.</summary>
    const float Span = 96;

    const float PatchSize = 4;
    const int Patches = (int)(Span / PatchSize);

    /// <summary>Mip levels that are kept up to date, for distant ground.</summary>
    const int Levels = 3;

    static readonly WrappingGrid grid = new(Patches);

    readonly uint[] framebuffers = new uint[Levels];

    /// <summary>The patch that each slot holds, and whether it is painted or only copied from the overview.</summary>
    readonly ((int X, int Y)? Patch, bool IsSharp)[] slots = new ((int, int)?, bool)[Patches * Patches];

    readonly List<(int X, int Y)> missing = new(Patches * Patches);
    readonly PatchPainter painter;
    readonly GroundOverview overview;

    public GroundPicture(PatchPainter painter, GroundOverview overview)
    {
        (this.painter, this.overview) = (painter, overview);
        var side = painter.Texels * Patches;
        Picture = GpuPicture.Load([], side, side, PixelFormat.UncompressedR8G8B8A8, TextureFilter.Trilinear, TextureWrap.Repeat, Levels);
        OpenGl.LimitLevels(Picture.Id, Levels);
        for (var level = 0; level < Levels; level++)
        {
            framebuffers[level] = Rlgl.LoadFramebuffer();
            Rlgl.FramebufferAttach(framebuffers[level], Picture.Id, FramebufferAttachType.ColorChannel0, FramebufferAttachTextureType.Texture2D, level);
        }
    }

    public GpuPicture Picture { get; }

    /// <summary>Lower left corner and size of one of its repetitions.</summary>
    public static Vector3 Area => new(0, 0, Span);

    public static bool Holds(Vector2 min, Vector2 max) => MathF.Max(max.X - min.X, max.Y - min.Y) <= Span - PatchSize;

    /// <summary>Has everything painted anew.</summary>
    public void Clear() => Array.Clear(slots);

    /// <summary>
    /// Fills what is missing between two corners from the overview, which is cheap, and paints some patches of it sharp,
    /// the nearest to a point first.
    /// </summary>
    public void Update(Vector2 min, Vector2 max, Vector2 focus, int patches, DrawCount count)
    {
        FillMissing(min, max, count);
        for (; patches > 0 && NearestCoarse(min, max, focus) is { } patch; patches--) Paint(patch.X, patch.Y, count);
    }

    public void Dispose()
    {
        foreach (var framebuffer in framebuffers) Rlgl.UnloadFramebuffer(framebuffer);
        Picture.Unload();
    }

    void FillMissing(Vector2 min, Vector2 max, DrawCount count)
    {
        missing.Clear();
        for (var y = (int)MathF.Floor(min.Y / PatchSize); y * PatchSize < max.Y; y++)
            for (var x = (int)MathF.Floor(min.X / PatchSize); x * PatchSize < max.X; x++)
            {
                if (slots[grid.Slot(x, y)].Patch == (x, y)) continue;
                slots[grid.Slot(x, y)] = ((x, y), IsSharp: false);
                missing.Add((x, y));
            }
        if (missing.Count == 0) return;

        for (var level = 0; level < Levels; level++)
        {
            Begin(level);
            foreach (var (x, y) in missing)
            {
                Cover(x, y, level);
                overview.Copy(new Vector2(x, y) * PatchSize, PatchSize, count);
            }
        }
        PaintTarget.End();
    }

    (int X, int Y)? NearestCoarse(Vector2 min, Vector2 max, Vector2 focus)
    {
        (int, int)? nearest = null;
        var distance = float.MaxValue;
        for (var y = (int)MathF.Floor(min.Y / PatchSize); y * PatchSize < max.Y; y++)
            for (var x = (int)MathF.Floor(min.X / PatchSize); x * PatchSize < max.X; x++)
            {
                if (slots[grid.Slot(x, y)].IsSharp) continue;
                var away = Vector2.DistanceSquared(focus, new Vector2(x + 0.5f, y + 0.5f) * PatchSize);
                if (away < distance) (nearest, distance) = ((x, y), away);
            }
        return nearest;
    }

    void Paint(int x, int y, DrawCount count)
    {
        var corner = new Vector2(x, y) * PatchSize;
        painter.Lay(corner, PatchSize, count);
        for (var level = 0; level < Levels; level++)
        {
            Begin(level);
            Cover(x, y, level);
            painter.Finish(corner, PatchSize, count);
        }
        PaintTarget.End();
        slots[grid.Slot(x, y)].IsSharp = true;
    }

    void Begin(int level)
    {
        Rlgl.EnableFramebuffer(framebuffers[level]);
        Rlgl.DisableColorBlend();
    }

    /// <summary>Sets the viewport on a patch's slot.</summary>
    void Cover(int x, int y, int level)
    {
        var texels = painter.Texels >> level;
        Rlgl.Viewport(grid.Wrap(x) * texels, grid.Wrap(y) * texels, texels, texels);
    }
}
