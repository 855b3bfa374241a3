using System.Runtime.InteropServices;

namespace Tidehold.Engine.Ground;

/// <summary>
/// All footprints of one scene: who stands within a circle or a box, and who enters or leaves a trigger.
/// Results come in the order in which the footprints entered the space; what finds no room in the caller's buffer is left out.
/// </summary>
public sealed class GroundSpace
{
    public const int AllLayers = -1;

    readonly FootprintRow solids = new();
    readonly FootprintRow triggers = new();
    readonly List<Crossing> crossings = [];

    /// <summary>Puts a footprint on one of the layers 0 to 31.</summary>
    public void Add(Footprint footprint, int layer, bool isTrigger = false)
    {
        if (footprint.Row != null) throw new InvalidOperationException("The footprint is in a space already: remove it there first.");
        (isTrigger ? triggers : solids).Add(footprint, layer);
        footprint.HasMoved = true;
    }

    public void Remove(Footprint footprint)
    {
        footprint.Row?.Remove(footprint);
        footprint.inside.Clear();
    }

    /// <summary>Finds who overlaps a circle.</summary>
    public int Overlap(Vector2 centre, float radius, int layers, Span<Footprint> found, bool withTriggers = false) =>
        Overlap(new Convex([centre], radius), layers, found, withTriggers);

    /// <summary>Finds who overlaps a box that looks along a yaw; its half size is across and ahead.</summary>
    public int Overlap(Vector2 centre, Vector2 halfSize, float yaw, int layers, Span<Footprint> found, bool withTriggers = false)
    {
        Span<Vector2> corners = stackalloc Vector2[4];
        Shape.BoxCorners(centre, halfSize, GroundPlane.Direction(yaw), corners);
        return Overlap(new Convex(corners), layers, found, withTriggers);
    }

    /// <summary>Updates all triggers. Returns the entries and exits since the last update.</summary>
    public ReadOnlySpan<Crossing> Step()
    {
        crossings.Clear();
        for (var i = 0; i < triggers.Count; i++) FindExits(triggers[i]);
        for (var i = 0; i < triggers.Count; i++)
            if (triggers[i].HasMoved) FindEnteringSolids(triggers[i]);
        for (var i = 0; i < solids.Count; i++)
            if (solids[i].HasMoved) FindEnteredTriggers(solids[i]);
        for (var i = 0; i < triggers.Count; i++) triggers[i].HasMoved = false;
        for (var i = 0; i < solids.Count; i++) solids[i].HasMoved = false;
        return CollectionsMarshal.AsSpan(crossings);
    }

    int Overlap(Convex piece, int layers, Span<Footprint> found, bool withTriggers)
    {
        var count = solids.Overlap(piece, layers, found, 0);
        return withTriggers ? triggers.Overlap(piece, layers, found, count) : count;
    }

    void FindExits(Footprint trigger)
    {
        for (var i = 0; i < trigger.inside.Count; i++)
        {
            var solid = trigger.inside[i];
            if (solid.Row == solids && (!(solid.HasMoved || trigger.HasMoved) || solid.Overlaps(trigger))) continue;
            trigger.inside.RemoveAt(i--);
            crossings.Add(new Crossing(trigger, solid, IsEntry: false));
        }
    }

    void FindEnteringSolids(Footprint trigger)
    {
        for (var first = 0; first < solids.Count; first += FootprintRow.Lanes)
            for (var near = solids.Near(first, trigger.Bounds, AllLayers); near != 0; near &= near - 1)
                TryEnter(trigger, solids[first + BitOperations.TrailingZeroCount(near)]);
    }

    void FindEnteredTriggers(Footprint solid)
    {
        for (var first = 0; first < triggers.Count; first += FootprintRow.Lanes)
            for (var near = triggers.Near(first, solid.Bounds, AllLayers); near != 0; near &= near - 1)
                TryEnter(triggers[first + BitOperations.TrailingZeroCount(near)], solid);
    }

    void TryEnter(Footprint trigger, Footprint solid)
    {
        if (trigger.inside.Contains(solid) || !solid.Overlaps(trigger)) return;
        trigger.inside.Add(solid);
        crossings.Add(new Crossing(trigger, solid, IsEntry: true));
    }
}
