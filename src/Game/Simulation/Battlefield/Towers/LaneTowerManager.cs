using static Tidehold.Game.Simulation.ConstantParameter;

namespace Tidehold.Game.Simulation;

/// <summary>Builds one side's towers of a lane, opens them to attack one by one and pays the enemy for each.</summary>
public sealed class LaneTowerManager : LivingEntitySpawner
{
    public Fraction fraction;
    public LaneType laneType;

    /// <summary>The towers that stand, in the order in which they were built: only the last can be hurt.</summary>
    public readonly List<Tower> towers = [];

    /// <summary>The other side's heroes, who are paid.</summary>
    public List<HeroBase> opponentTeamHeroes = [];

    /// <summary>The lane's heal stone, which goes with its first tower.</summary>
    public HealStoneSpawner? healStoneSpawner;

    /// <summary>(the side that lost the lane)</summary>
    public readonly Callbacks<Fraction> onAllTowerDestroy = new();

    /// <summary>(the side that lost a tower, who destroyed it)</summary>
    public readonly Callbacks<Fraction, LivingEntity> onEachTowerDestroy = new();

    public float goldPerTower = 500, expPerTower = 800;

    public override void OnSpawnEntity(LivingEntity ent)
    {
        var tower = (Tower)ent;
        towers.Add(tower);
        tower.laneParent = this;
        MakeAllButLastImmortal();
        tower.onKilledCallback.Add(_ => ShareGoldAndExpToHeroes());
        tower.onKilledCallback.Add(OnTowerDestroyed);
    }

    /// <summary>Opens the outermost tower that still stands to attack; without any the lane has fallen.</summary>
    public void SetTowerImmortality()
    {
        if (towers.Count == 0)
        {
            onAllTowerDestroy.Invoke(fraction);
            return;
        }
        MakeAllButLastImmortal();
        towers[^1].RemoveBuff(BuffID_Immortal);
    }

    public void ShareGoldAndExpToHeroes()
    {
        foreach (var hero in opponentTeamHeroes)
        {
            hero.Earn(goldPerTower, hero);
            hero.GainExp(expPerTower);
        }
    }

    void MakeAllButLastImmortal()
    {
        for (var i = 0; i < towers.Count - 1; i++) towers[i].AddUniqueBuff(new ImmortalBuff(BuffID_Immortal, DurationBuff.Endless));
    }

    void OnTowerDestroyed(LivingEntity killer)
    {
        onEachTowerDestroy.Invoke(fraction, killer);
        healStoneSpawner?.Close();
    }
}
