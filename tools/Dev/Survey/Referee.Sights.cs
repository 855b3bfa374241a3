using Tidehold.Engine.Effects;
using Tidehold.Engine.Net;

namespace Tidehold.Dev.Survey;

/// <summary>Nothing that a player sees goes along with an enemy who is hidden from him.</summary>
public sealed partial class Referee
{
    const float Near = 1, Walked = 2;

    /// <summary>Where the hidden were a second ago, and what was seen there.</summary>
    readonly Dictionary<LivingEntity, (Vector3 Place, HashSet<EffectView> Effects)> hidden = [];

    /// <summary>Once a second, among the onlooker's replicas.</summary>
    void CheckSights()
    {
        foreach (var spawned in Peer.Current.Network.Client!.Spawned.Values)
        {
            if (spawned.Object.Get<LivingEntity>() is not { } unit) continue;
            if (unit.isSeen || unit.IsDead || unit.fraction == TideholdNetworkManager.instance.viewFraction)
            {
                hidden.Remove(unit);
                continue;
            }
            var around = EffectsAround(unit);
            if (hidden.TryGetValue(unit, out var before) && unit.DistanceTo(before.Place) > Walked)
                foreach (var effect in around.Where(before.Effects.Contains))
                    Note("a hidden enemy is given away", $"{Name(unit)} by {effect.Recipe.Name}");
            hidden[unit] = (unit.Object.Position, around);
        }
    }

    static HashSet<EffectView> EffectsAround(LivingEntity unit)
    {
        var effects = new List<EffectView>();
        unit.Object.GetInChildren(effects);
        effects.AddRange(unit.vfxSubscribed.Select(static bound => bound.Live()?.model?.Get<EffectView>()).OfType<EffectView>());
        return [.. effects.Where(effect => !effect.IsHidden && unit.DistanceTo(effect.Object.Position with { Y = unit.Object.Position.Y }) < Near)];
    }
}
