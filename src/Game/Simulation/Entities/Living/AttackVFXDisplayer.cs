/*
 * Draws the weapon effect of an attack action on clients. Entering the action re-arms the flag,
 * and the first update past the set moment spends it, then picks the empowered or the plain list.
 */
using Tidehold.Engine.Timelines;

namespace Tidehold.Game.Simulation;

/// <summary>Client: shows the stroke of a swing, once in each.</summary>
public sealed class AttackVFXDisplayer : ActionBehaviour
{
    /// <summary>The fraction of the swing after which the weapon comes down.</summary>
    const float Timing = 0.28f;

    const float Seconds = 1;

    bool isSpawnVFX;
    int swingCount;

    public override void Enter(ActionPlayer player) => isSpawnVFX = false;

    public override void Update(ActionPlayer player)
    {
        if (isSpawnVFX || player.Progress <= Timing) return;
        // Spent before the checks, so a unit stunned at this moment gets no stroke later in the
        // same swing.
        isSpawnVFX = true;
        if (!TideholdNetworkManager.instance.isClient || player.Object.Get<LivingEntity>() is not { isStunning: false } unit) return;
        var swings = player.Is(ActionNames.IsEmpowered) ? unit.empoweredSwings : unit.swings;
        if (swings.Length == 0) return;
        var weapon = unit.attackType == AttackType.Range ? unit.Object.GetInChildren<SetWeaponPosVfx>()?.Object : null;
        // The count runs on across swings: three effects show as 0, 1, 2, 0.
        if (UnitEffects.Show(swings[swingCount++ % swings.Length], weapon ?? unit.Object, unit)?.Detach() is not { } stroke) return;
        stroke.Rotation = unit.Object.Rotation;
        stroke.RemoveAfter(Seconds);
    }
}
