namespace Tidehold.Client.Effects;

/// <summary>The recent positions of something that moves, for the trail behind it.</summary>
public sealed class TrailPath
{
    const float Step = 1 / 90f;

    readonly (float Time, Vector3 Place)[] marks = new (float, Vector3)[64];
    int first, count;

    public int Count => count;

    public (float Time, Vector3 Place) this[int i] => marks[(first + i) % marks.Length];

    public void Clear() => count = 0;

    /// <summary>Adds a position and drops those older than <paramref name="keep"/> seconds.</summary>
    public void Add(float time, Vector3 place, float keep)
    {
        // The newest point is overwritten until its interval is over, so that every frame rate draws the same trail.
        if (count > 1 && time - this[count - 2].Time < Step) count--;
        if (count == marks.Length) Drop();
        marks[(first + count++) % marks.Length] = (time, place);
        Forget(time, keep);
    }

    public void Forget(float time, float keep)
    {
        while (count > 0 && this[0].Time < time - keep) Drop();
    }

    void Drop()
    {
        first = (first + 1) % marks.Length;
        count--;
    }
}
