/*
 * Turns the playing effects into quads and meshes, in two passes a frame. Step advances the
 * player; each pass then stores the camera, walks the acts from oldest to newest and adds the
 * layers that belong to that pass. Add picks a frame and an opacity for each live piece, makes a
 * brush from the layer's curves and hands both to the builder for the layer's kind. The quads
 * share one batch, atlas and shader, and in the world pass the collected meshes are drawn before
 * them.
 */
using Raylib_cs;
using Tidehold.Client.Drawing;
using Tidehold.Client.Models;
using Tidehold.Client.Window;
using Tidehold.Engine.Content;
using Tidehold.Engine.Effects;

namespace Tidehold.Client.Effects;

/// <summary>
/// Draws all that an <see cref="EffectPlayer"/> plays: signs and lights in one call before the units,
/// everything that faces the camera in one call after them.
/// </summary>
public sealed partial class EffectPainter : IFrameLayer, IDisposable
{
    /// <summary>
    /// AddQuad and AddSegment drop whatever comes after the batch is full, so the newest effects
    /// lose out first.
    /// </summary>
    const int MostQuads = 8192;

    /// <summary>An opacity that rounds to nothing in a byte.</summary>
    const float Transparent = 0.004f;

    readonly EffectPlayer player;
    readonly EffectPaint[] sidePaints;
    readonly DrawCount count;
    readonly ShaderProgram shader = new("effects");
    readonly int viewProjection;
    readonly Texture atlas;
    readonly EffectMeshes meshes;
    readonly QuadStream<EffectVertex> quads = new(MostQuads, EffectVertex.Layout);

    /// <summary>
    /// Set at the start of each pass; the builders read it, so none may run before that.
    /// </summary>
    WorldCamera camera = new();

    public EffectPainter(ContentFolder content, EffectCatalogue catalogue, EffectPlayer player, GameWindow window, ModelLibrary models)
    {
        this.player = player;
        count = window.Count;
        meshes = new EffectMeshes(models, window.World);
        meshes.Preload();
        sidePaints = catalogue.SidePaints;
        viewProjection = shader.Uniform("viewProjection");
        // The same texture unit that Draw binds the atlas to.
        shader.Bind("atlas", 0);
        atlas = Texture.Load(content.PathOf(EffectCatalogue.AtlasPicture));
    }

    public void Step(FrameView view) => player.Step(view.Delta);

    public void DrawOnGround(FrameView view) => Draw(view, onGround: true);

    public void DrawInWorld(FrameView view) => Draw(view, onGround: false);

    /// <summary>
    /// Releases only what the painter created itself; the player, window and models belong to the
    /// caller.
    /// </summary>
    public void Dispose()
    {
        quads.Dispose();
        meshes.Dispose();
        atlas.Dispose();
        shader.Dispose();
    }

    void Draw(FrameView view, bool onGround)
    {
        camera = view.Camera;
        // An effect whose view is removed is still drawn, hidden or not, because it has yet to
        // fade out.
        foreach (var act in player.Acts)
            if (act.View.IsRemoved || !act.View.IsHidden) Add(act.Effect, onGround);
        if (!onGround)
        {
            // Meshes write depth; the quads after them don't.
            Rlgl.EnableDepthMask();
            meshes.Draw(view, count);
            Rlgl.DisableDepthMask();
        }
        if (quads.Count == 0) return;

        shader.Use();
        ShaderProgram.Set(viewProjection, camera.ViewProjection);
        atlas.Bind(0);
        quads.Draw(count);
    }

