namespace Tidehold.Engine;

enum Hook
{
    Created,
    Start,
    Destroyed,
}

/// <summary>
/// A piece of behaviour or data on a scene object. Per-frame work comes through
/// <see cref="IUpdated"/> and <see cref="ILateUpdated"/>.
/// </summary>
public abstract class Component : IRemovable
{
    List<Routine>? routines;
    bool removed;

    /// <summary>The object that carries the component.</summary>
    public SceneObject Object { get; internal set; } = null!;

    public Scene Scene => Object.Scene;
    public Peer Peer => Object.Scene.Peer;

    /// <summary>A disabled component gets no updates; its timers and routines go on.</summary>
    public bool Enabled { get; set; } = true;

    public bool IsRemoved => removed || Object.IsRemoved;

    internal bool IsWorking => Enabled && !removed && Object.IsActive && !Object.IsRemoved;

    /// <summary>At once when the component comes to be, with all components of its object in place.</summary>
    protected virtual void OnCreated() { }

    /// <summary>Once, before its first update, in the first frame in which its object is active.</summary>
    protected virtual void OnStart() { }

    /// <summary>At the end of the frame in which it was removed.</summary>
    protected virtual void OnDestroyed() { }

    /// <summary>Runs steps up to their first wait now and goes on with them as they ask for it.</summary>
    public Routine Run(IEnumerator<Wait> steps)
    {
        var routine = Peer.Routines.Start(this, steps);
        if (routine.HasEnded) return routine;
        routines ??= [];
        routines.RemoveAll(static old => old.HasEnded);
        routines.Add(routine);
        return routine;
    }

    /// <summary>Calls an action in the next timer turn and then at every interval.</summary>
    public Timer Every(double seconds, Action action) => Peer.Timers.Add(this, action, 0, seconds);

    /// <summary>Calls an action once.</summary>
    public Timer After(double seconds, Action action) => Peer.Timers.Add(this, action, seconds, 0);

    /// <summary>Takes the component off its object.</summary>
    public void Remove()
    {
        if (IsRemoved) return;
        removed = true;
        Scene.Scenes.Remove(this);
    }

    /// <summary>Removes the component later; the first time asked for holds.</summary>
    public void RemoveAfter(double seconds) => removal ??= After(seconds, Remove);

    Timer? removal;

    internal void StopRoutines()
    {
        if (routines == null) return;
        foreach (var routine in routines) routine.Stop();
        routines.Clear();
    }

    internal void RunHook(Hook hook)
    {
        try
        {
            if (hook == Hook.Created) OnCreated();
            else if (hook == Hook.Start) OnStart();
            else OnDestroyed();
        }
        catch (Exception e)
        {
            Peer.Log.Failure($"{hook} of {this}", e);
        }
    }

    public override string ToString() => $"{GetType().Name} on {Object?.Name}";
}
