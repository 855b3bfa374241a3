using System.Numerics;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Tidehold.Engine.Net;
using Tidehold.Engine.Views;
using Tidehold.Game.Net;

namespace Tidehold.Game.Simulation;

/// <summary>
/// Where the units of one match stand, and whom the player's side sees of them: a unit sees in a circle, through all walls.
/// </summary>
public sealed class GameVision(string gameID)
{
    public string gameID { get; } = gameID;

    readonly Dictionary<uint, VisionData> redvision = [], bluevision = [], junglevision = [];

    /// <summary>Takes in a unit or its new side: it stands in the record of one side only.</summary>
    public void AddToVision(VisionData v)
    {
        if (Of(v.fraction) is not { } side) return;
        redvision.Remove(v.id);
        bluevision.Remove(v.id);
        junglevision.Remove(v.id);
        side[v.id] = v;
    }

    public void RemoveFromVision(VisionData v) => Of(v.fraction)?.Remove(v.id);

    public void UpdatePositionOnly(VisionData v)
    {
        if (Of(v.fraction) is not { } side) return;
        ref var known = ref CollectionsMarshal.GetValueRefOrNullRef(side, v.id);
        if (!Unsafe.IsNullRef(ref known)) known = v;
    }

    /// <summary>Client: shows and hides every unit as the player's side sees it now.</summary>
    public void UpdateVisibility()
    {
        var viewer = TideholdNetworkManager.instance.viewFraction;
        Show(bluevision, viewer);
        Show(redvision, viewer);
        Show(junglevision, viewer);
        if (Peer.Current.Find<SightView>() is { } sight) Show(sight, viewer);
    }

    /// <summary>Whether a side sees a point of the ground.</summary>
    public bool IsAreaVisibleFromFraction(Vector2 pos, Fraction f) =>
        TideholdNetworkManager.instance.IsSpectator()
        || (Of(f) is { } watchers && NearestWatcher(watchers, pos) <= ConstantParameter.VisionDetect);

    void Show(Dictionary<uint, VisionData> units, Fraction viewer)
    {
        var watchers = viewer == Fraction.Spectator ? null : Of(viewer);
        foreach (var (id, unit) in units)
        {
            if (Peer.Current.Network.Find(id)?.Get<LivingEntity>() is not { } entity) continue;
            var isSeen = watchers == null || watchers == units || NearestWatcher(watchers, unit.position) < ConstantParameter.VisionDetect;
            SetTargetEntityInvisiblity(entity, isSeen);
        }
    }

    void Show(SightView sight, Fraction viewer)
    {
        sight.SeesAll = viewer == Fraction.Spectator;
        sight.Eyes.Clear();
        if (Of(viewer) is not { } watchers) return;
        foreach (var watcher in watchers.Values)
            if (!watcher.isIgnore) sight.Eyes.Add(watcher.position);
    }

    static void SetTargetEntityInvisiblity(LivingEntity lv, bool isSeen)
    {
        if (lv is not Tower) lv.netController?.SetHiddenFromVision(!isSeen);
    }

    static float NearestWatcher(Dictionary<uint, VisionData> watchers, Vector2 pos)
    {
        var nearest = float.MaxValue;
        foreach (var watcher in watchers.Values)
            if (!watcher.isIgnore) nearest = MathF.Min(nearest, Vector2.DistanceSquared(watcher.position, pos));
        return MathF.Sqrt(nearest);
    }

    Dictionary<uint, VisionData>? Of(Fraction fraction) => fraction switch
    {
        Fraction.Blue => bluevision,
        Fraction.Red => redvision,
        Fraction.Neutral => junglevision,
        _ => null,
    };
}
