/*
 * Turns a tree of layouts that use components into one of plain widgets. For each widget, Resolve
 * settles the children, lays the widget over its component, fills and changes the parts inside,
 * and hands on its words last. Each step works on copies, so the shared components stay as they
 * were. Mistakes go to the report and the work goes on, so one reading can tell several of them.
 */
namespace Tidehold.Engine.Widgets.Layout;

/// <summary>Replaces every use of a component by what it stands for, and tells each name that leads nowhere.</summary>
sealed class ComponentResolver(IReadOnlyDictionary<string, WidgetLayout> components, Action<string, string> report)
{
    readonly HashSet<string> resolving = [];

    public List<WidgetLayout> Resolve(List<WidgetLayout>? widgets, string key)
    {
        var resolved = new List<WidgetLayout>();
        for (var i = 0; i < widgets?.Count; i++) resolved.Add(Resolve(widgets[i], $"{key}[{i}]"));
        return resolved;
    }

    public WidgetLayout Resolve(WidgetLayout widget, string key)
    {
        var own = widget with { Has = Resolve(widget.Has, $"{key}.has"), Use = null, With = null, Set = null };
        // The widget's own children come after those of the component, so With and Set reach both.
        if (widget.Use != null) own = own.Over(Component(widget.Use, key));
        foreach (var (part, content) in widget.With ?? [])
            own = Change(own, part, $"{key}.with.{part}", found => WithContent(found, content) with { Shown = true });
        foreach (var (part, changes) in widget.Set ?? [])
        {
            // Kept as it is: whether words make it a text depends on the part that it changes.
            var resolved = changes with { Has = Resolve(changes.Has, $"{key}.set.{part}.has") };
            own = Change(own, part, $"{key}.set.{part}", found => ResolveText(resolved.Over(found), key));
        }
        // Only now is it settled whether a text lies inside, since the component or Set may have
        // brought it. Coming last, these words overwrite what With or Set put into the same text.
        return ResolveText(own, key);
    }

    WidgetLayout Component(string name, string key)
    {
        if (!components.TryGetValue(name, out var component)) report($"{key}.use", $"there is no component '{name}'; known are {string.Join(", ", components.Keys.Order())}");
        else if (!resolving.Add(name)) report($"{key}.use", $"the component '{name}' uses itself");
        else
        {
            // The key stays that of the use, so a mistake inside the component is told at the
            // place that uses it.
            var resolved = Resolve(component, key);
            // Only names still being resolved are kept, so a component may stand twice side by
            // side. If A holds B and B holds A, the second A is reported and gives an empty
            // widget.
            resolving.Remove(name);
            return resolved;
        }
        return new WidgetLayout();
    }

    /// <summary>Changes all parts of a name.</summary>
    WidgetLayout Change(WidgetLayout widget, string part, string key, Func<WidgetLayout, WidgetLayout> change)
    {
        var found = false;
        // A child of the name is changed and not searched further, and the widget itself doesn't
        // count as a part. The spread runs the Select at once, so found is settled before the
        // check below.
        var changed = Walk(widget);
        if (!found) report(key, $"there is no part '{part}' in it; known are {string.Join(", ", Parts(widget).Distinct())}");
        return changed;

        WidgetLayout Walk(WidgetLayout at) => at.Has == null ? at : at with { Has = [.. at.Has.Select(Visit)] };

        WidgetLayout Visit(WidgetLayout child)
        {
            if (child.Name != part) return Walk(child);
            found = true;
            return change(child);
        }
    }

    static IEnumerable<string> Parts(WidgetLayout widget) =>
        (widget.Has ?? []).SelectMany(child => child.Name == null ? Parts(child) : Parts(child).Prepend(child.Name));

    /// <summary>A widget with words is a text, or hands them to the first text in it.</summary>
    WidgetLayout ResolveText(WidgetLayout widget, string key)
    {
        if (widget.Text == null || IsText(widget)) return widget;
        // The words must leave the widget: a component's layout comes through here again at its
        // use, and words still on it would overwrite those that With put into the same text.
        if (HasText(widget)) return WithContent(widget with { Text = null }, widget.Text);
        if (widget.Kind != null) report($"{key}.text", "there is no text in it");
        return widget with { Kind = WidgetKind.Text };
    }

    /// <summary>Gives a widget its content: the words of its labels, or of the first text in it, or without one its picture.</summary>
    static WidgetLayout WithContent(WidgetLayout widget, string content)
    {
        if (IsText(widget)) return widget with { Text = content };
        if (!HasText(widget)) return widget with { Picture = content };
        // With labels, each one that the walk reaches gets the content. Without them only the
        // first text does: of two texts A and B, just A changes.
        var hasLabel = Parts(widget).Contains("label");
        var isFilled = false;
        return Fill(widget);

        // Called only where HasText holds, so Has can't be null here.
        WidgetLayout Fill(WidgetLayout at) => at with { Has = [.. at.Has!.Select(Visit)] };

        WidgetLayout Visit(WidgetLayout child)
        {
            if (hasLabel ? child.Name == "label" : !isFilled && IsText(child))
            {
                isFilled = true;
                return WithContent(child, content);
            }
            return HasText(child) ? Fill(child) : child;
        }
    }

    static bool IsText(WidgetLayout widget) => widget.Kind == WidgetKind.Text;

    static bool HasText(WidgetLayout widget) => widget.Has?.Any(child => IsText(child) || HasText(child)) == true;
}
