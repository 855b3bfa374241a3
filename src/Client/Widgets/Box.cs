namespace Tidehold.Client.Widgets;

/// <summary>An axis-aligned rectangle of the window, in pixels from its upper left corner.</summary>
readonly record struct Box(Vector2 First, Vector2 Last)
{
    public static Box Around(Vector2 centre, Vector2 size) => new(centre - size / 2, centre + size / 2);

    public Box Moved(Vector2 offset) => new(First + offset, Last + offset);

    public Box Cut(Box other) => new(Vector2.Max(First, other.First), Vector2.Min(Last, other.Last));

    public bool IsEmpty => Last.X <= First.X || Last.Y <= First.Y;
}
