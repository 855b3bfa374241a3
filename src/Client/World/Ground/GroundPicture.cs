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
    public const float Span = 96;

    const float PatchSize = 4;
    const int Patches = (int)(Span / PatchSize);

    /// <summary>Patches painted in one frame, and the number of missing ones that means the camera jumped.</summary>
    const int PatchesPerFrame = 2, Jump = 36;

    /// <summary>At a low frame rate more goes missing in each frame, and more must be painted.</summary>
    const int CatchUpFrames = 3;

    /// <summary>Mip levels that are kept up to date, for distant ground.</summary>
    const int Levels = 3;

    static readonly WrappingGrid grid = new(Patches);

    readonly uint[] framebuffers = new uint[Levels];
    readonly (int X, int Y)?[] held = new (int, int)?[Patches * Patches];
    readonly PatchPainter painter;
    readonly ShadeMap shade;
    readonly WorldLight light;

    public GroundPicture(PatchPainter painter, ShadeMap shade, WorldLight light)
    {
        (this.painter, this.shade, this.light) = (painter, shade, light);
        var side = painter.Texels * Patches;
        Picture = GpuPicture.Load([], side, side, PixelFormat.UncompressedR8G8B8A8, TextureFilter.Trilinear, TextureWrap.Repeat);
        for (var level = 0; level < Levels; level++)
        {
            framebuffers[level] = Rlgl.LoadFramebuffer();
            Rlgl.FramebufferAttach(framebuffers[level], Picture.Id, FramebufferAttachType.ColorChannel0, FramebufferAttachTextureType.Texture2D, level);
        }
    }

    public GpuPicture Picture { get; }

    /// <summary>
    /// Paints what is missing between two corners, the nearest to their middle first: a little in each frame while the
    /// camera glides, everything at once where it jumped.
    /// </summary>
    public void Update(Vector2 min, Vector2 max, DrawCount count)
    {
        var missing = CountMissing(min, max);
        var toPaint = missing > Jump ? missing : Math.Min(missing, Math.Max(PatchesPerFrame, missing / CatchUpFrames));
        for (var i = 0; i < toPaint; i++)
            if (NearestMissing(min, max) is { } patch) Paint(patch.X, patch.Y, count);
    }

    public void Dispose()
    {
        foreach (var framebuffer in framebuffers) Rlgl.UnloadFramebuffer(framebuffer);
        Picture.Unload();
    }

    int CountMissing(Vector2 min, Vector2 max)
    {
        var missing = 0;
        for (var y = (int)MathF.Floor(min.Y / PatchSize); y * PatchSize < max.Y; y++)
            for (var x = (int)MathF.Floor(min.X / PatchSize); x * PatchSize < max.X; x++)
                if (held[grid.Slot(x, y)] != (x, y)) missing++;
        return missing;
    }

    (int X, int Y)? NearestMissing(Vector2 min, Vector2 max)
    {
        var near = (min + max) / 2;
        (int, int)? nearest = null;
        var distance = float.MaxValue;
        for (var y = (int)MathF.Floor(min.Y / PatchSize); y * PatchSize < max.Y; y++)
            for (var x = (int)MathF.Floor(min.X / PatchSize); x * PatchSize < max.X; x++)
            {
                if (held[grid.Slot(x, y)] == (x, y)) continue;
                var away = Vector2.DistanceSquared(near, new Vector2(x + 0.5f, y + 0.5f) * PatchSize);
                if (away < distance) (nearest, distance) = ((x, y), away);
            }
        return nearest;
    }

    void Paint(int x, int y, DrawCount count)
    {
        var corner = new Vector2(x, y) * PatchSize;
        painter.Lay(corner, PatchSize, count);
        Rlgl.DisableColorBlend();
        for (var level = 0; level < Levels; level++)
        {
            var texels = painter.Texels >> level;
            Rlgl.EnableFramebuffer(framebuffers[level]);
            Rlgl.Viewport(grid.Wrap(x) * texels, grid.Wrap(y) * texels, texels, texels);
            painter.Finish(corner, PatchSize, shade, light, count);
        }
        PaintTarget.End();
        held[grid.Slot(x, y)] = (x, y);
    }
}
