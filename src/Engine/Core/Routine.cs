namespace Tidehold.Engine;

/// <summary>A coroutine that belongs to a component and ends with it at the latest.</summary>
public sealed class Routine
{
    IEnumerator<Wait>? steps;
    Stack<IEnumerator<Wait>>? outer;
    Wait wait;
    double due;
    long yieldedIn;
    bool running;

    internal Routine(Component owner, IEnumerator<Wait> first)
    {
        Owner = owner;
        steps = first;
    }

    public bool HasEnded { get; private set; }

    /// <summary>Whether an exception ended it.</summary>
    public bool HasFailed { get; private set; }

    internal Component Owner { get; }

    /// <summary>Stops the routine; harmless if it has ended.</summary>
    public void Stop()
    {
        if (HasEnded) return;
        HasEnded = true;
        // A generator can't be disposed while it runs; a routine that stops itself is cleaned up by Step.
        if (!running) DisposeSteps();
    }

    /// <summary>Goes on if its wait is over at this moment of the frame.</summary>
    internal void Resume(WaitKind moment, Peer peer)
    {
        try
        {
            if (!IsReady(moment, peer.Clock)) return;
        }
        catch (Exception e)
        {
            Fail(peer, e);
            return;
        }
        Step(peer);
    }

    bool IsReady(WaitKind moment, Clock clock) => wait.Kind switch
    {
        WaitKind.EndOfFrame => moment == WaitKind.EndOfFrame,
        _ when moment == WaitKind.EndOfFrame => false,
        WaitKind.Frame => clock.Frame > yieldedIn,
        WaitKind.Seconds => clock.Now >= due,
        WaitKind.Condition => ((Func<bool>)wait.Target!)(),
        WaitKind.Routine => ((Routine)wait.Target!).HasEnded,
        WaitKind.Task => ((Task)wait.Target!).IsCompleted,
        _ => true,
    };

    /// <summary>Runs to the next wait that isn't over yet.</summary>
    internal void Step(Peer peer)
    {
        running = true;
        try
        {
            while (!HasEnded)
            {
                if (!steps!.MoveNext())
                {
                    steps.Dispose();
                    steps = null;
                    if (outer?.TryPop(out steps) != true) HasEnded = true;
                    continue;
                }
                wait = steps.Current;
                if (wait.Kind == WaitKind.Nested) Enter((IEnumerator<Wait>)wait.Target!);
                else if (!GoesOnAtOnce(peer)) return;
            }
        }
        catch (Exception e)
        {
            Fail(peer, e);
        }
        finally
        {
            running = false;
            if (HasEnded) DisposeSteps();
        }
    }

    void Fail(Peer peer, Exception e)
    {
        HasFailed = true;
        peer.Log.Failure($"A routine of {Owner}", e);
        Stop();
    }

    bool GoesOnAtOnce(Peer peer)
    {
        due = peer.Clock.Now + wait.Duration - Timers.Tolerance;
        yieldedIn = peer.Clock.Frame;
        return wait.Kind is WaitKind.Condition or WaitKind.Routine or WaitKind.Task
            && IsReady(WaitKind.Frame, peer.Clock);
    }

    void Enter(IEnumerator<Wait> nested)
    {
        (outer ??= new()).Push(steps!);
        steps = nested;
    }

    void DisposeSteps()
    {
        steps?.Dispose();
        steps = null;
        while (outer?.TryPop(out var step) == true) step.Dispose();
    }
}
