namespace Tidehold.Engine.Ground;

/// <summary>
/// What its object covers of the ground. It goes wherever the object goes, at once, and lies on the layer that the object
/// had when it was last switched on.
/// </summary>
public sealed class Collider : Component
{
    readonly Footprint footprint;
    readonly ColliderKind kind;
    readonly List<Collider> inside = [];
    bool isPlaced;

    public Collider(Shape shape, ColliderKind kind = ColliderKind.Solid)
    {
        footprint = new Footprint(shape, this);
        this.kind = kind;
    }

    /// <summary>For a trigger: the solid colliders in it, in the order in which they came.</summary>
    public IReadOnlyList<Collider> Inside => inside;

    /// <summary>For a trigger: called with each solid collider that comes in.</summary>
    public Callbacks<Collider> Entered { get; } = new();

    /// <summary>For a trigger: called with each one that leaves or is switched off.</summary>
    public Callbacks<Collider> Left { get; } = new();

    /// <summary>A disc's; 0 for any other shape.</summary>
    public float Radius => footprint.Shape.Rounding;

    public bool Overlaps(Collider other) => DepthIn(other) > 0;

    /// <summary>The penetration depth; 0 when they don't overlap.</summary>
    public float DepthIn(Collider other) => Placed().DepthIn(other.Placed());

    protected override void OnCreated() => FollowPlace();

    protected override void OnSwitched(bool isOn)
    {
        if (!isOn)
        {
            Scene.Space.Remove(footprint);
            inside.Clear();
        }
        else if (kind != ColliderKind.Probe)
        {
            Scene.Space.Add(Placed(), Object.Layer, kind == ColliderKind.Trigger);
        }
    }

    protected internal override void OnMoved()
    {
        isPlaced = false;
        if (footprint.IsInSpace) Placed();
    }

    internal static void Raise(Crossing crossing)
    {
        if (crossing is not { Trigger.Owner: Collider trigger, Solid.Owner: Collider solid }) return;
        // An earlier handler may have switched the trigger off.
        if (!trigger.footprint.IsInSpace) return;
        if (crossing.IsEntry) trigger.inside.Add(solid);
        else trigger.inside.Remove(solid);
        (crossing.IsEntry ? trigger.Entered : trigger.Left).Invoke(solid);
    }

    Footprint Placed()
    {
        if (isPlaced) return footprint;
        isPlaced = true;
        var yaw = footprint.Shape.IsRound ? 0 : GroundPlane.Yaw(Object.Forward.OnGround());
        footprint.Place(Object.Position.OnGround(), yaw, Object.Scale.OnGround());
        return footprint;
    }
}
