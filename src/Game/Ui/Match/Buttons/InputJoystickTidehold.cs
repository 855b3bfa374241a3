using Tidehold.Engine.Widgets;

namespace Tidehold.Game.Ui.Match;

/// <summary>The stick on the screen that walks the hero. It comes to wherever the thumb lands in its corner.</summary>
public sealed class InputJoystickTidehold : Component, IUpdated
{
    const string AxisName = "Movement", Across = AxisName + "Horizontal", Upright = AxisName + "Vertical";

    readonly Widget innner = null!, outer = null!, joy = null!, thumb = null!, direction = null!;

    Vector2 startPos;

    /// <summary>How far the knob goes from the middle.</summary>
    public float radius { get; set; } = 46;

    /// <summary>A press on the stick goes on; others are ignored until it ends.</summary>
    public bool isCommanding { get; private set; }

    /// <summary>Where the stick of a name points; there is one, "Movement".</summary>
    public static Vector2 GetAxis(string name) =>
        name == AxisName ? new Vector2(Input.Current.Axis(Across), Input.Current.Axis(Upright)) : Vector2.Zero;

    public void Update()
    {
        var way = GetAxis(AxisName);
        direction.Opacity = Math.Clamp(MathF.Abs(way.X) + MathF.Abs(way.Y), 0, 1);
        if (way != Vector2.Zero) direction.Rotation = MathF.Atan2(-way.X, way.Y) * 180 / MathF.PI;
    }

    protected override void OnCreated()
    {
        Peer.Install(this);
        Screens.Current!.Show("match/stick", this);
        startPos = joy.AnchoredPosition;
        innner.Events.Down.Add(pointer => Press(pointer, isOnStick: true));
        outer.Events.Down.Add(pointer => Press(pointer, isOnStick: false));
        foreach (var area in new[] { innner, outer })
        {
            area.Events.Drag.Add(Point);
            area.Events.Up.Add(_ => Release());
        }
        var input = Input.Current;
        input.BindAxis("Horizontal", Key.A, Key.D);
        input.BindAxis("Horizontal", Key.Left, Key.Right);
        input.BindAxis("Vertical", Key.S, Key.W);
        input.BindAxis("Vertical", Key.Down, Key.Up);
    }

    protected override void OnDestroyed() => Write(Vector2.Zero);

    void Press(Pointer pointer, bool isOnStick)
    {
        if (isCommanding) return;
        isCommanding = true;
        joy.Opacity = 1;
        if (isOnStick)
        {
            joy.ScreenPosition = pointer.Position;
            return;
        }
        Point(pointer);
        // Beyond its rim the stick comes along, so that the knob is under the thumb.
        joy.ScreenPosition = pointer.Position - thumb.AnchoredPosition;
    }

    void Point(Pointer pointer)
    {
        var way = pointer.Position - joy.ScreenPosition;
        way /= MathF.Max(radius, way.Length());
        thumb.AnchoredPosition = way * radius;
        Write(way);
    }

    void Release()
    {
        isCommanding = false;
        joy.Opacity = 0;
        joy.AnchoredPosition = startPos;
        thumb.AnchoredPosition = Vector2.Zero;
        Write(Vector2.Zero);
    }

    static void Write(Vector2 way)
    {
        Input.Current.SetAxis(Across, way.X);
        Input.Current.SetAxis(Upright, way.Y);
    }
}
