/*
 * Turns a WidgetLayout into live widgets under a parent. Build either registers a template or
 * calls BuildOne once per repetition, and BuildOne calls Build again for the children, so a whole
 * tree grows depth first. The Apply methods each copy one group of settings, and their order in
 * BuildOne matters, since later ones read what earlier ones or the children have set. Names of
 * looks are resolved through the store's LookTable: an unknown colour turns white, while an
 * unknown panel, motion, edge or button look throws.
 */
namespace Tidehold.Engine.Widgets.Layout;

/// <summary>Makes widgets of their description.</summary>
static class WidgetBuilder
{
    public static void Build(WidgetLayout layout, Widget onto, ScreenStore store)
    {
        if (layout.Template == true)
        {
            // The copy has Template cleared, so that building from it makes a widget instead of
            // registering a template again.
            onto.AddTemplate(new WidgetTemplate(layout with { Template = null }, onto, store));
            return;
        }
        // Without Times there is one widget; zero or less makes none.
        for (var i = 0; i < (layout.Times ?? 1); i++) BuildOne(layout, onto, store);
    }

    /// <summary>
    /// Makes exactly one widget with its children, ignoring Template and Times. A layout without a
    /// kind becomes an Image.
    /// </summary>
    public static Widget BuildOne(WidgetLayout layout, Widget onto, ScreenStore store)
    {
        Widget widget = layout.Kind switch
        {
            WidgetKind.Text => new Text(),
            WidgetKind.Button => new Button(),
            WidgetKind.Toggle => new Toggle(),
            WidgetKind.Slider => new Slider(),
            WidgetKind.Input => new TextInput(),
            WidgetKind.Scroll => new ScrollView(),
            _ => new Image(),
        };
        widget.Name = layout.Name ?? "";
        if (layout.Shown is { } shown) widget.IsShown = shown;
        ApplyPlacement(widget, layout, onto);
        // Must come before ApplyLook, which counts the wires to decide whether the widget takes
        // the pointer.
        widget.Wires = Wires(layout);
        ApplyLook(widget, layout, store.Looks);
        if (widget is Text text) ApplyText(text, layout, store.Looks);
        if (widget is Image image) ApplyImage(image, layout, store.Looks);
        widget.Parent = onto;
        // The widget's Group is already set by ApplyPlacement, and the children's own placement
        // reads it. List order is kept.
        foreach (var child in layout.Has ?? []) Build(child, widget, store);
        // Waits for the children, because SetKey looks for a part named "key" among them.
        ApplyControls(widget, layout, store.Looks);
        widget.OnBuilt();
        return widget;
    }

    static void ApplyPlacement(Widget widget, WidgetLayout layout, Widget onto)
    {
        var (left, right, top, bottom) = (layout.Left, layout.Right, layout.Top, layout.Bottom);
        // Cover fills only the edges that are not given: Cover 10 with Left 0 leaves 0 on the left
        // and 10 on the other three.
        if (layout.Cover is { } margin)
        {
            left ??= margin;
            right ??= margin;
            top ??= margin;
            bottom ??= margin;
        }
        var (width, height) = (layout.Width ?? layout.Size, layout.Height ?? layout.Size);
        // Inside a group, giving any edge, also through Cover, marks the widget as free; without a
        // parent group the flag stays false.
        widget.IsFree = onto.Group != null && (left ?? right ?? top ?? bottom) != null;
        // A worked case, with Left 10 and Right 20: without a width the anchors span the parent
        // and the size offset is -30, so a parent 200 wide gives 170. With a width, the widget's
        // centre lies at (10 - 20) / 2 = -5 from the parent's middle. Right 20 alone anchors and
        // pivots at the right edge, at position -20.
        var (anchorMinX, anchorMaxX, pivotX, x, w, fitsWidth) = Along(left, right, width);
        // In code y counts from the lower edge, in the layout from the upper one.
        var (anchorMinY, anchorMaxY, pivotY, y, h, fitsHeight) = Along(bottom, top, height);
        widget.AnchorMin = new Vector2(anchorMinX, anchorMinY);
        widget.AnchorMax = new Vector2(anchorMaxX, anchorMaxY);
        widget.Pivot = new Vector2(pivotX, pivotY);
        widget.AnchoredPosition = new Vector2(x, y);
        widget.SizeOffset = new Vector2(w, h);
        (widget.FitsWidth, widget.FitsHeight) = (fitsWidth, fitsHeight);
        widget.Grow = layout.Grow ?? 0;
        if (layout.Scale is { } scale) widget.Scale = new Vector2(scale);
        if (layout.Turn is { } turn) widget.Rotation = -turn;
        // Flips the vertical share as well: [0, 0] in the layout is the upper left corner and
        // becomes (0, 1). An array of any other length than two is ignored.
        if (layout.Origin is [var originX, var originY]) widget.Origin = new Vector2(originX, 1 - originY);
        if (layout.Group is { } kind) widget.Group = GroupOf(layout, kind);
    }

