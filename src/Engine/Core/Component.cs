namespace Tidehold.Engine;

enum Hook
{
    Created,
    Start,
    On,
    Off,
    Destroyed,
}

/// <summary>
/// A piece of behaviour or data on a scene object. Per-frame work comes through
/// <see cref="IUpdated"/> and <see cref="ILateUpdated"/>.
/// </summary>
public abstract class Component : IRemovable
{
    List<Routine>? routines;
    Subscriptions? subscriptions;
    bool removed;

    /// <summary>The object that carries the component.</summary>
    public SceneObject Object { get; internal set; } = null!;

    public Scene Scene => Object.Scene;
    public Peer Peer { get; internal set; } = null!;

    /// <summary>A disabled component gets no updates; its timers and routines go on.</summary>
    public bool Enabled
    {
        get;
        set
        {
            field = value;
            RefreshWorking();
        }
    } = true;

    public bool IsRemoved => removed || Object.IsRemoved;

    /// <summary>It was due to start while its object was inactive.</summary>
    internal bool StartsWhenShown { get; set; }

    /// <summary>Enabled, on an active object and not removed, as last told to <see cref="OnSwitched"/>.</summary>
    internal bool IsWorking { get; private set; }

    /// <summary>Called at creation, with all components of its object in place.</summary>
    protected virtual void OnCreated() { }

    /// <summary>Once, before its first update, in the first frame in which its object is active.</summary>
    protected virtual void OnStart() { }

    /// <summary>Called when it is enabled or disabled: directly, through its object, or by its removal.</summary>
    protected virtual void OnSwitched(bool isOn) { }

    /// <summary>Called when its object moves, for components that called <see cref="FollowPlace"/>.</summary>
    protected internal virtual void OnMoved() { }

    protected void FollowPlace() => Object.ReportMovesTo(this);

    /// <summary>At the end of the frame in which it was removed.</summary>
    protected virtual void OnDestroyed() { }

    /// <summary>Starts a routine; it runs up to its first wait at once.</summary>
    public Routine Run(IEnumerator<Wait> steps)
    {
        var routine = Peer.Routines.Start(this, steps);
        if (routine.HasEnded) return routine;
        routines ??= [];
        routines.RemoveAll(static old => old.HasEnded);
        routines.Add(routine);
        return routine;
    }

    /// <summary>Calls an action in the next timer phase and then at every interval.</summary>
    public Timer Every(double seconds, Action action) => Peer.Timers.Add(this, action, after: 0, interval: seconds);

    /// <summary>Calls an action once.</summary>
    public Timer After(double seconds, Action action) => Peer.Timers.Add(this, action, after: seconds, interval: 0);

    /// <summary>Subscribes a handler until this component is destroyed.</summary>
    public void Listen<T>(CallbackList<T> callbacks, T handler) where T : Delegate => (subscriptions ??= new()).Add(callbacks, handler);

    /// <summary>Removes the component from its object.</summary>
    public void Remove()
    {
        if (IsRemoved) return;
        removed = true;
        RefreshWorking();
        Scene.Scenes.Remove(this);
    }

    /// <summary>Ends its routines and subscriptions, then runs <see cref="OnDestroyed"/>.</summary>
    internal void Destroy()
    {
        StopRoutines();
        subscriptions?.Clear();
        RunHook(Hook.Destroyed);
    }

    internal void StopRoutines()
    {
        if (routines == null) return;
        foreach (var routine in routines) routine.Stop();
        routines.Clear();
    }

    internal void RefreshWorking()
    {
        if (StartsWhenShown && Object.IsActive)
        {
            StartsWhenShown = false;
            Peer.Behaviours.Add(this);
        }
        if (Object is not { IsBuilding: false } || IsWorking == (Enabled && Object.IsActive && !IsRemoved)) return;
        IsWorking = !IsWorking;
        RunHook(IsWorking ? Hook.On : Hook.Off);
    }

    /// <summary>Off now; the next refresh may switch it on again, in another scene.</summary>
    internal void SwitchOff()
    {
        if (!IsWorking) return;
        IsWorking = false;
        RunHook(Hook.Off);
    }

    internal void RunHook(Hook hook)
    {
        try
        {
            switch (hook)
            {
                case Hook.Created: OnCreated(); break;
                case Hook.Start: OnStart(); break;
                case Hook.On: OnSwitched(isOn: true); break;
                case Hook.Off: OnSwitched(isOn: false); break;
                case Hook.Destroyed: OnDestroyed(); break;
            }
        }
        catch (Exception e)
        {
            Peer.Log.Failure($"{hook} of {this}", e);
        }
    }

    public override string ToString() => $"{GetType().Name} on {Object?.Name}";
}
