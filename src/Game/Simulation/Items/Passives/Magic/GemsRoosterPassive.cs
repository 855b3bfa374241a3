/*
 * Answers each level-up with a timed mana refill, and keeps the portrait lit while it runs.
 */
using static Tidehold.Game.Simulation.ConstantParameter;

namespace Tidehold.Game.Simulation.Passives;

/// <summary>Each new level refills some mana.</summary>
sealed class GemsRoosterPassive(int id, HeroBase hero) : ItemPassive(id, hero)
{
    protected override void Begin()
    {
        Portrait.Open();
        Listen(Hero.onEntityLevelUpCallback, OnHeroLevelUp);
    }

    void OnHeroLevelUp()
    {
        // 6 percent a second over 60 ticks, three seconds, makes about 18 percent in all.
        var refill = new RecoveryMpBuff(BuffID_GemsRooster_RecoveryMpBuff, Hero, duration: 60, healingPerSec: 0, healingPercentPerSec: 6);
        // Subscribed before the buff goes to the hero, so its end can't be missed.
        refill.onIsExpireCallback.Add(() => Portrait.Light(false));
        Hero.AddUniqueBuff(refill);
        Portrait.LightFor(refill);
        Flash(gemRoosterVfxPrefabPath, Hero, seconds: 3);
    }
}
