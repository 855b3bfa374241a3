/*
 * Strikes on every tick until delayDestroyTick runs out, and sets alight those it hits.
 */
using static Tidehold.Game.Simulation.ConstantParameter;

namespace Tidehold.Game.Simulation;

/// <summary>Ground that sets on fire whoever stands on it.</summary>
public sealed class DragonFireOnTheGround : DamageEntity
{
    const int BurnTicks = 30;
    const float DamagePerSecond = 100, PercentPerSecond = 1;

    public void Initialize(LivingEntity dragon) => Initialize(Ignite, dragon);

    public override void Tick()
    {
        Strike();
        // The count is compared before it drops, so a start of 3 gives four strikes.
        if (delayDestroyTick-- == 0) Object.Remove();
    }

    void Ignite(LivingEntity unit)
    {
        // A burn under way is left to run out, not renewed.
        if (!unit.Holds(BuffID_DragonFire))
            unit.AddUniqueBuff(new BurnDebuff(BuffID_DragonFire, unit, owner!, BurnTicks, DamagePerSecond, PercentPerSecond));
    }
}