    /// <summary>Anchors and offsets along one axis, from the distances to its near and its far edge.</summary>
    static (float Min, float Max, float Pivot, float Position, float Size, bool Fits) Along(float? near, float? far, float? size) =>
        (near, far) switch
        {
            ({ } a, { } b) when size == null => (0, 1, 0, a, -a - b, false),
            ({ } a, null) => (0, 0, 0, a, size ?? 0, size == null),
            (null, { } b) => (1, 1, 1, -b, size ?? 0, size == null),
            // Both edges and a size: in the middle between them.
            ({ } a, { } b) => (0.5f, 0.5f, 0.5f, (a - b) / 2, size.Value, false),
            _ => (0.5f, 0.5f, 0.5f, 0, size ?? 0, size == null),
        };

    static Group GroupOf(WidgetLayout layout, GroupKind kind)
    {
        var group = new Group(kind)
        {
            Gap = layout.Gap ?? 0,
            RowGap = layout.RowGap,
            Spread = layout.Spread ?? Spread.Start,
            Columns = layout.Columns ?? 1,
            Padding = Edges(layout.Padding),
        };
        // Without an Align the group keeps the one it was constructed with.
        return layout.Align is { } align ? group with { Align = align } : group;
    }

    /// <summary>
    /// One number serves all sides, two are top and bottom, then left and right, and four run
    /// clockwise from the top. Null or any other count gives the default.
    /// </summary>
    static Edges Edges(float[]? numbers) => numbers switch
    {
        [var all] => new Edges(all, all, all, all),
        [var upright, var across] => new Edges(upright, across, upright, across),
        [var top, var right, var bottom, var left] => new Edges(top, right, bottom, left),
        _ => default,
    };

    static void ApplyLook(Widget widget, WidgetLayout layout, LookTable looks)
    {
        widget.Opacity = layout.Opacity ?? 1;
        // Can only switch clipping on: false in the layout leaves a widget that already clips as
        // it is. The pointer flag below works the same way.
        widget.Clips |= layout.Clips == true;
        if (layout.Ink != null) widget.Ink = looks.ColorOf(layout.Ink);
        if (layout.Motion != null) widget.Motion = looks.Motions[layout.Motion];
        // Solid decides if given; otherwise a panel, a widget that takes presses or at least one
        // wire makes it a target.
        widget.IsPointerTarget |= layout.Solid ?? (layout.Panel != null || widget.TakesPresses || widget.Wires.Length > 0);
    }

