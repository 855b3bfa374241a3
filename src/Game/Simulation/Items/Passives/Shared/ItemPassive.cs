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

    /// <summary>It ends when one copy of its item leaves, though another is still held.</summary>
    public virtual bool EndsWithAnyCopy => false;

    protected int Level => Hero.entityLevel;

    protected float Stat(StatsType stat) => Hero.GetCalculatedStats(stat);

    /// <summary>Shows an effect on a unit for some seconds.</summary>
    protected void Flash(string path, LivingEntity on, float seconds, bool isDetached = false) =>
        Player?.RpcHeroSpawnVfx(path, on.Object, seconds, isDetached, isTrackingVfx: false);

    protected List<LivingEntity> FoesWithin(float radius, bool isAoe, List<LivingEntity>? into = null) =>
        LivingEntity.GetAllLivingEntitiesOfOpponentInRadius(Hero.Scene, Hero.Object.Position, Hero.fraction, radius, isAoe, into);
}
