using Tidehold.Engine.Widgets;

namespace Tidehold.Game.Ui;

/// <summary>A button with two looks, as tabs and choices have them.</summary>
public sealed class HighlighterBtn : View
{
    readonly Widget? activeBtn = null, normalBtn = null, dropdownMenu = null;

    /// <summary>Raised each time the button is highlighted.</summary>
    public Callbacks action { get; } = new();

    public void setHighlightBtn(bool value)
    {
        activeBtn?.IsShown = value;
        normalBtn?.IsShown = !value;
        dropdownMenu?.IsShown = value;
        if (value) action.Invoke();
    }

    /// <summary>Replaces all handlers with one.</summary>
    public void setAction(Action callback) => action.Set(callback);

    public void addAction(Action callback) => action.Add(callback);

    public void clearAction() => action.Clear();
}
