namespace Tidehold.Engine.Widgets;

/// <summary>What a widget's children inherit, and its show and hide animation.</summary>
public partial class Widget
{
    /// <summary>Fades the widget with its children.</summary>
    public float Opacity { get; set; } = 1;

    /// <summary>The colour of texts and white pictures below that have none of their own.</summary>
    public Color? Ink { get; set; }

    /// <summary>Cuts off what reaches over the widget's edges.</summary>
    public bool Clips { get; set; }

    /// <summary>How the widget appears and leaves. It counts as shown or hidden at once; only the drawing is animated.</summary>
    public Motion? Motion
    {
        get;
        set
        {
            field = value;
            if (!IsShown) Presence = 0;
        }
    }

    /// <summary>How far the widget has come into sight, from 0 to 1.</summary>
    public float Presence { get; private set; } = 1;

    /// <summary>Whether there is anything to draw: a hidden widget may still be on its way out.</summary>
    public virtual bool IsInSight => IsShown || Motion != null && Presence > 0;

    /// <summary>Replays an entrance animation, to signal a change.</summary>
    public void Play(Motion motion)
    {
        Motion = motion;
        Presence = 0;
        Screen?.Screens.Animate(this);
    }

    /// <summary>Moves on by a frame; says whether there is more to come.</summary>
    internal bool StepMotion(float seconds)
    {
        if (Motion == null) return false;
        var step = seconds / MathF.Max(IsShown ? Motion.Seconds : Motion.LeaveSeconds, 0.001f);
        Presence = Math.Clamp(Presence + (IsShown ? step : -step), 0, 1);
        return Presence != (IsShown ? 1 : 0);
    }

    internal void BeginMotion()
    {
        if (IsShown) Presence = 0;
        if (Screen != null) Screen.Screens.Animate(this);
        else Presence = IsShown ? 1 : 0;
    }
}
