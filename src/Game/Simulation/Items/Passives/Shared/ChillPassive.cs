namespace Tidehold.Game.Simulation.Passives;

/// <summary>Whoever damages the hero attacks more slowly for a second.</summary>
abstract class ChillPassive(int id, HeroBase hero, int debuffId, float percent) : ItemPassive(id, hero)
{
    protected override void Begin() => Listen(Hero.onGetDamageCallback, (attacker, _, _) =>
        attacker.AddUniqueBuff(new AttackSpeedBuff(debuffId, attacker, -percent, duration: 20)));
}
