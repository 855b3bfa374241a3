/*
 * Fills the dictionaries of components and screens from the content folder. ReadComponents has to
 * run before ReadScreens, which reads each screen, lets a ComponentResolver put the components in,
 * and checks the names in the result against the store. The store's looks and pictures must be
 * loaded by then. Mistakes are only reported, with file and key; the screen is kept even so.
 */
using Tidehold.Engine.Content;

namespace Tidehold.Engine.Widgets.Layout;

/// <summary>Reads the screens' files, puts components in their places and checks every name.</summary>
sealed class LayoutReader(ContentFolder content, ScreenStore store)
{
    public void ReadComponents(string folder, Dictionary<string, WidgetLayout> components)
    {
        // The first file to name a component keeps it; a later one is reported and its component
        // left out. A file that reads as null adds nothing.
        foreach (var file in content.Files(folder))
            foreach (var (name, component) in content.Read<Dictionary<string, WidgetLayout>>(file) ?? [])
                if (!components.TryAdd(name, component)) content.Report(file, name, "is a component in another file too");
    }

    public void ReadScreens(string folder, Dictionary<string, WidgetLayout> components, Dictionary<string, ScreenLayout> screens)
    {
        foreach (var group in content.Folders(folder))
        {
            if (group == $"{folder}/components") continue;
            // A screen is known by its path without the folder and the ending: with the folder
            // "screens", "screens/town/shop.json" becomes "town/shop". A file that reads as null
            // gives no screen.
            foreach (var file in content.Files(group))
                if (content.Read<ScreenLayout>(file) is { } screen)
                    screens[file[(folder.Length + 1)..^".json".Length]] = Resolve(screen, file, components);
        }
    }

    ScreenLayout Resolve(ScreenLayout screen, string file, Dictionary<string, WidgetLayout> components)
    {
        // A copy for each screen, so that its own components don't reach the others. Where both
        // have a name, the shared component stays.
        var known = new Dictionary<string, WidgetLayout>(components);
        foreach (var (name, component) in screen.Components)
            if (!known.TryAdd(name, component)) content.Report(file, $"components.{name}", "is a component of all screens too");
        var resolver = new ComponentResolver(known, (key, text) => content.Report(file, key, text));
        var resolved = screen with { Has = resolver.Resolve(screen.Has, "has") };
        if (screen.Motion != null) CheckName(file, "motion", screen.Motion, "motion", store.Looks.Motions.Keys);
        // Checks the resolved tree, so a component's names are checked at each use. Indices count
        // in that tree too: if a component has two children, the first that its use adds is
        // has[2].
        Check(resolved.Has, "has", file);
        return resolved;
    }

    void Check(List<WidgetLayout>? widgets, string key, string file)
    {
        // Without a list the loop doesn't start, as a comparison with null is false.
        for (var i = 0; i < widgets?.Count; i++)
        {
            Check(widgets[i], $"{key}[{i}]", file);
            Check(widgets[i].Has, $"{key}[{i}].has", file);
        }
    }

    /// <summary>
    /// What a layout doesn't say is null and passes each of these checks.
    /// </summary>
    void Check(WidgetLayout widget, string key, string file)
    {
        var looks = store.Looks;
        CheckName(file, $"{key}.panel", widget.Panel, "panel", looks.Panels.Keys);
        CheckName(file, $"{key}.focus", widget.Focus, "panel", looks.Panels.Keys);
        CheckName(file, $"{key}.edge", widget.Edge, "edge", looks.Edges.Keys);
        CheckName(file, $"{key}.look", widget.Look, "button look", looks.Buttons.Keys);
        CheckName(file, $"{key}.motion", widget.Motion, "motion", looks.Motions.Keys);
        CheckColor(file, $"{key}.color", widget.Color);
        CheckColor(file, $"{key}.ink", widget.Ink);
        foreach (var color in widget.Gradient ?? []) CheckColor(file, $"{key}.gradient", color);
        if (widget.Gradient is { Length: not 2 }) content.Report(file, $"{key}.gradient", "takes two colours, upper and lower");
        if (widget.Padding is { Length: not (1 or 2 or 4) }) content.Report(file, $"{key}.padding", "takes one number, two (upright, across) or four (top, right, bottom, left)");
        if (widget.Picture != null && !store.Pictures.Has(widget.Picture)) content.Report(file, $"{key}.picture", $"there is no picture '{widget.Picture}' in content/pictures");
        CheckKey(file, $"{key}.key", widget.Key);
        CheckKey(file, $"{key}.secondKey", widget.SecondKey);
    }

    void CheckKey(string file, string key, string? name)
    {
        // Only tests the name: the parsed key is dropped and the layout keeps its text.
        if (name != null && !KeyNames.TryParse(name, out _, out _)) content.Report(file, key, $"there is no key '{name}'");
    }

    void CheckName(string file, string key, string? name, string kind, IEnumerable<string> known)
    {
        if (name != null && !known.Contains(name))
            content.Report(file, key, $"there is no {kind} '{name}' in screens/looks.json; known are {string.Join(", ", known)}");
    }

    void CheckColor(string file, string key, string? color)
    {
        // CheckName wouldn't do here, since a colour may also be #RRGGBB or carry an opacity, so
        // TryColor decides.
        if (color != null && !store.Looks.TryColor(color, out _))
            content.Report(file, key, $"'{color}' is no colour: write #RRGGBB or one of {store.Looks.ColorNames}, with its opacity as \"gold 40%\"");
    }
}
