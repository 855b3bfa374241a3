using Tidehold.Engine.Widgets;

namespace Tidehold.Game.Ui;

/// <summary>Answers every touch with a ring where it was, and a click.</summary>
public sealed class OnTouchIndicatorManager : Component, IUpdated
{
    const float Seconds = 0.6f, RingRadius = 15;

    readonly WidgetTemplate onclick = null!;

    Widget? fading;

    public void Update()
    {
        // A ring begins to go in the frame after it came.
        fading?.IsShown = false;
        fading = null;
        var pointers = Input.Current.Pointers;
        for (var i = 0; i < pointers.Count; i++)
        {
            if (pointers[i] is not { WentDown: true, IsKey: false } pointer) continue;
            fading = onclick.Copy();
            fading.AnchoredPosition = pointer.Position - new Vector2(RingRadius);
            fading.RemoveAfter(Seconds);
            SoundManager.instance?.PlayClickSound();
        }
    }

    protected override void OnCreated() => Screens.Current!.Show("front/touch", this);
}
