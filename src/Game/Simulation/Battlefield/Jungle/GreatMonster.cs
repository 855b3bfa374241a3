using static Tidehold.Game.Simulation.ConstantParameter;

namespace Tidehold.Game.Simulation;

/// <summary>What the Dragon and the Boss share: area attacks, blows that cut healing, and a reward for the whole side.</summary>
public abstract class GreatMonster(float goldShare, float expShare) : JungleEntity
{
    const float TurnRate = 8;

    static readonly HealingCut wound = HealingCut.By60 with { Ticks = 40 };

    /// <summary>Pays every hero of the killer's side, wherever he is, alive or dead.</summary>
    public void ShareGoldAndExpToHeroes(LivingEntity killer)
    {
        if (killer.fraction is not (Fraction.Blue or Fraction.Red) || GameplayManager.GetGameplayByID(gameRoomID) is not { } match) return;
        foreach (var hero in match.HeroesOf(killer.fraction))
        {
            hero.Earn(goldShare, hero);
            hero.GainExp(expShare);
        }
    }

    protected override void OnKilled(LivingEntity killer) => ShareGoldAndExpToHeroes(killer);

    protected override void Face(LivingEntity target)
    {
        var facing = Turn.Along((target.Object.Position - Object.Position) with { Y = 0 }, Object.Rotation);
        Object.Rotation = Quaternion.Slerp(Object.Rotation, facing, TickSeconds * TurnRate);
    }

    protected DamageEntity SpawnBlow(Template template, Vector3 at, Action<LivingEntity> onHit) =>
        Spawn<DamageEntity>(template, at, blow => blow.Initialize(onHit, this));

    protected void Maul(LivingEntity target, float percent, float addition)
    {
        DealPhysical(target, percent, addition, DamageType.Normal_Physical_Damage);
        CutHealing(target);
    }

    protected static void CutHealing(LivingEntity target) => wound.ApplyTo(target);
}
