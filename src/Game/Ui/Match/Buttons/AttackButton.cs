using Tidehold.Engine.Widgets;

namespace Tidehold.Game.Ui.Match;

/// <summary>Attacks the nearest of one kind.</summary>
public sealed class AttackButton : View
{
    readonly Widget btn = null!, btnActive = null!, btnDisable = null!;
    readonly Button button = null!;

    public bool IsDisabled { set => btnDisable.IsShown = value; }

    public bool IsPressed
    {
        set
        {
            btnActive.IsShown = value;
            btn.Scale = new(value ? ActionButton.PressedScale : 1);
        }
    }

    /// <summary>Raises an action whenever the button's key goes down.</summary>
    public void BindKey(Callbacks action) => button.Events.Down.Add(pointer =>
    {
        if (pointer.IsKey) action.Invoke();
    });
}
