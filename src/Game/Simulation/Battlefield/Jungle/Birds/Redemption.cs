using static Tidehold.Game.Simulation.ConstantParameter;

namespace Tidehold.Game.Simulation;

/// <summary>A bird's orb. After a moment it heals its side around it and takes a little health from everybody else.</summary>
public sealed class Redemption : BaseEntity
{
    const float Radius = 2, Healing = 0.1f, Loss = 0.02f, Seconds = 2;

    public static readonly Template Template = new(nameof(Redemption), static made =>
    {
        made.Add<NetObject>();
        made.Add<EntityNetController>();
        made.Add<Redemption>();
    });

    public int ticksToActivate = 30;
    public int ticks;

    public override void BeginPlay()
    {
        base.BeginPlay();
        if (!IsClient) Object.RemoveAfter(Seconds);
        else if (Vision?.IsAreaVisibleFromFraction(GroundPosition, TideholdNetworkManager.instance.viewFraction) != false)
            UnitEffects.Show(redemptionVfxPrefabPath, Object, host: null);
    }

    public override void Tick()
    {
        if (++ticks != ticksToActivate) return;
        foreach (var unit in LivingEntity.GetLivingEntityInRadius(Scene, Object.Position, Radius))
        {
            if (unit.IsDead) continue;
            var max = unit.GetCalculatedStats(StatsType.maxHealth);
            if (unit.fraction != fraction)
            {
                // This is no damage, so a death from it would have no killer.
                unit.Health = MathF.Max(unit.Health - max * Loss, MathF.Min(unit.Health, 1));
                continue;
            }
            unit.Health += max * Healing;
            if (unit.Health < max) unit.Player?.RpcRecoveryVFXFountain();
        }
    }
}
