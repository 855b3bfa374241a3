using Tidehold.Engine.Ground;
using Tidehold.Engine.Views;
using Tidehold.Engine.Widgets;

namespace Tidehold.Game.Ui.Match;

/// <summary>
/// Makes a held button a stick and writes where it points into the input's axes. Dragged, it points from where it was
/// pressed; held by its key, it points from the hero to the mouse.
/// </summary>
sealed class AimStick
{
    const float Travel = 48, RestingDrag = 6;

    readonly ActionButton button;
    readonly string horizontal, vertical;
    readonly Func<HeroBase, float> reach;
    Pointer? pointer;

    /// <param name="axis">The stick's axes are called this with Horizontal and Vertical.</param>
    /// <param name="reach">How far the skill reaches: a mouse farther away points no farther.</param>
    public AimStick(ActionButton button, string axis, Func<HeroBase, float> reach)
    {
        (this.button, this.reach) = (button, reach);
        (horizontal, vertical) = (axis + "Horizontal", axis + "Vertical");
        button.button.Events.Down.Add(down => pointer = down);
        button.button.Events.Up.Add(_ => Point(Vector2.Zero));
    }

    public bool IsAtRest { get; private set; } = true;

    /// <summary>Once a frame.</summary>
    public void Update(HeroBase? hero)
    {
        if (!button.onSelected || pointer == null) return;
        Point(pointer.IsKey ? ToMouse(hero) : Drag(pointer));
    }

    void Point(Vector2 way)
    {
        IsAtRest = way == Vector2.Zero;
        Input.Current.SetAxis(horizontal, way.X);
        Input.Current.SetAxis(vertical, way.Y);
        button.Thumb.AnchoredPosition = way * Travel;
    }

    static Vector2 Drag(Pointer pointer)
    {
        var drag = pointer.Position - pointer.Start;
        return drag.Length() < RestingDrag ? Vector2.Zero : Within(drag / Travel);
    }

    Vector2 ToMouse(HeroBase? hero)
    {
        if (hero == null || Peer.Current.Find<CameraView>() is not { } camera || Screens.Current is not { } screens) return Vector2.Zero;
        var way = camera.ToGround(Input.Current.Mouse.Position, screens.Size) - hero.Object.Position;
        // The red side looks at the map from its other end.
        var sign = camera.Object.Forward.Z < 0 ? -1 : 1;
        return Within(way.OnGround() * sign / MathF.Max(reach(hero), 1));
    }

    static Vector2 Within(Vector2 way) => way.Length() > 1 ? Vector2.Normalize(way) : way;
}
