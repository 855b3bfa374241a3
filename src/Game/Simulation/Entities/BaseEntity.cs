using Tidehold.Engine.Timelines;
using static Tidehold.Game.Simulation.ConstantParameter;

namespace Tidehold.Game.Simulation;

/// <summary>
/// Whatever lives in a match: heroes, minions, towers, monsters, projectiles, bushes. It runs in ticks of 0.05 s:
/// <see cref="Tick"/> on a server, <see cref="TickClientOnly"/> on a client.
/// </summary>
public abstract partial class BaseEntity : Component, IUpdated
{
    /// <summary>The match that the entity belongs to; empty on a client, which has only one.</summary>
    public string gameRoomID = "";
    public Fraction fraction;

    /// <summary>Replicates the entity to the clients. Its network id names the entity everywhere.</summary>
    public EntityNetController? netController;

    public ActionPlayer? anim;

    /// <summary>What is seen of the entity. Without it the entity takes no part in vision.</summary>
    public SceneObject? model;

    /// <summary>Raised when the entity comes to its end, which can be before its object is removed.</summary>
    public readonly Callbacks destroyCallback = new();

    /// <summary>The kind's name, under which its pictures are found.</summary>
    public string entityName = "";

    /// <summary>The tick accumulator.</summary>
    public float now;

    protected static bool IsClient => TideholdNetworkManager.instance.isClient;
    protected static bool IsServer => TideholdNetworkManager.instance.isServer;

    /// <summary>Shows the present state, so a long frame calls it only once.</summary>
    public virtual void TickClientOnly() { }

    public virtual void ServerTickOnly() { }

    /// <summary>One tick of the simulation.</summary>
    public virtual void Tick() { }

    /// <summary>The first part of the start, on every peer.</summary>
    public virtual void BeginPlay() => anim ??= Object.GetInChildren<ActionPlayer>();

    public ActionPlayer? GetAnim() => anim;

    public float DistanceTo(Vector3 place) => Vector3.Distance(Object.Position, place);

    public float DistanceTo(BaseEntity other) => DistanceTo(other.Object.Position);

    public virtual void Update()
    {
        now += Peer.Clock.Delta;
        if (now < TickSeconds) return;
        var isClient = IsClient;
        for (; now >= TickSeconds; now -= TickSeconds)
            if (!isClient) ServerTickOnly();
        if (isClient) TickClientOnly();
    }

    protected override void OnCreated() => netController ??= Object.Get<EntityNetController>();

    protected override void OnStart()
    {
        BeginPlay();
        if (!IsClient) Every(TickSeconds, Tick);
        else netController?.OnEntityStarted();
        RegisterVision();
        destroyCallback.Add(ForgetVision);
        isSeenBlueServer = isSeenRedServer = true;
    }

    protected override void OnDestroyed() => ForgetVision();
}
