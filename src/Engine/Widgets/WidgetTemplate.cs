using Tidehold.Engine.Widgets.Layout;

namespace Tidehold.Engine.Widgets;

/// <summary>The pattern of widgets that code makes while a screen is open: rows, cards, icons.</summary>
public sealed class WidgetTemplate
{
    readonly WidgetLayout layout;
    readonly Widget home;
    readonly ScreenStore store;

    internal WidgetTemplate(WidgetLayout layout, Widget home, ScreenStore store)
    {
        this.layout = layout;
        this.home = home;
        this.store = store;
    }

    public string Name => layout.Name ?? "";

    /// <summary>The class that bound the template and those around it: a copy may call their methods.</summary>
    internal object[] Owners { get; set; } = [];

    /// <summary>Makes a widget where the template stands in the layout, or on another one.</summary>
    public Widget Copy(Widget? onto = null)
    {
        var made = WidgetBuilder.BuildOne(layout, onto ?? home, store);
        if (made.Motion != null) made.Play(made.Motion);
        return made;
    }

    /// <summary>Instantiates the template and binds it to a view of its own.</summary>
    public T Copy<T>(Widget? onto = null) where T : View, new()
    {
        var view = new T();
        Binder.BindCopy(view, Copy(onto), Owners);
        return view;
    }
}
