/*
 * Carries a screen's settings and top-level widgets to ScreenStore.Build, which copies the
 * settings onto a new Screen and passes each entry of Has to WidgetBuilder.
 */
namespace Tidehold.Engine.Widgets.Layout;

/// <summary>A screen's file.</summary>
public sealed record ScreenLayout(List<WidgetLayout> Has)
{
    public ScreenLayer Layer { get; init; } = ScreenLayer.Page;
    public bool Modal { get; init; }
    public bool PassesKeys { get; init; }
    public bool Unasked { get; init; }
    public string? Motion { get; init; }

    /// <summary>Components that only this screen uses.</summary>
    public Dictionary<string, WidgetLayout> Components { get; init; } = [];
}
