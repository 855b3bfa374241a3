/*
 * Walks the tree of each open screen once a frame and turns it into quads. DrawOnScreen begins the
 * batch, makes a brush for the whole window, calls Draw for each screen in sight and flushes at
 * the end. Draw paints a widget before its children and hands them a changed copy of its brush, so
 * opacity, ink, light, clip and motion pass down but never back up or to siblings. Images and
 * texts share one batch, which keeps their order on the screen.
 */
using Tidehold.Client.Drawing;
using Tidehold.Client.Models;
using Tidehold.Client.Window;
using Tidehold.Engine.Content;
using Tidehold.Engine.Widgets;
using Color = Tidehold.Engine.Color;

namespace Tidehold.Client.Widgets;

/// <summary>Draws the open screens as their widgets say, sharp at any size of the window.</summary>
sealed class WidgetPainter : IFrameLayer, IDisposable
{
    static readonly Color ink = new(0.918f, 0.949f, 0.980f);

    readonly Screens screens;
    readonly DrawCount count;
    readonly Atlas atlas = new();
    readonly TypeSetter type;
    readonly QuadBatch batch;
    readonly PictureSheet pictures;
    readonly PortraitStudio studio;
    readonly FacePainter faces;
    readonly ImagePainter images;
    readonly TextPainter texts;

    public WidgetPainter(Screens screens, ContentFolder content, ModelLibrary models, DrawCount count)
    {
        (this.screens, this.count) = (screens, count);
        // The text painter draws only blocks of the kind this typesetter makes, so the screens
        // must lay out their texts with it.
        screens.Typeface = type = new TypeSetter(InterFont.Load(content));
        batch = new QuadBatch(atlas);
        pictures = new PictureSheet(atlas, content, screens.Store.Pictures);
        studio = new PortraitStudio(models);
        faces = new FacePainter(studio);
        pictures.Add("portrait", faces);
        pictures.Add("body", new BodyPainter(studio));
        images = new ImagePainter(batch, new PanelPainter(batch, new FillSheet(atlas)), pictures);
        texts = new TextPainter(batch, new GlyphSheet(atlas));
    }

    /// <summary>Registers a painter for all picture keys of the form "word:name".</summary>
    public void Add(string word, IPicturePainter painter) => pictures.Add(word, painter);

    /// <inheritdoc cref="PictureSheet.Preload"/>
    public void Preload(string picture) => pictures.Preload(picture);

    public void DrawOnScreen(FrameView view)
    {
        // The screens' size in design units: a window of 1920×1080 has scale 1.5 and gives
        // 1280×720, while 2560×1080 has the same scale and gives about 1707×720.
        screens.Size = view.Size / view.Scale;
        images.Time = (float)view.Time;
        batch.Begin(view.Size, count);
        // Widgets count from the lower left corner, pixels from the upper left one.
        var toPixels = new Matrix3x2(view.Scale, 0, 0, -view.Scale, 0, view.Size.Y);
        // With scale 1.5 and a height of 1080, the point (100, 100) lands on pixel (150, 930). The
        // clip starts as the whole window and is only narrowed further down.
        var brush = new Brush(toPixels, new Box(Vector2.Zero, view.Size), ink);
        for (var i = 0; i < screens.Open.Count; i++)
            if (screens.Open[i].IsInSight) Draw(screens.Open[i], brush);
        batch.Flush();
    }

    public void Dispose()
    {
        // What draws goes before what it draws from: the faces before their studio, and the atlas
        // last.
        batch.Dispose();
        pictures.Dispose();
        faces.Dispose();
        studio.Dispose();
        type.Dispose();
        atlas.Dispose();
    }

