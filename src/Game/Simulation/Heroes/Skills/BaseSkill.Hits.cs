using Tidehold.Engine.Ground;

namespace Tidehold.Game.Simulation;

/// <summary>Whom skills hit, and what they do to them.</summary>
public partial class BaseSkill
{
    /// <summary>The living enemies whose bodies reach into an area. Skills spare towers.</summary>
    public List<LivingEntity> FoesTouching(HitArea area, List<LivingEntity>? into = null)
    {
        var units = LivingEntity.GetLivingEntityInRadius(owner.Scene, area.Bounds.Centre, area.Bounds.Radius, into);
        for (var i = units.Count - 1; i >= 0; i--)
            if (!IsFoe(units[i]) || !area.Touches(units[i].Object.Position, units[i].Object.Get<Collider>()?.Radius ?? 0)) units.RemoveAt(i);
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
        owner.DealPhysical(unit, percent, flat, DamageType.Skill_Physical_Damage);
    }

    /// <summary>The same with its magical damage.</summary>
    public void HitMagically(LivingEntity unit, float percent, float flat, string? effect = null)
    {
        NoteHit(unit, effect);
        owner.DealMagical(unit, percent, flat, DamageType.Skill_Magical_Damage);
    }

    /// <summary>Tells the hero's passive and items what the use has hit, and makes one of them his target.</summary>
    public void ReportHits()
    {
        targets.RemoveAll(static unit => unit.IsRemoved);
        if (skillType is SkillType.Skill1 or SkillType.Skill2 or SkillType.SkillUltimate) owner.onUseSkillCallBack.Invoke(targets, manaUse, skillName);
        if (targets.Count > 0) owner.TargetingLogic(Tags.Hero, targets);
    }

    /// <summary>An effect on the ground.</summary>
    public void ShowEffectAt(string effect, Vector3 place, float seconds) => Player?.RpcHeroSpawnVfx(effect, place with { Y = 0 }, seconds);

    bool IsFoe(LivingEntity unit) => unit.fraction != owner.fraction && !unit.IsDead && unit.Object.Tag != Tags.Tower;

    void NoteHit(LivingEntity unit, string? effect)
    {
        if (effect != null) unit.netController?.RpcHitVfx(effect);
        if (!targets.Contains(unit)) targets.Add(unit);
    }
}
