namespace Tidehold.Engine.Timelines;

/// <summary>
/// Plays a unit's actions by the peer's clock. A server plays them without drawing, as some blows land at a
/// moment of their action.
/// </summary>
public sealed class ActionPlayer(ActionSet set, Func<string, ActionBehaviour> behaviour) : Component, IUpdated
{
    readonly Dictionary<string, float> parameters = [];
    readonly ActionBehaviour[][] behaviours = [.. set.States.Select(state => state.Behaviours.Select(behaviour).ToArray())];
    readonly List<int> fired = [];
    ActionState? posed;
    int poseNumber;
    string pose = "";
    int current = -1;

    /// <summary>The looping action that the parameters select; null after one has changed.</summary>
    int? lasting;

    /// <summary>Raised on this peer when a trigger is fired, for replication.</summary>
    public Callbacks<string> Fired { get; } = new();

    /// <summary>Raised when a parameter takes another value.</summary>
    public Callbacks<string, float> Changed { get; } = new();

    /// <summary>Raised at each named moment of an action.</summary>
    public Callbacks<string> Moment { get; } = new();

    public ActionSet Actions => set;

    /// <summary>The action that plays now.</summary>
    public ActionState State => set.States[Math.Max(current, 0)];

    /// <summary>Counts action starts, so that the renderer notices a restart.</summary>
    public int Starts { get; private set; }

    /// <summary>Seconds that this playing of the action takes at normal speed. An entering behaviour may change it.</summary>
    public float Length { get; set; } = 1;

    /// <summary>The unit's own speed: 0 freezes it.</summary>
    public float Speed { get; set; } = 1;

    /// <summary>Seconds since the action began, longer or shorter by its speed.</summary>
    public float Seconds { get; private set; }

    /// <summary>How long an action that interrupts all others, as death, has played; 0 during any other.</summary>
    public float SecondsInterrupted => State.Interrupts && current == (lasting ??= FindLasting()) ? Seconds : 0;

    /// <summary>How far the action is: 0 at its start, 1 at its end; lasting ones go on counting.</summary>
    public float Progress => Length > 0 ? Seconds / Length : 1;

    public string Pose
    {
        get
        {
            var (state, number) = (State, State.PoseBy is { } by ? (int)Get(by) : 0);
            if (ReferenceEquals(state, posed) && number == poseNumber) return pose;
            (posed, poseNumber) = (state, number);
            return pose = (state.Pose ?? state.Name) + (number > 0 ? number : "");
        }
    }

    /// <summary>All parameters that were ever set.</summary>
    public IReadOnlyDictionary<string, float> Parameters => parameters;

    public float Get(string parameter) => parameters.GetValueOrDefault(parameter);

    public bool Is(string parameter) => Get(parameter) > 0;

    public void Set(string parameter, float value)
    {
        if (parameters.TryGetValue(parameter, out var old) && old == value) return;
        parameters[parameter] = value;
        lasting = null;
        Changed.Invoke(parameter, value);
    }

    public void Set(string parameter, bool value) => Set(parameter, value ? 1 : 0);

    /// <summary>Asks for an action; it begins with the next update. Asking twice before that is asking once.</summary>
    public void Fire(string trigger)
    {
        Fired.Invoke(trigger);
        var state = set.Triggered(trigger);
        if (state >= 0 && !fired.Contains(state)) fired.Add(state);
    }

    /// <summary>Joins the lasting action that the parameters ask for so many seconds in, without its beginning and its past moments.</summary>
    public void Resume(float seconds)
    {
        if (seconds <= 0) return;
        Leave();
        current = lasting ??= FindLasting();
        (Seconds, Length) = (seconds, State.Length);
        Starts++;
    }

    public void Update()
    {
        var lasting = this.lasting ??= FindLasting();
        if (set.States[lasting].Interrupts)
        {
            for (var i = 0; i < fired.Count; i++) Exit(fired[i]);
            fired.Clear();
            if (current != lasting) Begin(lasting);
        }
        else if (fired.Count > 0)
        {
            for (var i = 0; i < fired.Count - 1; i++) Exit(fired[i]);
            var next = fired[^1];
            fired.Clear();
            Begin(next);
        }
        else if (current < 0 || (State.Trigger == null ? current != lasting : IsOver))
        {
            Begin(lasting);
        }
        Advance();
    }

    protected override void OnDestroyed() => Leave();

    bool IsOver => Progress >= (State.EndsWith is { } parameter && Is(parameter) ? State.EndsFrom : 1);

    void Begin(int next)
    {
        Leave();
        current = next;
        Seconds = 0;
        Starts++;
        Length = State.Length;
        foreach (var one in behaviours[next]) one.Enter(this);
    }

    void Leave()
    {
        if (current < 0) return;
        var left = current;
        current = -1;
        Exit(left);
    }

    void Exit(int state)
    {
        foreach (var one in behaviours[state]) one.Exit(this);
    }

    void Advance()
    {
        var before = Progress;
        Seconds += Peer.Clock.Delta * Speed * (State.SpeedBy is { } by ? Get(by) : 1);
        var playing = Starts;
        foreach (var (name, at) in State.Moments)
            if (before <= at && at < Progress) Moment.Invoke(name);
        if (current < 0) return;
        foreach (var one in behaviours[current])
        {
            if (playing != Starts) return;
            one.Update(this);
        }
    }

    int FindLasting()
    {
        for (var i = 0; i < set.States.Count; i++)
        {
            var state = set.States[i];
            if (state.Trigger == null && (state.While == null || Is(state.While))) return i;
        }
        return 0;
    }
}
