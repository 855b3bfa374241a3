using Tidehold.Client.Drawing;
using Tidehold.Client.Window;
using Tidehold.Client.World.Land;
using Tidehold.Client.World.Scenery;
using Tidehold.Client.World.Veil;
using Tidehold.Engine.Ground;

namespace Tidehold.Client.World.Ground;

/// <summary>Draws the ground with its water, and the tops of walls.</summary>
sealed class GroundPainter : IDisposable
{
    /// <summary>Units beyond the picture's edge that are painted before they are seen.</summary>
    const float Ahead = 3;

    /// <summary>A corner of the picture that shows the sky meets the ground nowhere.</summary>
    const float Farthest = 120;

    /// <summary>Patches painted sharp in one frame. Plain quality is for machines without a graphics card.</summary>
    const int PlainPatches = 2, Patches = 8;

    readonly PatchPainter patches;
    readonly ShadeMap shade;
    readonly GroundOverview overview;
    readonly GroundMesh dry;
    readonly GroundMesh wet;
    readonly GpuPicture waves = Waves.Paint();
    readonly GroundShader dryShader = new(defines: "");
    readonly GroundShader wetShader = new("#define WATER");
    GroundPicture? picture;
    SceneryPainter? scenery;

    public GroundPainter(Terrain terrain)
    {
        shade = new ShadeMap(terrain);
        patches = new PatchPainter(terrain, shade, texels: 128);
        overview = new GroundOverview(terrain.Land, patches);
        dry = new GroundMesh(terrain, wet: false);
        wet = new GroundMesh(terrain, wet: true);
    }

    public bool IsLoaded => picture != null && overview.IsPainted;

    /// <summary>Has the ground painted as one side sees it, by <see cref="LoadMore"/>.</summary>
    public void Show(BuiltScenery built, SceneryPainter scenery, WorldLight light, DrawCount count)
    {
        this.scenery = scenery;
        shade.Show(scenery, light, count);
        patches.Show(built, light);
        overview.Restart();
        picture?.Clear();
    }

    /// <summary>Paints one part. Call it once a frame until all <see cref="IsLoaded"/>: in one frame, that would halt the screens in front.</summary>
    public void LoadMore(DrawCount count)
    {
        if (picture == null) picture = new GroundPicture(patches, overview);
        else if (!shade.IsPainted) shade.PaintMore();
        else overview.PaintMore(count);
    }

    /// <summary>Paints what has come into view, some of it sharp. Must run before the frame begins.</summary>
    public void Prepare(FrameView view, DrawCount count) => Paint(view, view.Quality == Quality.Plain ? PlainPatches : Patches, count);

    /// <summary>Paints all that is in view sharp, however long it takes.</summary>
    public void Sharpen(FrameView view, DrawCount count) => Paint(view, int.MaxValue, count);

    public void Draw(FrameView view, WorldLight light, GroundVeil veil, DrawCount count)
    {
        var (min, max) = Seen(view);
        var (ground, area) = GroundPicture.Holds(min, max) ? (picture!.Picture, GroundPicture.Area) : (overview.Picture, overview.Area);
        ground.Bind(0);
        waves.Bind(1);
        veil.Bind(2);
        dryShader.Use(view, light, veil, area);
        scenery!.DrawTops(count);
        dry.Draw(min.Y, max.Y, count);
        wetShader.Use(view, light, veil, area);
        wet.Draw(min.Y, max.Y, count);
    }

    /// <summary>How much sun a place gets, 0 to 1.</summary>
    public float Lit(Vector2 place) => shade.Lit(place);

    public void Dispose()
    {
        patches.Dispose();
        shade.Dispose();
        overview.Dispose();
        picture?.Dispose();
        dry.Dispose();
        wet.Dispose();
        waves.Unload();
        dryShader.Dispose();
        wetShader.Dispose();
    }

    void Paint(FrameView view, int sharpPatches, DrawCount count)
    {
        var (min, max) = Seen(view);
        if (GroundPicture.Holds(min, max)) picture!.Update(min, max, view.Focus, sharpPatches, count);
    }

    /// <summary>The ground between the corners of the picture, also what walls lift into it.</summary>
    static (Vector2 Min, Vector2 Max) Seen(FrameView view)
    {
        var (min, max) = (new Vector2(float.MaxValue), new Vector2(float.MinValue));
        for (var i = 0; i < 4; i++)
        {
            var corner = view.Camera.ToGround(view.Size * new Vector2(i & 1, i >> 1), view.Size);
            corner = Vector3.Clamp(corner, view.Camera.Eye - new Vector3(Farthest), view.Camera.Eye + new Vector3(Farthest));
            min = Vector2.Min(min, corner.OnGround());
            max = Vector2.Max(max, corner.OnGround());
        }
        return (min - new Vector2(Ahead), max + new Vector2(Ahead));
    }
}
