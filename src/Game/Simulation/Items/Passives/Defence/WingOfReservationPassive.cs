using static Tidehold.Game.Simulation.ConstantParameter;

namespace Tidehold.Game.Simulation.Passives;

/// <summary>A killing blow freezes the hero, who then rises with part of his health. Immortal Scythe is spent first.</summary>
sealed class WingOfReservationPassive(int id, HeroBase hero) : LastStandPassive(id, hero, cooldownTicks: 1800, wingOfReservationPassiveVfxPrefabPath)
{
    protected override bool IsNeedless =>
        Hero.IsImmortal || Hero.GetBuffByID(BuffID_ImmortalScythe_MainPassive) is ImmortalScythePassive { IsReady: true };

    protected override void Save()
    {
        Hero.AddUniqueBuff(new ReviveBuff(BuffID_IsReviving, Hero, untilReviveDuration: 60, 0.4f * Stat(StatsType.maxHealth)));
        Player?.RpcWoRActiveVFX(Hero.Object.Position);
    }
}
