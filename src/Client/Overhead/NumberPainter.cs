using Tidehold.Client.Widgets;
using Tidehold.Client.Window;
using Tidehold.Engine;
using Tidehold.Game.Ui.Match;
using Color = Tidehold.Engine.Color;

namespace Tidehold.Client.Overhead;

/// <summary>
/// Draws the numbers of the fight. What the player achieves stands over its unit, what he receives under his feet; the newest
/// is nearest to the unit, and pushes the older ones away.
/// </summary>
/// <param name="headOf">The point over a unit in the world.</param>
sealed class NumberPainter(Pen pen, Func<SceneObject, Vector3> headOf)
{
    const float AchievedSize = 21, ReceivedSize = 15, SmallerBy = 3, FadeTime = 0.3f;

    /// <summary>Gold and healing have been read long before their time is over.</summary>
    const float LongestSight = 1.4f;

    /// <summary>In design pixels: where a stack begins, and how far from there a number still belongs to its unit.</summary>
    const float OverHead = 16, UnderFeet = 26, AchievedStack = 110, ReceivedStack = 44, FadeDistance = 16;

    /// <summary>Design pixels that a number rises to get over its unit's bar.</summary>
    const float UsualRise = 40;

    /// <summary>How far each number has been pushed, by its order. It never goes back.</summary>
    readonly (int Order, float Aside, float Distance)[] pushed = new (int, float, float)[256];

    public void Draw(IReadOnlyList<FloatingNumber> numbers, ScreenSpace space, FrameView view)
    {
        for (var i = numbers.Count - 1; i >= 0; i--) Draw(numbers[i], space, view);
    }

    void Draw(FloatingNumber number, ScreenSpace space, FrameView view)
    {
        var life = MathF.Min(number.Life, LongestSight);
        if (number.Age >= life) return;

        var isReceived = number.Kind == NumberKind.Received;
        var direction = isReceived ? 1 : -1;
        var size = ((isReceived ? ReceivedSize : AchievedSize) - (number.IsSmall ? SmallerBy : 0)) * number.Size * view.Scale;
        var (drift, swell) = Animate(number.Motion, number.Age / life);
        var start = Start(number, view) + new Vector2(drift.X, drift.Y * direction) * view.Scale * (isReceived ? 0.4f : 1);
        var box = Box.Around(start, new Vector2(pen.Bold.WidthOf(number.Text) + 0.3f, number.IsCritical ? 1.6f : 1) * size);

        ref var push = ref pushed[number.Order % pushed.Length];
        if (push.Order != number.Order) push = (number.Order, isReceived ? 0 : ClearOfOwnHero(box, view), 0);
        (start, box) = (start + new Vector2(push.Aside, 0), box.Moved(new Vector2(push.Aside, 0)));
        push.Distance += space.Clearance(box.Moved(new Vector2(0, push.Distance * direction)), direction);
        var room = (isReceived ? ReceivedStack : AchievedStack) - push.Distance / view.Scale;
        var alpha = MathF.Min(1, MathF.Min((life - number.Age) / FadeTime, room / FadeDistance));
        if (alpha <= 0) return;

        var offset = new Vector2(0, push.Distance * direction);
        space.Take(box.Moved(offset));
        Write(number, start + offset, isReceived ? size : size * swell, alpha);
    }

    Vector2 Start(FloatingNumber number, FrameView view)
    {
        var follower = number.Object.Get<LookTowardCamera>()!;
        var feet = number.Object.Position - follower.offset;
        if (number.Kind == NumberKind.Received) return view.Camera.ToScreen(feet, view.Size) + new Vector2(0, UnderFeet * view.Scale);
        var head = follower.target is { } unit ? headOf(unit) : number.Object.Position;
        return view.Camera.ToScreen(head, view.Size) - new Vector2(0, OverHead * view.Scale);
    }

    /// <summary>How far a number must step aside that would lie on the player's own hero, or rise onto him.</summary>
    static float ClearOfOwnHero(Box number, FrameView view)
    {
        var hero = OwnHeroOnScreen.Body(view);
        var way = new Box(number.First - new Vector2(0, UsualRise * view.Scale), number.Last);
        if (hero.Cut(way).IsEmpty) return 0;
        var (left, right) = (hero.First.X - number.Last.X, hero.Last.X - number.First.X);
        return -left < right ? left : right;
    }

    void Write(FloatingNumber number, Vector2 at, float size, float alpha)
    {
        if (!number.IsCritical)
        {
            pen.Write(number.Text, at, size, number.Color with { A = alpha }, edgeShare: 0.14f);
            return;
        }
        pen.DrawPicture("critical", at, MathF.Round(size * 1.8f / 8) * 8, number.Color with { A = alpha * 0.9f });
        pen.Write(number.Text, at, size, Color.White with { A = alpha }, edgeShare: 0.12f);
    }

    /// <summary>How far a number has drifted sideways and away from its unit, in design pixels, and how much it swells at first.</summary>
    static (Vector2 Drift, float Swell) Animate(NumberMotion motion, float time)
    {
        var rise = 1 - MathF.Pow(1 - time, 3);
        var burst = MathF.Max(0, 1 - time / 0.12f);
        return motion switch
        {
            NumberMotion.Physical_Damage or NumberMotion.True_Damage => (new Vector2(0, 12 * rise), 1 + 0.25f * burst),
            NumberMotion.Magical_Damage => (new Vector2(3 * MathF.Sin(time * 8), 12 * rise), 1 + 0.25f * burst),
            NumberMotion.None => (new Vector2(0, 14 * time), 1),
            _ => (new Vector2(3 * burst * MathF.Sin(time * 90), 8 * rise), 1 + 0.4f * burst),
        };
    }
}
