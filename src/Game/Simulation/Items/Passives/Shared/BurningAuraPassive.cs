namespace Tidehold.Game.Simulation.Passives;

/// <summary>Burns the foes around the hero every second, whether he lives or not.</summary>
abstract class BurningAuraPassive(int id, HeroBase hero, float radius, string effect) : ItemPassive(id, hero)
{
    readonly List<LivingEntity> foes = [];

    protected override void Begin()
    {
        Aura.Around(this, effect).IsOn = true;
        Listen(Hero.onCallbackEverySec, BurnAll);
    }

    protected abstract void Burn(LivingEntity foe);

    void BurnAll()
    {
        foreach (var foe in FoesWithin(radius, isAoe: true, foes)) Burn(foe);
    }
}
