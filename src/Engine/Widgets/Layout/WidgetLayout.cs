namespace Tidehold.Engine.Widgets.Layout;

public enum WidgetKind
{
    Image,
    Text,
    Button,
    Toggle,
    Slider,
    Input,
    Scroll,
}

/// <summary>
/// A widget as a screen's file describes it. Measures are those of the design picture: from its upper left
/// corner. What is left out comes from the component that is used, or stays as widgets are.
/// </summary>
public sealed record WidgetLayout
{
    /// <summary>The field that the widget is bound to, or the part's name within a component.</summary>
    public string? Name { get; init; }

    /// <summary>Tells the content check that no class binds the name, which is there for tests, tools or readers.</summary>
    public bool? Unbound { get; init; }

    /// <summary>The component that this is one of.</summary>
    public string? Use { get; init; }
    public WidgetKind? Kind { get; init; }

    /// <summary>Texts and pictures of the component's parts, by their names.</summary>
    public Dictionary<string, string>? With { get; init; }

    /// <summary>Other changes to the component's parts.</summary>
    public Dictionary<string, WidgetLayout>? Set { get; init; }

    /// <summary>What lies on the widget, from back to front, after the component's own parts.</summary>
    public List<WidgetLayout>? Has { get; init; }

    /// <summary>Is no widget yet but the pattern of those that code makes.</summary>
    public bool? Template { get; init; }

    /// <summary>Stands here several times.</summary>
    public int? Times { get; init; }

    // Place. Two opposite edges stretch the widget, one holds it there, none leaves it in the middle.
    public float? Left { get; init; }
    public float? Right { get; init; }
    public float? Top { get; init; }
    public float? Bottom { get; init; }
    public float? Width { get; init; }
    public float? Height { get; init; }

    /// <summary>Width and height of a square.</summary>
    public float? Size { get; init; }

    /// <summary>Covers the parent, less a margin; a negative one reaches over it.</summary>
    public float? Cover { get; init; }
    public float? Grow { get; init; }
    public float? Turn { get; init; }
    public float? Scale { get; init; }
    public float[]? Origin { get; init; }
    public bool? Shown { get; init; }
    public float? Opacity { get; init; }
    public bool? Clips { get; init; }
    public string? Motion { get; init; }

    // How the widgets on it are arranged.
    public GroupKind? Group { get; init; }
    public float? Gap { get; init; }
    public float? RowGap { get; init; }
    public float[]? Padding { get; init; }
    public int? Columns { get; init; }
    public Spread? Spread { get; init; }

    /// <summary>Across the group, or the lines of a text.</summary>
    public Align? Align { get; init; }

    // Surface and picture.
    public string? Panel { get; init; }
    public string? Picture { get; init; }
    public string? Color { get; init; }
    public string? Ink { get; init; }
    public float? Corner { get; init; }
    public float? Fill { get; init; }
    public FillFrom? FillFrom { get; init; }
    public Fit? Fit { get; init; }
    public bool? Hexagon { get; init; }
    public bool? Breathes { get; init; }
    public float? Zoom { get; init; }
    public float? Saturation { get; init; }
    public bool? Inked { get; init; }

    // Words.
    public string? Text { get; init; }

    /// <summary>The text names keys by their places on a US keyboard.</summary>
    public bool? NamesKeys { get; init; }
    public float? Font { get; init; }
    public int? Weight { get; init; }
    public float? Line { get; init; }
    public float? Letters { get; init; }
    public bool? Wraps { get; init; }
    public string? Edge { get; init; }
    public string[]? Gradient { get; init; }

    // What it does.
    public bool? Solid { get; init; }
    public string? Look { get; init; }

    /// <summary>Keeps a button in the look of one state.</summary>
    public ButtonState? State { get; init; }
    public string? Key { get; init; }
    public string? SecondKey { get; init; }
    public string? Click { get; init; }
    public string? Down { get; init; }
    public string? Up { get; init; }
    public string? Enter { get; init; }
    public string? Exit { get; init; }
    public bool? On { get; init; }
    public bool? Off { get; init; }
    public float? Value { get; init; }
    public int? MaxLength { get; init; }
    public bool? Secret { get; init; }

    /// <summary>The first click into a text marks all of it, as in a name to be replaced.</summary>
    public bool? MarksAll { get; init; }
    public string? Focus { get; init; }

    /// <summary>A scroll view that stays at its end while its content grows.</summary>
    public bool? Follows { get; init; }
}
