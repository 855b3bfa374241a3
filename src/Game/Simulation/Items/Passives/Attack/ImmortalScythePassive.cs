using static Tidehold.Game.Simulation.ConstantParameter;

namespace Tidehold.Game.Simulation.Passives;

/// <summary>A killing blow makes the hero immortal and quick for a second instead.</summary>
sealed class ImmortalScythePassive(int id, HeroBase hero) : LastStandPassive(id, hero, cooldownTicks: 1200, immortalScytheVfxPrefabPath)
{
    const int Ticks = 20;

    protected override void Save()
    {
        Hero.AddUniqueBuff(new ImmortalBuff(BuffID_Immortal, Ticks));
        Hero.AddUniqueBuff(MoveSpeedBuff.ByPercent(BuffID_ImmortalScythe_MoveSpeedBuff, Hero, 20, Ticks));
        Player?.RpcImmortalScytheActiveVFX();
    }
}
