namespace Tidehold.Engine.Widgets;

/// <summary>The z-order of screens.</summary>
public enum ScreenLayer
{
    /// <summary>Names and bars over units.</summary>
    World,
    Page,
    Window,
    Popup,
    Wait,
    Message,
}

/// <summary>One open layout. It is there while its owner's object is active, and goes with it.</summary>
public sealed class Screen : Image
{
    const double SecondsOfPause = 0.5;

    double pressableAt;

    internal Screen(Screens screens, string layout, ScreenLayer layer, Component? owner)
    {
        Screens = screens;
        Screen = this;
        Name = layout;
        Layer = layer;
        Owner = owner;
    }

    public Screens Screens { get; }
    public ScreenLayer Layer { get; }

    /// <summary>Nothing below takes pointers or keys while this is shown.</summary>
    public bool IsModal { get; init; }

    /// <summary>What it covers can't be clicked, but still takes its keys.</summary>
    public bool PassesKeys { get; init; }

    /// <summary>
    /// It comes up by itself, while the player may be about to press something else. So it takes no press for a moment, nor,
    /// unless it passes keys, before he has stopped typing.
    /// </summary>
    public bool IsUnasked { get; set; }

    /// <summary>What the player presses now was meant for what he saw before.</summary>
    public bool IsTooNew => IsUnasked && IsActive && Screens.Now < pressableAt;

    public Component? Owner { get; }

    public override bool IsActive => IsShown && IsOpen;

    public override bool IsInSight => IsOpen && base.IsInSight;

    internal bool IsOpen => !IsRemoved && (Owner == null || !Owner.IsRemoved && Owner.Object.IsActive);

    internal bool IsGone => IsRemoved || Owner is { IsRemoved: true };

    /// <summary>The player goes on with what he was doing when the screen came up.</summary>
    internal void AwaitPause() => pressableAt = Screens.Now + SecondsOfPause;

    /// <summary>Of the windows, the one shown last is in front, and wins a key that several bear.</summary>
    private protected override void OnShown()
    {
        AwaitPause();
        if (Layer >= ScreenLayer.Window) Screens.BringToFront(this);
    }
}
