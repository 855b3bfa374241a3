namespace Tidehold.Game.Simulation.Passives;

/// <summary>
/// What an item does beyond its stats. A passive sets itself up in <see cref="BaseBuff.Begin"/>; its subscriptions,
/// companions, auras and portrait all end with it.
/// </summary>
abstract class ItemPassive(int id, HeroBase hero) : PermanentBuff(id, hero, removeWhenDead: false)
{
    /// <summary>The duration of a companion that lasts as long as the passive.</summary>
    public const int Permanent = DurationBuff.Endless;

    public HeroBase Hero { get; } = hero;

    public PlayerControllerTidehold? Player => Hero.Player;

    /// <summary>Silent until one of its Open methods was called.</summary>
    public Portrait Portrait => field ??= new Portrait(this);

    protected int Level => Hero.entityLevel;

    protected float Stat(StatsType stat) => Hero.GetCalculatedStats(stat);

    protected void DealPhysical(LivingEntity target, float percent, float flat, DamageType type) =>
        Hero.PhysicalDamageCalculation(percent, flat, Hero, target, type);

    protected void DealMagical(LivingEntity target, float percent, float flat, DamageType type) =>
        Hero.MagicalDamageCalculation(percent, flat, Hero, target, type);

    /// <summary>Slows a foe in a way that the hero's other passives react to.</summary>
    protected void Slow(LivingEntity target, int id, float percent, int ticks)
    {
        target.AddUniqueBuff(new MoveSpeedBuff(id, target, 0, -percent, ticks));
        Hero.onAssignAbnormalStatusCallback.Invoke(target, AbnormalStatusType.Slow);
    }

    /// <summary>Shows an effect on a unit for some seconds.</summary>
    protected void Flash(string path, LivingEntity on, float seconds, bool isDetached = false) =>
        Player?.RpcHeroSpawnVfx(path, on.Object, seconds, isDetached, isTrackingVfx: false);

    protected List<LivingEntity> FoesWithin(float radius, bool isAoe, List<LivingEntity>? into = null) =>
        LivingEntity.GetAllLivingEntitiesOfOpponentInRadius(Hero.Scene, Hero.Object.Position, Hero.fraction, radius, isAoe, into);
}