    void Draw(Widget widget, Brush brush)
    {
        var size = widget.Size;
        var own = brush with { Opacity = brush.Opacity * widget.Opacity, Ink = widget.Ink ?? brush.Ink };
        if (widget is { Motion: { } motion, Presence: < 1 }) own = Move(own, motion, widget.Presence, size, widget);
        // Leaves out the children as well: their opacity is multiplied by this one.
        if (own.Opacity <= 0.002f || widget.Scale.X == 0 || widget.Scale.Y == 0) return;
        if (widget is Image image) own = Draw(image, size, own);
        else if (widget is Text text) texts.Draw(text, size, Local(own, widget));
        // Cut from the inherited clip, so a child that clips can't show more than its parent does.
        if (widget.Clips) own = own with { Clip = own.Clip.Cut(BoxOf(size, Local(own, widget))) };
        if (own.Clip.IsEmpty) return;
        foreach (var child in widget.Children)
            if (child.IsInSight && !IsScrolledAway(child, own)) Draw(child, own);
    }

    /// <summary>A row of a long list that lies well above or below what can be seen of the list.</summary>
    static bool IsScrolledAway(Widget row, Brush brush)
    {
        // In pixels: what shadows and badges may reach over a row.
        const float Overhang = 120;
        // Only a group that doesn't lay its children in a row can leave them out here.
        if (row.Parent!.Group is null or { Kind: GroupKind.Row }) return false;
        var box = BoxOf(row.Size, Local(brush, row));
        // With a clip from 100 to 500, a row is left out if it ends above -20 or begins below 620.
        return box.Last.Y < brush.Clip.First.Y - Overhang || box.First.Y > brush.Clip.Last.Y + Overhang;
    }

    /// <summary>Draws the image itself; what lies on it follows the button's state.</summary>
    Brush Draw(Image image, Vector2 size, Brush brush)
    {
        var panel = image.Panel;
        var inkSink = 0f;
        if (image is Button { Look: { } look } button)
        {
            var state = look[button.State];
            // A state without a panel falls back to the image's own, then to that of the normal
            // state.
            panel = state.Panel ?? panel ?? look.Normal.Panel;
            inkSink = state.InkSink;
            brush = Sunk(brush, state.Sink) with { Light = brush.Light * state.Light, Ink = state.Ink ?? image.Ink ?? brush.Ink };
        }
        else if (image is TextInput { IsFocused: true, FocusedPanel: { } focused }) panel = focused;
        images.Draw(image, panel, size, Local(brush, image));
        // The panel is already drawn, so this second shift moves only the children, while the
        // state's Sink moved both.
        return inkSink == 0 ? brush : Sunk(brush, inkSink);
    }

    /// <summary>
    /// For painting and measuring only. The result must not be passed to children, whose own
    /// ToScreen already leads to the screen and would be applied on top of this one.
    /// </summary>
    static Brush Local(Brush brush, Widget widget) => brush with { ToPixels = widget.ToScreen * brush.ToPixels };

    /// <summary>
    /// Shifts before the change to pixels, where y still runs up, so the distance grows with the
    /// window: 2 units at scale 1.5 are 3 pixels.
    /// </summary>
    static Brush Sunk(Brush brush, float down) => brush with { ToPixels = Matrix3x2.CreateTranslation(0, -down) * brush.ToPixels };

    static Brush Move(Brush brush, Motion motion, float presence, Vector2 size, Widget widget)
    {
        // The share of the motion still to go. With a motion scale of 0.8 and half of it left, the
        // widget is drawn at 0.9.
        var left = 1 - motion.Ease(presence);
        // The middle is taken in screen units because the scaling comes before the change to
        // pixels.
        var middle = Vector2.Transform(size / 2, widget.ToScreen);
        var scale = 1 + (motion.Scale - 1) * left;
        return brush with
        {
            ToPixels = Matrix3x2.CreateScale(scale, middle) * Matrix3x2.CreateTranslation(motion.From * left) * brush.ToPixels,
            MotionScale = brush.MotionScale * scale,
            Opacity = brush.Opacity * Math.Clamp(1 + (motion.Opacity - 1) * left, 0, 1),
        };
    }

    static Box BoxOf(Vector2 size, Brush local)
    {
        var place = new Place(size, local.ToPixels);
        return new Box(place.Center - place.Half, place.Center + place.Half);
    }
}
