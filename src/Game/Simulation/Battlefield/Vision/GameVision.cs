using System.Runtime.InteropServices;

namespace Tidehold.Game.Simulation;

/// <summary>Who sees whom in one match.</summary>
public sealed partial class GameVision(string gameID)
{
    public string gameID { get; } = gameID;

    readonly Dictionary<uint, VisionData> redvision = [], bluevision = [], junglevision = [];

    public void AddToVision(VisionData v)
    {
        if (Of(v.fraction) is { } side) side[v.id] = v;
    }

    public void RemoveFromVision(VisionData v) => Of(v.fraction)?.Remove(v.id);

    public void UpdatePositionOnly(VisionData v)
    {
        if (Of(v.fraction) is not { } side) return;
        ref var known = ref CollectionsMarshal.GetValueRefOrNullRef(side, v.id);
        if (!System.Runtime.CompilerServices.Unsafe.IsNullRef(ref known)) known = v;
    }

    Dictionary<uint, VisionData>? Of(Fraction fraction) => fraction switch
    {
        Fraction.Blue => bluevision,
        Fraction.Red => redvision,
        Fraction.Neutral => junglevision,
        _ => null,
    };
}
