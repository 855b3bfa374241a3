using Tidehold.Engine.Widgets;
using Tidehold.Game.Backend;

namespace Tidehold.Game.Ui;

/// <summary>A line at the top edge that says what can't be reached. It blocks nothing, and goes by itself.</summary>
public sealed class OutageNotice : Component, IUpdated
{
    readonly Text label = null!;
    Widget line = new();
    string? shown;

    public void Update()
    {
        var outage = TideholdBackEndManager.instance?.Outage;
        if (outage == shown) return;
        shown = outage;
        line.IsShown = outage != null;
        if (outage != null) label.Value = Text.Plain(outage);
    }

    protected override void OnCreated() => line = Screens.Current!.Prepare("front/outage", this);
}
