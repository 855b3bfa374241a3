using Tidehold.Client.Widgets;

namespace Tidehold.Client.Overhead;

/// <summary>The boxes of the screen that bars, names and numbers have taken in this frame.</summary>
sealed class ScreenSpace
{
    /// <summary>So that rounding never leaves a box inside the one that it was moved out of.</summary>
    const float Gap = 0.5f;

    readonly List<Box> taken = [];

    public void Clear() => taken.Clear();

    public void Take(Box box) => taken.Add(box);

    public bool IsFree(Box box) => Hit(box) == null;

    /// <summary>How many pixels a box must move to be free: up if the direction is -1, down if it is 1.</summary>
    public float Clearance(Box box, int direction)
    {
        var distance = 0f;
        while (Hit(box.Moved(new Vector2(0, distance * direction))) is { } other)
            distance = Gap + (direction < 0 ? box.Last.Y - other.First.Y : other.Last.Y - box.First.Y);
        return distance;
    }

    Box? Hit(Box box)
    {
        foreach (var other in taken)
            if (!other.Cut(box).IsEmpty) return other;
        return null;
    }
}