    static void ApplyText(Text text, WidgetLayout layout, LookTable looks)
    {
        // The empty string also matters to SetKey, which writes the key's name only into an empty
        // text.
        text.Value = layout.Text ?? "";
        text.NamesKeys = layout.NamesKeys == true;
        if (layout.Font is { } font) text.FontSize = font;
        if (layout.Weight is { } weight) text.Weight = weight;
        if (layout.Line is { } line) text.LineHeight = line;
        if (layout.Letters is { } letters) text.LetterSpacing = letters;
        // What the layout omits keeps the value that the widget's type started with.
        text.Wraps = layout.Wraps ?? text.Wraps;
        text.Align = layout.Align ?? text.Align;
        if (layout.Color != null) text.Color = looks.ColorOf(layout.Color);
        if (layout.Edge != null) text.Edge = looks.Edges[layout.Edge];
        // Needs exactly two colours; otherwise no gradient is set.
        if (layout.Gradient is [var upper, var lower]) text.Gradient = new TextGradient(looks.ColorOf(upper), looks.ColorOf(lower));
    }

    static void ApplyImage(Image image, WidgetLayout layout, LookTable looks)
    {
        image.Picture = layout.Picture;
        if (layout.Panel != null) image.Panel = looks.Panels[layout.Panel];
        if (layout.Color != null) image.Color = looks.ColorOf(layout.Color);
        if (layout.Fill is { } fill) image.FillAmount = fill;
        image.FillFrom = layout.FillFrom ?? FillFrom.Left;
        image.Corner = layout.Corner;
        image.Fit = layout.Fit ?? Fit.Stretch;
        image.IsHexagon = layout.Hexagon == true;
        image.Breathes = layout.Breathes == true;
        image.Zoom = layout.Zoom ?? 1;
        image.Saturation = layout.Saturation ?? 1;
        image.IsInked = layout.Inked == true;
    }

    /// <summary>What depends on the parts being there.</summary>
    static void ApplyControls(Widget widget, WidgetLayout layout, LookTable looks)
    {
        if (widget is Button button)
        {
            if (layout.Look != null) button.Look = looks.Buttons[layout.Look];
            button.IsInteractable = layout.Off != true;
            button.FixedState = layout.State;
            if (layout.Key != null) SetKey(button, layout.Key);
            // A second key whose name can't be parsed is left unset.
            if (layout.SecondKey != null && KeyNames.TryParse(layout.SecondKey, out var second, out _)) button.SecondKey = second;
        }
        if (widget is ScrollView scroll) scroll.Follows = layout.Follows == true;
        if (widget is Toggle toggle) toggle.IsOn = layout.On == true;
        if (widget is Slider slider)
        {
            slider.Value = layout.Value ?? 0;
            slider.IsInteractable = layout.Off != true;
        }
        if (widget is TextInput input)
        {
            input.MaxLength = layout.MaxLength ?? input.MaxLength;
            input.IsSecret = layout.Secret == true;
            input.MarksAll = layout.MarksAll == true;
            if (layout.Focus != null) input.FocusedPanel = looks.Panels[layout.Focus];
        }
    }

    /// <summary>A button with a part "key" shows which key presses it.</summary>
    static void SetKey(Button button, string name)
    {
        KeyNames.TryParse(name, out var key, out var shift);
        (button.Key, button.NeedsShift) = (key, shift);
        if (button.Find("key") is not { } cap) return;
        // Overrides the part's own Shown, so a component can keep its key cap hidden until a
        // button is given a key.
        cap.IsShown = true;
        // The part may be the text itself or a surface with a text directly on it. Words already
        // there are kept.
        var text = cap as Text ?? cap.Children.OfType<Text>().FirstOrDefault();
        if (text is { Value: "" }) text.Value = name;
    }

    /// <summary>
    /// Collects the named methods in a fixed order, from Click to Exit. The result is never null,
    /// so ApplyLook can read its length.
    /// </summary>
    static Wire[] Wires(WidgetLayout layout)
    {
        if (layout is { Click: null, Down: null, Up: null, Enter: null, Exit: null }) return [];
        (WireKind Kind, string? Method)[] all =
        [
            (WireKind.Click, layout.Click), (WireKind.Down, layout.Down), (WireKind.Up, layout.Up),
            (WireKind.Enter, layout.Enter), (WireKind.Exit, layout.Exit),
        ];
        return [.. all.Where(wire => wire.Method != null).Select(wire => new Wire(wire.Kind, wire.Method!))];
    }
}
