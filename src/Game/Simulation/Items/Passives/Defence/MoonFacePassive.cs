using static Tidehold.Game.Simulation.ConstantParameter;

namespace Tidehold.Game.Simulation.Passives;

/// <summary>Adds a fifth of the hero's maximum mana to his maximum health.</summary>
sealed class MoonFacePassive(int id, HeroBase hero) : ItemPassive(id, hero)
{
    float currentMaxMp;

    protected override void Begin() => Listen(Hero.onCallbackEverySec, OnCalMaxHealth);

    void OnCalMaxHealth()
    {
        if (Stat(StatsType.maxMana) == currentMaxMp) return;
        currentMaxMp = Stat(StatsType.maxMana);
        AddCompanion(new MaxHealthBuff(BuffID_MoonFace_MaxHealthBuff, Hero, currentMaxMp / 5, 0, Permanent));
    }
}
