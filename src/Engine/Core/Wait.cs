namespace Tidehold.Engine;

enum WaitKind
{
    Frame,
    EndOfFrame,
    Seconds,
    Condition,
    Nested,
    Routine,
    Task,
}

/// <summary>What a routine yields: when it wants to go on.</summary>
public readonly struct Wait
{
    Wait(WaitKind kind, float seconds = 0, object? target = null)
    {
        Kind = kind;
        Duration = seconds;
        Target = target;
    }

    internal WaitKind Kind { get; }
    internal float Duration { get; }
    internal object? Target { get; }

    public static Wait NextFrame => new(WaitKind.Frame);
    public static Wait EndOfFrame => new(WaitKind.EndOfFrame);
    public static Wait Seconds(float seconds) => new(WaitKind.Seconds, seconds);

    /// <summary>Until a condition holds; it is tested now and then once a frame.</summary>
    public static Wait Until(Func<bool> condition) => new(WaitKind.Condition, target: condition);

    /// <summary>Until the given steps have run to their end, as part of this routine.</summary>
    public static Wait For(IEnumerator<Wait> steps) => new(WaitKind.Nested, target: steps);

    /// <summary>Until another routine has ended.</summary>
    public static Wait For(Routine routine) => new(WaitKind.Routine, target: routine);

    /// <summary>Until work on another thread is over. Its failure is the caller's to read from the task.</summary>
    public static Wait For(Task task) => new(WaitKind.Task, target: task);
}
