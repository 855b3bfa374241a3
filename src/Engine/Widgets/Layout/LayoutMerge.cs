/*
 * Merges two layouts of one widget property by property, where null means that nothing was said
 * and the value below stays.
 */
using System.Reflection;

namespace Tidehold.Engine.Widgets.Layout;

/// <summary>Lays what a screen says of a widget over what its component says.</summary>
static class LayoutMerge
{
    static readonly PropertyInfo[] simple = [.. typeof(WidgetLayout)
        .GetProperties(BindingFlags.Public | BindingFlags.Instance)
        .Where(p => p.Name is not (nameof(WidgetLayout.Has) or nameof(WidgetLayout.Use) or nameof(WidgetLayout.With) or nameof(WidgetLayout.Set)))];

    public static WidgetLayout Over(this WidgetLayout over, WidgetLayout under)
    {
        // SetValue writes into this copy, so neither of the two layouts changes.
        var merged = under with { Has = [.. under.Has ?? [], .. over.Has ?? []] };
        foreach (var property in simple)
            if (property.GetValue(over) is { } value) property.SetValue(merged, value);
        return merged;
    }
}
