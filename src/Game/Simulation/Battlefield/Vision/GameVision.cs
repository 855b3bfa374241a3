using System.Runtime.InteropServices;
using Tidehold.Engine.Views;

namespace Tidehold.Game.Simulation;

/// <summary>
/// Where the units of one match stand, and whom the player's side sees of them: a unit sees in a circle, through all walls.
/// </summary>
public sealed class GameVision(string gameID)
{
    const float ReachSquared = ConstantParameter.VisionDetect * ConstantParameter.VisionDetect;

    public string gameID { get; } = gameID;

    readonly Dictionary<uint, Watched> redvision = [], bluevision = [], junglevision = [];

    /// <summary>Where those stand who see for the player's side.</summary>
    readonly List<Vector2> eyes = [];

    /// <summary>Takes in a unit or its new side: it stands in the record of one side only.</summary>
    public void AddToVision(VisionData v)
    {
        if (Of(v.fraction) is not { } side) return;
        redvision.Remove(v.id);
        bluevision.Remove(v.id);
        junglevision.Remove(v.id);
        side[v.id] = new Watched { Data = v };
    }

    public void RemoveFromVision(VisionData v) => Of(v.fraction)?.Remove(v.id);

    public void UpdatePositionOnly(VisionData v)
    {
        if (Of(v.fraction)?.TryGetValue(v.id, out var known) == true) known.Data = v;
    }

    /// <summary>Client: shows and hides every unit as the player's side sees it now, and lifts the fog there.</summary>
    public void UpdateVisibility()
    {
        var viewer = TideholdNetworkManager.instance.viewFraction;
        FindEyes(viewer);
        Show(bluevision, viewer is Fraction.Blue or Fraction.Spectator);
        Show(redvision, viewer is Fraction.Red or Fraction.Spectator);
        Show(junglevision, viewer == Fraction.Spectator);
        if (Peer.Current.Find<SightView>() is not { } sight) return;
        sight.SeesAll = viewer == Fraction.Spectator;
        sight.Eyes.Clear();
        sight.Eyes.AddRange(eyes);
    }

    /// <summary>Whether a side sees a point of the ground.</summary>
    public bool IsAreaVisibleFromFraction(Vector2 pos, Fraction f)
    {
        if (TideholdNetworkManager.instance.IsSpectator()) return true;
        if (Of(f) is not { } watchers) return false;
        foreach (var watcher in watchers.Values)
            if (!watcher.Data.isIgnore && Vector2.DistanceSquared(watcher.Data.position, pos) <= ReachSquared) return true;
        return false;
    }

    void FindEyes(Fraction viewer)
    {
        eyes.Clear();
        if (Of(viewer) is not { } watchers) return;
        foreach (var watcher in watchers.Values)
            if (!watcher.Data.isIgnore) eyes.Add(watcher.Data.position);
    }

    void Show(Dictionary<uint, Watched> units, bool areAllSeen)
    {
        foreach (var unit in units.Values)
        {
            // Its replica may spawn after its record.
            var entity = unit.Entity ??= Peer.Current.Network.Find<LivingEntity>(unit.Data.id);
            if (entity.IsLive()) SetTargetEntityInvisiblity(entity, areAllSeen || IsSeen(unit.Data.position));
        }
    }

    bool IsSeen(Vector2 position)
    {
        foreach (var eye in CollectionsMarshal.AsSpan(eyes))
            if (Vector2.DistanceSquared(eye, position) < ReachSquared) return true;
        return false;
    }

    static void SetTargetEntityInvisiblity(LivingEntity lv, bool isSeen)
    {
        if (lv is not Tower) lv.netController?.SetHiddenFromVision(!isSeen);
    }

    Dictionary<uint, Watched>? Of(Fraction fraction) => fraction switch
    {
        Fraction.Blue => bluevision,
        Fraction.Red => redvision,
        Fraction.Neutral => junglevision,
        _ => null,
    };

    sealed class Watched
    {
        public VisionData Data;
        public LivingEntity? Entity;
    }
}
