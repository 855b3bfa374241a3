using System.Runtime.CompilerServices;
using Tidehold.Engine.Storage;

namespace Tidehold.Engine;

/// <summary>
/// One running participant, a server or a client, with everything that others would keep in statics:
/// its clock, scenes, randomness and singletons. A test holds several in one process.
/// </summary>
public sealed class Peer : IDisposable
{
    [ThreadStatic] static Peer? current;

    readonly FrameSteps steps = new();
    object?[] singletons = [];
    object?[] states = [];

    public Peer(string name, int seed = 0, Log? log = null)
    {
        Name = name;
        Log = log ?? new Log(name);
        Random = new Random(seed);
        Timers = new Timers(this);
        Routines = new Routines(this);
        Behaviours = new Behaviours(this);
        Scenes = new Scenes(this);
    }

    /// <summary>The peer whose code runs on this thread.</summary>
    public static Peer Current => current ?? throw new InvalidOperationException(
        "No peer runs here. Code of a peer runs inside its Frame; from outside, wrap it in peer.Run(() => ...).");

    public string Name { get; }
    public Log Log { get; }
    public Clock Clock { get; } = new();
    public Random Random { get; }
    public Scenes Scenes { get; }
    public Preferences Preferences { get; init; } = new();
    public ISecretStore Secrets { get; init; } = new MemorySecretStore();

    internal Timers Timers { get; }
    internal Routines Routines { get; }
    internal Behaviours Behaviours { get; }

    /// <summary>Adds a step to every frame, after those already in its phase.</summary>
    public void On(FramePhase phase, Action step) => steps.Add(phase, step);

    /// <summary>
    /// One frame: messages and input, then timers and routines, updates, agents and triggers, late updates, the end of the frame,
    /// removals, and last what goes out.
    /// </summary>
    public void Frame(double seconds)
    {
        using var _ = Enter();
        Clock.Advance(seconds);
        Log.Advance(seconds);
        steps.Run(FramePhase.Receive, this);
        Scenes.FinishLoads();
        Timers.Run();
        Routines.Resume(WaitKind.Frame);
        Behaviours.Start();
        Behaviours.Update();
        Scenes.StepGround(Clock.Delta);
        Behaviours.LateUpdate();
        steps.Run(FramePhase.Late, this);
        Routines.Resume(WaitKind.EndOfFrame);
        Scenes.FinishRemovals();
        steps.Run(FramePhase.Send, this);
    }

    /// <summary>Runs code as this peer, outside its frames.</summary>
    public void Run(Action action)
    {
        using var _ = Enter();
        action();
    }

    /// <inheritdoc cref="Run(Action)"/>
    public T Run<T>(Func<T> action)
    {
        using var _ = Enter();
        return action();
    }

    /// <summary>The live singleton of a type; null once it was removed.</summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public T? Find<T>() where T : class, IRemovable =>
        Slot<T>.Index < singletons.Length ? ((T?)singletons[Slot<T>.Index]).Live() : null;

    /// <summary>Makes an object the singleton of its type, replacing any other.</summary>
    public void Install<T>(T singleton) where T : class, IRemovable
    {
        if (Slot<T>.Index >= singletons.Length) Array.Resize(ref singletons, Slot<T>.Index + 16);
        singletons[Slot<T>.Index] = singleton;
    }

    /// <summary>Makes an object the singleton of its type; false if a live one exists.</summary>
    public bool Claim<T>(T singleton) where T : class, IRemovable
    {
        if (Find<T>() is { } other && other != singleton) return false;
        Install(singleton);
        return true;
    }

    /// <summary>A record that the peer keeps for a class, in place of that class's statics.</summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public T State<T>() where T : class, new() => Slot<T>.Index < states.Length && states[Slot<T>.Index] is T known ? known : NewState<T>();

    /// <summary>Runs a callback; an exception is logged and goes no further.</summary>
    public void Guard(Action action)
    {
        try
        {
            action();
        }
        catch (Exception e)
        {
            Log.Failure(action.Method.Name, e);
        }
    }

    public void Dispose() => Run(Scenes.UnloadAll);

    T NewState<T>() where T : class, new()
    {
        var state = Run(static () => new T());
        if (Slot<T>.Index >= states.Length) Array.Resize(ref states, Slot<T>.Index + 16);
        states[Slot<T>.Index] = state;
        return state;
    }

    Scope Enter() => new(this);

    readonly ref struct Scope
    {
        readonly Peer? before;

        public Scope(Peer peer)
        {
            before = current;
            current = peer;
        }

        public void Dispose() => current = before;
    }
}
