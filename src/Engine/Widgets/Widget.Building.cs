using Tidehold.Engine.Widgets.Layout;

namespace Tidehold.Engine.Widgets;

/// <summary>What a widget keeps of its layout.</summary>
public partial class Widget
{
    List<WidgetTemplate>? templates;

    internal IReadOnlyList<WidgetTemplate> Templates => templates ?? (IReadOnlyList<WidgetTemplate>)[];
    internal Wire[] Wires { get; set; } = [];

    internal void AddTemplate(WidgetTemplate template) => (templates ??= []).Add(template);

    /// <summary>Called once all its children are built.</summary>
    internal virtual void OnBuilt() { }
}
