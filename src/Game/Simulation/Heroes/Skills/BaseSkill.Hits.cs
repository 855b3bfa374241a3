using static Tidehold.Game.Simulation.ConstantParameter;

namespace Tidehold.Game.Simulation;

/// <summary>Whom skills hit, and what they do to them.</summary>
public partial class BaseSkill
{
    const float ShakeRadius = 20, ShakeSeconds = 0.5f, ShakeIntensity = 2;

    /// <summary>The living enemies whose bodies reach into an area. Skills spare towers.</summary>
    public List<LivingEntity> FoesTouching(HitArea area, List<LivingEntity>? into = null)
    {
        var units = LivingEntity.GetLivingEntityInRadius(owner.Scene, area.Bounds.Centre, area.Bounds.Radius, into);
        for (var i = units.Count - 1; i >= 0; i--)
            if (!IsFoe(units[i]) || !area.Touches(units[i].Object.Position, units[i].agent?.Radius ?? 0)) units.RemoveAt(i);
        return units;
    }

    /// <summary>The living enemies, but for towers, whose centres lie in a circle.</summary>
    public List<LivingEntity> FoesWithin(Vector3 centre, float radius, List<LivingEntity>? into = null)
    {
        var units = LivingEntity.GetAllLivingEntitiesOfOpponentInRadiusWithSkill(owner.Scene, centre, owner.fraction, radius, into);
        for (var i = units.Count - 1; i >= 0; i--)
            if (!IsFoe(units[i])) units.RemoveAt(i);
        return units;
    }

    /// <summary>Deals a flat amount and a percentage of the hero's physical damage, and counts the unit among <see cref="targets"/>.</summary>
    public void HitPhysically(LivingEntity unit, float percent, float flat, string? effect = null)
    {
        NoteHit(unit, effect);
        owner.PhysicalDamageCalculation(percent, flat, owner, unit, DamageType.Skill_Physical_Damage);
    }

    /// <summary>The same with its magical damage.</summary>
    public void HitMagically(LivingEntity unit, float percent, float flat, string? effect = null)
    {
        NoteHit(unit, effect);
        owner.MagicalDamageCalculation(percent, flat, owner, unit, DamageType.Skill_Magical_Damage);
    }

    /// <summary>Puts a debuff on its owner, if alive, and tells the hero's items.</summary>
    public void Hinder(BaseBuff debuff)
    {
        var unit = debuff.owner;
        if (!unit.IsDead) unit.AddUniqueBuff(debuff);
        owner.onAssignAbnormalStatusCallback.Invoke(unit, debuff.abnormalStatusType);
    }

    /// <summary>Shakes the screens of all heroes around, friend or foe.</summary>
    public void ShakeNearby()
    {
        foreach (var hero in LivingEntity.GetHeroesOfOpponentInRadius(owner.Scene, owner.Object.Position, Fraction.Neutral, ShakeRadius - SharedRewardRadius))
            hero.Player?.TargetSendScreenShake(null, ShakeSeconds, ShakeIntensity);
    }

    /// <summary>Tells the hero's passive and items what the use has hit, and has the hero turn on it.</summary>
    public void ReportHits()
    {
        targets.RemoveAll(static unit => unit.IsRemoved);
        if (skillIndex is 1 or 2 or 3) owner.onUseSkillCallBack.Invoke(targets, manaUse, skillName);
        if (targets.Count > 0) owner.TargetingLogic(Tags.Hero, targets);
    }

    /// <summary>An effect on the hero. One that is left behind stays where the hero stands now.</summary>
    protected void ShowEffect(string effect, float seconds, bool isLeftBehind = false) =>
        Player?.RpcHeroSpawnVfx(effect, owner.Object, seconds, isLeftBehind, isTrackingVfx: false);

    /// <summary>An effect on the ground.</summary>
    public void ShowEffectAt(string effect, Vector3 place, float seconds) => Player?.RpcHeroSpawnVfx(effect, place with { Y = 0 }, seconds);

    bool IsFoe(LivingEntity unit) => unit.fraction != owner.fraction && !unit.IsDead && unit.Object.Tag != Tags.Tower;

    void NoteHit(LivingEntity unit, string? effect)
    {
        if (effect != null) unit.netController?.RpcHitVfx(effect);
        if (!targets.Contains(unit)) targets.Add(unit);
    }
}
