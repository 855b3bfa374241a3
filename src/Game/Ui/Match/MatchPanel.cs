/*
 * Prepares its screen from the layout once, when the component is created, and from then on only
 * shows or hides it. Open and Close therefore need OnCreated to have run, while IsOpen simply
 * answers false before that.
 */
using Tidehold.Engine.Widgets;

namespace Tidehold.Game.Ui.Match;

/// <summary>A screen of the match that is opened and closed.</summary>
public abstract class MatchPanel(string layout) : Component
{
    Screen? screen;

    public bool IsOpen => screen is { IsShown: true };

    public virtual void Open() => screen!.IsShown = true;

    public virtual void Close() => screen!.IsShown = false;

    public void Toggle()
    {
        if (IsOpen) Close();
        else Open();
    }

    protected override void OnCreated() => screen = Screens.Current!.Prepare(layout, this);
}
