/*
 * Heals and speeds up heroes of its own side within fountainRadius. Tick counts up and, every
 * tickCountHealing ticks, gathers these heroes and heals them; on passes that also fall on
 * tickCountMoveSpeed it renews their speed and sends the recovery effect for the living who are
 * still hurt.
 */
using static Tidehold.Game.Simulation.ConstantParameter;

namespace Tidehold.Game.Simulation;

/// <summary>Heals its side's heroes who stand near it, and lets them leave fast.</summary>
public sealed class Fountain : BaseEntity
{
    const string SprayEffect = "Spray_Fountain";
    /// <summary>
    /// One pass gives 5% of the maximum, so empty mana is full after 20 passes, which at 4 ticks
    /// each is 80 ticks.
    /// </summary>
    const float ShareHealed = 0.05f;
    const float MoreSpeed = 50;
    /// <summary>
    /// Three times the 20 ticks between renewals, so the speed holds from one to the next and for a
    /// while after the hero leaves.
    /// </summary>
    const int TicksOfSpeed = 60;

    public float fountainRadius;
    public int tickCountHealing = 4, tickCountMoveSpeed = 20;
    public int tickTimer;

    readonly List<LivingEntity> around = [];
    readonly List<HeroBase> guests = [];
    SceneObject? spray;

    public override void TickClientOnly() => spray ??= UnitEffects.Show(SprayEffect, Object, host: null);

    public override void Tick()
    {
        tickTimer++;
        if (tickTimer % tickCountHealing != 0 || GameplayManager.GetGameplayByID(gameRoomID) is { isCompleteInitialize: false }) return;
        // Reached just on healing passes: with 4 and 20 each fifth pass renews, but with 4 and 10
        // a renewal would come every 20 ticks, not every 10.
        var isRenewal = tickTimer % tickCountMoveSpeed == 0;
        foreach (var hero in CheckPlayerSameFractionInArea())
        {
            AddHealingBuffToHero(hero);
            if (!isRenewal) continue;
            AddMoveSpeedBuffToHero(hero);
            // Lasts until the next renewal.
            if (!hero.IsDead && hero.GetHealthPercent() < 1) hero.Player?.RpcRecoveryVFXFountain();
        }
    }

    /// <summary>The side's heroes at the fountain, each once.</summary>
    public List<HeroBase> CheckPlayerSameFractionInArea()
    {
        LivingEntity.GetLivingEntityInRadius(Scene, Object.Position, fountainRadius, around);
        guests.Clear();
        foreach (var unit in around)
            if (unit is HeroBase hero && hero.fraction == fraction && !guests.Contains(hero)) guests.Add(hero);
        // The next call clears and refills this same list, so a caller must not keep it.
        return guests;
    }

    public void AddHealingBuffToHero(HeroBase hero)
    {
        if (hero.IsDead) return;
        hero.Health += hero.GetCalculatedStats(StatsType.maxHealth) * ShareHealed;
        hero.Mana += hero.GetCalculatedStats(StatsType.maxMana) * ShareHealed;
    }

    public void AddMoveSpeedBuffToHero(HeroBase hero)
    {
        var speed = MoveSpeedBuff.ByPercent(BuffID_Fountain_MoveSpeed, hero, MoreSpeed, TicksOfSpeed);
        speed.onIsExpireCallback.Add(() => hero.Player?.TargetSendRemoveBuffMiniportrait(null, BuffID_Fountain));
        hero.AddUniqueBuff(speed);
        if (hero.Player is not { Owner: not null } player) return;
        player.TargetSendAddBuffCountdownToRemoveMiniportrait(null, BuffID_Fountain, TicksOfSpeed);
        player.RpcSpeedFountainVFX(TicksOfSpeed / TickRate);
    }
}
