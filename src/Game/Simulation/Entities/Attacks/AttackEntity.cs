using static Tidehold.Game.Simulation.ConstantParameter;

namespace Tidehold.Game.Simulation;

/// <summary>
/// A shot. On the server it flies to its target and runs its hit action there; clients see their own replica.
/// </summary>
public partial class AttackEntity : BaseEntity
{
    /// <summary>From here on a shot no longer misses.</summary>
    const int TicksAhead = 4;
    const float Near = 2, AtOnce = 1.5f;

    /// <summary>Absorbs the rounding error of summed tick lengths.</summary>
    const double Tolerance = 1e-6;

    /// <summary>How far a shot without a target flies.</summary>
    const float StraightRange = 12;

    /// <summary>No unit walks or leaps this far from a shot: it has gone home.</summary>
    const float OutOfSight = 30;

    public LivingEntity? owner;

    /// <summary>What the hit does to whom it meets.</summary>
    public Action<LivingEntity>? onHitAction;

    /// <summary>Whom the shot follows; without one it flies straight on.</summary>
    public SceneObject? target
    {
        get => field.Live();
        set;
    }

    public Vector3 startPosition, startDirection;
    public float speed = 15;

    /// <summary>Seconds between the decision and the hit, and between a replica's arrival and its end.</summary>
    public float delayDestroy = 0.2f;

    /// <summary>The hit has been decided. There is never a second one.</summary>
    public bool runCallBack;
    public bool noTargetDelayDeath;

    /// <summary>Server: returns the shot to its pool after the hit. Without one it is removed.</summary>
    public Action<AttackEntity>? whenSpent;

    LivingEntity? struck;
    double strikesAt;

    /// <summary>Sets a straight shot up, before it is spawned.</summary>
    public void Initialized(Fraction f, Action<LivingEntity>? onHitAction, Vector3 startPosition, LivingEntity? owner, Vector3 direction) =>
        Initialized(f, onHitAction, null, startPosition, owner, direction);

    /// <summary>Sets a shot up that follows its target, before it is spawned.</summary>
    public void Initialized(Fraction f, Action<LivingEntity>? onHitAction, SceneObject? target, Vector3 startPosition, LivingEntity? owner, Vector3 direction)
    {
        fraction = f;
        this.onHitAction = onHitAction;
        this.target = target;
        this.startPosition = Object.Position = startPosition;
        this.owner = owner ?? this.owner;
        startDirection = direction;
        runCallBack = noTargetDelayDeath = false;
    }

    public override void Tick()
    {
        if (!Object.IsActive) return;
        LoseFarTarget();
        if (runCallBack && Peer.Clock.Now >= strikesAt) Strike();
        else if (target is { } aimed) Follow(aimed);
        else if (!runCallBack) FlyStraight();
    }

    public IEnumerator<Wait> DelayDead(float time)
    {
        yield return Wait.Seconds(time);
        Object.Remove();
    }

    protected override void OnStart()
    {
        BeginPlay();
        if (!IsClient)
        {
            Every(TickSeconds, Tick);
            return;
        }
        netController?.OnEntityStarted();
        startPosition = Object.Position;
        destroyCallback.Add(ShowHit);
        ShowFlight();
    }

    protected override void OnDestroyed() => destroyCallback.Invoke();

    float StepLength => speed / TickRate;

    static Vector3 AimOf(SceneObject aimed) => aimed.Position + WorldOffsetUI(aimed);

    void LoseFarTarget()
    {
        if (target is { } aimed && !runCallBack && DistanceTo(AimOf(aimed)) > OutOfSight) (target, startDirection) = (null, Object.Forward);
    }

    void Follow(SceneObject aimed)
    {
        var aim = AimOf(aimed);
        var way = aim - Object.Position;
        var distance = way.Length();
        if (distance > StepLength * TicksAhead) Object.Forward = aimed.Position - Object.Position;
        Object.Position = distance > StepLength ? Object.Position + way / distance * StepLength : aim;

        distance = DistanceTo(aim);
        if (distance > Near && distance <= StepLength * TicksAhead) Hit(aimed, delayDestroy);
        else if (distance <= AtOnce) Hit(aimed, 0);
    }

    void FlyStraight()
    {
        Object.Position += Turn.Unit(startDirection) * StepLength;
        if (noTargetDelayDeath) return;
        noTargetDelayDeath = true;
        Run(DelayDead(StraightRange / speed));
    }

    void Hit(SceneObject aimed, float delay)
    {
        if (runCallBack || onHitAction == null) return;
        runCallBack = true;
        struck = aimed.GetInParents<LivingEntity>();
        strikesAt = Peer.Clock.Now + delay - Tolerance;
        destroyCallback.Invoke();
    }

    void Strike()
    {
        try
        {
            if (struck.IsLive()) onHitAction!(struck);
        }
        finally
        {
            if (whenSpent != null) whenSpent(this);
            else Object.Remove();
        }
    }
}
