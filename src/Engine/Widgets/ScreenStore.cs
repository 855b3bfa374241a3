using Tidehold.Engine.Content;
using Tidehold.Engine.Widgets.Layout;

namespace Tidehold.Engine.Widgets;

/// <summary>
/// All screens of <c>content/screens</c>, by path as "match/shop". Components and looks are written once
/// and named by the screens; a name that leads nowhere is told when the content is read.
/// </summary>
public sealed class ScreenStore
{
    readonly Dictionary<string, ScreenLayout> screens = [];
    readonly Dictionary<string, WidgetLayout> components = [];

    public ScreenStore(ContentFolder content)
    {
        Looks = LookTable.Read(content, "screens/looks.json");
        Pictures = new PictureKeys(content);
        var layouts = new LayoutReader(content, this);
        layouts.ReadComponents("screens/components", components);
        layouts.ReadScreens("screens", components, screens);
    }

    public IEnumerable<string> Paths => screens.Keys;

    public ButtonLook ButtonLook(string name) => Looks.Buttons[name];

    internal LookTable Looks { get; }
    public PictureKeys Pictures { get; }

    internal Screen Build(string path, Screens onto, Component? owner)
    {
        if (!screens.TryGetValue(path, out var layout))
            throw new ArgumentException($"No screen '{path}' in content/screens; known are {string.Join(", ", screens.Keys)}.");
        var screen = new Screen(onto, path, layout.Layer, owner)
        {
            IsModal = layout.Modal,
            PassesKeys = layout.PassesKeys,
            IsUnasked = layout.Unasked,
            Motion = layout.Motion == null ? null : Looks.Motions[layout.Motion],
        };
        foreach (var child in layout.Has) WidgetBuilder.Build(child, screen, this);
        return screen;
    }
}
