namespace Tidehold.Engine.Widgets;

/// <summary>A window onto its part "content", which may be larger. Its part "bar" tells how far it was scrolled, and can be dragged.</summary>
public sealed class ScrollView : Image
{
    const float WheelStep = 60, ShortestBar = 32, BarGrip = 14;

    bool isAtEnd = true;

    public ScrollView()
    {
        Clips = true;
        IsPointerTarget = true;
    }

    public Widget? Content { get; private set; }

    /// <summary>Shows the newest line of a growing log, unless the player has scrolled back.</summary>
    public bool Follows { get; set; }

    /// <summary>0 to 1 from left to right and from bottom to top, so (0, 1) is where reading begins.</summary>
    public Vector2 Position
    {
        get
        {
            var room = Room;
            var at = Offset;
            return new Vector2(room.X > 0 ? at.X / room.X : 0, room.Y > 0 ? 1 - at.Y / room.Y : 1);
        }
        set => ScrollTo(new Vector2(value.X, 1 - value.Y) * Room);
    }

    public void ScrollToTop() => Position = new Vector2(0, 1);

    /// <summary>How far the content is larger than the window.</summary>
    Vector2 Room => Content == null ? Vector2.Zero : Vector2.Max(Content.Size - Size, Vector2.Zero);

    /// <summary>How far it was scrolled to the right and down.</summary>
    Vector2 Offset => Content == null ? Vector2.Zero : new Vector2(-Content.AnchoredPosition.X, Content.AnchoredPosition.Y);

    /// <summary>The bar's length as a share of the window's.</summary>
    float BarShare => MathF.Min(MathF.Max(Size.Y / (Size.Y + Room.Y), ShortestBar / Size.Y), 1);

    internal override bool TakesDrags => true;

    internal override void OnBuilt() => Content = Find("content");

    internal override void OnDrag(Pointer pointer)
    {
        base.OnDrag(pointer);
        var isOnBar = Room.Y > 0 && Find("bar") != null && FromScreen(pointer.Start).X > Size.X - BarGrip;
        if (isOnBar) ScrollTo(Offset - new Vector2(0, pointer.Delta.Y * Room.Y / MathF.Max(Size.Y * (1 - BarShare), 1)));
        else ScrollTo(Offset + new Vector2(-pointer.Delta.X, pointer.Delta.Y));
    }

    internal void Turn(float steps) => ScrollTo(Offset - new Vector2(0, steps * WheelStep));

    /// <summary>Keeps the content in its bounds when it became shorter, and the bar at its place.</summary>
    internal void Settle()
    {
        if (Content == null) return;
        ScrollTo(Follows && isAtEnd ? Offset with { Y = Room.Y } : Offset);
        if (Find("bar") is not { } bar) return;
        bar.IsShown = Room.Y > 0.5f;
        if (!bar.IsShown) return;
        var top = 1 - Offset.Y / Room.Y * (1 - BarShare);
        bar.AnchorMin = bar.AnchorMin with { Y = top - BarShare };
        bar.AnchorMax = bar.AnchorMax with { Y = top };
    }

    void ScrollTo(Vector2 offset)
    {
        if (Content == null) return;
        offset = Vector2.Clamp(offset, Vector2.Zero, Room);
        isAtEnd = offset.Y >= Room.Y - 1;
        // A log that doesn't fill the window yet stands at its foot.
        if (Follows) offset.Y += MathF.Min(Content.Size.Y - Size.Y, 0);
        Content.AnchoredPosition = new Vector2(-offset.X, offset.Y);
    }
}