    void Add(PlayingEffect effect, bool onGround)
    {
        for (var i = 0; i < effect.Layers.Length; i++)
        {
            var playing = effect.Layers[i];
            var layer = playing.Layer;
            if (layer.LiesOnGround != onGround) continue;
            if (playing.Trail is { } path)
            {
                AddTrail(effect, layer, path);
                continue;
            }
            var stance = effect.Stance.In(layer);
            foreach (ref readonly var piece in playing.Pieces)
            {
                var share = PieceMotion.Share(layer, piece, effect.Time);
                // Below 0 the piece isn't born yet, above 1 its life is over. Pieces that loop
                // wrap around and never get here with such a share.
                if (share is < 0 or > 1) continue;
                // A piece that rides follows the host's current frame and fades with it; others
                // keep the frame stored in the piece and fade more slowly. 0.2 seconds after the
                // end, Presence has dropped to a fifth and Remainder only to about 0.71.
                var brush = BrushOf(effect, layer, share, layer.Rides ? effect.Presence : effect.Remainder);
                ref readonly var within = ref layer.Rides ? ref stance : ref piece.Left;
                if (brush.Alpha <= Transparent) continue;
                switch (layer.Kind)
                {
                    case LayerKind.Sign or LayerKind.Light:
                        AddSign(effect, layer, piece, within, share, brush, i);
                        break;
                    case LayerKind.Sprite:
                        AddSprite(effect, layer, piece, within, share, brush);
                        break;
                    case LayerKind.Ribbon:
                        AddRibbon(effect, layer, piece, within, share, brush);
                        break;
                    case LayerKind.Mesh:
                        // A mesh gets only the main colour: the brush's alpha decides whether it
                        // is drawn, not how opaque it is.
                        AddMesh(effect, layer, piece, within, share, brush.Paint.Main);
                        break;
                    case LayerKind.Beam:
                        AddBeam(effect, layer, within, share, brush);
                        break;
                }
            }
        }
    }

    Brush BrushOf(PlayingEffect effect, EffectLayer layer, float share, float presence) => new(
        ShapeOf(effect, layer),
        PaintAt(effect, layer, share),
        layer.Alpha.At(share) * presence,
        layer.Melt.At(share),
        layer.Cover);

    static AtlasRegion ShapeOf(PlayingEffect effect, EffectLayer layer)
    {
        if (layer.Shapes.Length == 0) return default;
        // A single shape serves every side; otherwise the side is the index, so the array needs an
        // entry for each side that occurs.
        var shape = layer.Shapes[layer.Shapes.Length == 1 ? 0 : (int)effect.Side];
        if (layer.Flicker == 0) return shape;
        // Integer arithmetic scatters the flips: ticks 0 to 5 give 0, 2, 4, 7, 9, 11, that is
        // none, vertical, none, both, horizontal, both.
        var turn = (int)(effect.Time * layer.Flicker) * 7 / 3;
        if ((turn & 1) != 0) shape = shape with { Left = shape.Right, Right = shape.Left };
        if ((turn & 2) != 0) shape = shape with { Top = shape.Bottom, Bottom = shape.Top };
        return shape;
    }

    EffectPaint PaintAt(PlayingEffect effect, EffectLayer layer, float share)
    {
        // A tint wins over the side's paint, and that over the layer's own paints, of which there
        // must be at least one.
        if (effect.Tint is { } tint) return tint;
        if (layer.PaintedBySide) return sidePaints[(int)effect.Side];
        var paints = layer.Paints;
        if (paints.Length == 1) return paints[0];
        var place = Math.Clamp(share, 0, 1) * (paints.Length - 1);
        // Stopping at the last but one keeps step + 1 in range when share is 1. With 3 paints,
        // share 0.75 gives place 1.5: halfway between the second and the third.
        var step = Math.Min((int)place, paints.Length - 2);
        return EffectPaint.Between(paints[step], paints[step + 1], place - step);
    }

    /// <summary>A quad from its upper left corner on, counter-clockwise.</summary>
    void AddQuad(in Brush brush, Vector3 upperLeft, Vector3 lowerLeft, Vector3 lowerRight, Vector3 upperRight)
    {
        if (quads.IsFull) return;
        var corners = quads.Add();
        var (shape, dark, main, cover) = (brush.Shape, Pack(brush.Paint.Dark, brush.Melt),
            Pack(brush.Paint.Main, brush.Alpha), Bytes.Shares(brush.Cover, 0, 0, 0));
        Put(ref corners[0], upperLeft, shape.Left, shape.Top, dark, main, cover);
        Put(ref corners[1], lowerLeft, shape.Left, shape.Bottom, dark, main, cover);
        Put(ref corners[2], lowerRight, shape.Right, shape.Bottom, dark, main, cover);
        Put(ref corners[3], upperRight, shape.Right, shape.Top, dark, main, cover);
    }

    static Bytes Pack(Vector3 colour, float last) => Bytes.Shares(colour.X, colour.Y, colour.Z, last);

    static void Put(ref EffectVertex corner, Vector3 place, float x, float y, Bytes dark, Bytes main, Bytes cover)
    {
        corner.Place = place;
        corner.Shape = new Vector2(x, y);
        corner.DarkAndMelt = dark;
        corner.MainAndAlpha = main;
        corner.Cover = cover;
    }
}
