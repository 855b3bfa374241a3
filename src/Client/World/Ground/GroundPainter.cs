using Raylib_cs;
using Tidehold.Client.Drawing;
using Tidehold.Client.Window;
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
    const float Farthest = 80;

    readonly PatchPainter patches;
    readonly ShadeMap shade;
    readonly GroundPicture picture;
    readonly GroundMesh dry;
    readonly GroundMesh wet;
    readonly GpuPicture waves = Waves.Paint();
    readonly GroundShader dryShader = new(defines: "");
    readonly GroundShader wetShader = new("#define WATER");
    readonly SceneryPainter scenery;

    public GroundPainter(BuiltScenery built, SceneryPainter scenery, WorldLight light, DrawCount count)
    {
        this.scenery = scenery;
        var terrain = built.Terrain;
        patches = new PatchPainter(built, texels: 128);
        shade = new ShadeMap(terrain, scenery, light, count);
        picture = new GroundPicture(patches, shade, light);
        dry = new GroundMesh(terrain, wet: false);
        wet = new GroundMesh(terrain, wet: true);
    }

    /// <summary>Paints what has come into view. Must run before the frame begins.</summary>
    public void Prepare(FrameView view, DrawCount count)
    {
        var (min, max) = Seen(view);
        picture.Update(min, max, count);
    }

    public void Draw(FrameView view, WorldLight light, GroundVeil veil, DrawCount count)
    {
        var (min, max) = Seen(view);
        picture.Picture.Bind(0);
        waves.Bind(1);
        veil.Bind(2);
        dryShader.Use(view, light, veil);
        scenery.DrawTops(count);
        dry.Draw(min.Y, max.Y, count);
        wetShader.Use(view, light, veil);
        wet.Draw(min.Y, max.Y, count);
    }

    /// <summary>How much sun a place gets, 0 to 1.</summary>
    public float Lit(Vector2 place) => shade.Lit(place);

    public void Dispose()
    {
        patches.Dispose();
        shade.Dispose();
        picture.Dispose();
        dry.Dispose();
        wet.Dispose();
        waves.Unload();
        dryShader.Dispose();
        wetShader.Dispose();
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
        var middle = (min + max) / 2;
        var reach = Vector2.Min((max - min) / 2 + new Vector2(Ahead), new Vector2(GroundPicture.Span / 2 - 2));
        return (middle - reach, middle + reach);
    }
}
