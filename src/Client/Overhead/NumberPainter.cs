using Tidehold.Client.Window;
using Tidehold.Game.Ui.Match;
using Color = Tidehold.Engine.Color;

namespace Tidehold.Client.Overhead;

/// <summary>Draws the numbers of the fight, each on its own small way.</summary>
sealed class NumberPainter(Pen pen)
{
    const float UsualSize = 20, SmallSize = 16, FadeTime = 0.3f;

    /// <summary>Gold and healing have been read long before their time is over.</summary>
    const float LongestSight = 1.6f;

    public void Draw(IReadOnlyList<FloatingNumber> numbers, FrameView view)
    {
        for (var i = 0; i < numbers.Count; i++)
        {
            var number = numbers[i];
            var life = MathF.Min(number.Life, LongestSight);
            var alpha = Math.Clamp((life - number.Age) / FadeTime, 0, 1);
            if (alpha <= 0) continue;
            var (way, size) = Move(number, number.Age / life);
            var at = view.Camera.ToScreen(number.Object.Position, view.Size) + way * view.Scale;
            var letters = (number.IsSmall ? SmallSize : UsualSize) * number.Size * size * view.Scale;
            var color = number.Color with { A = alpha };
            if (number.IsCritical)
            {
                pen.DrawPicture("critical", at, MathF.Round(letters * 2.1f / 8) * 8, color with { A = alpha * 0.9f });
                pen.Write(number.Text, at, letters, Color.White with { A = alpha }, 0.12f);
            }
            else pen.Write(number.Text, at, letters, color);
        }
    }

    /// <summary>How far a number has moved from its unit, in design pixels, and how large it is there.</summary>
    static (Vector2 Way, float Size) Move(FloatingNumber number, float time)
    {
        var left = 1 - time;
        var rise = 1 - left * left * left;
        var isCritical = number.Motion is NumberMotion.Physical_Crit_Damage or NumberMotion.Magical_Crit_Damage or NumberMotion.True_Crit_Damage;
        // Bursts open and settles.
        var size = 1 + (isCritical ? 0.9f : 0.45f) * MathF.Max(0, 1 - time / 0.14f) * (time < 0.02f ? 0.4f : 1);
        // Numbers that come together part to the sides, and leave the unit's face free.
        var lane = ((number.Order & 1) == 0 ? 1 + (number.Order >> 1 & 1) : -1 - (number.Order >> 1 & 1)) * number.Size;
        // Sideways more than up, or they would cover the bars.
        var side = lane * (24 + 14 * rise);
        return (number.Motion switch
        {
            NumberMotion.Physical_Damage or NumberMotion.Physical_Crit_Damage => new Vector2(side, -34 * rise + 40 * time * time),
            NumberMotion.Magical_Damage or NumberMotion.Magical_Crit_Damage => new Vector2(side + MathF.Sin(time * 7) * 4, -28 * rise),
            NumberMotion.True_Damage or NumberMotion.True_Crit_Damage => new Vector2(side, -32 * rise),
            // Gold and healing stay below the damage.
            _ => new Vector2(lane * 8, 24 - 30 * rise),
        }, size);
    }
}
