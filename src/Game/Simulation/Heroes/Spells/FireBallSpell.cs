/*
 * Launches a homing shot whose hit deals damage that grows with the owner's level and then starts
 * a burn.
 */
using static Tidehold.Game.Simulation.ConstantParameter;

namespace Tidehold.Game.Simulation;

/// <summary>A homing shot that hurts its target and sets it on fire.</summary>
public sealed class FireBallSpell(LivingEntity owner) : Spell(owner, SkillTargetType.SingleTarget)
{
    public static readonly Template Shot = UnitTemplates.OfShot(
        BattleSpells.FireBall, new ShotKind(Speed: 18, DelayDestroy: 0.2f) { Effect = fireBallVfxPrefabPath, Hit = ringOfFireHitVfxPrefabPath });

    [FromContent] public float rawDamage, damagePerLevel, burnPercentPerSec;
    [FromContent] public int burnDuration;

    protected override void Install() => owner.fireBallEntityPrefab = Shot;

    protected override void Cast() => Hero.InstantiateFireBallToTarget(Hit, MainTarget!);

    void Hit(LivingEntity target)
    {
        // The level is read when the shot hits, not when it is cast: 80 raw and 10 per level make
        // 180 at level 10.
        owner.DealMagical(target, percent: 0, rawDamage + damagePerLevel * owner.entityLevel, DamageType.Skill_True_Magical_Damage);
        // The hit may have killed the target, and the dead get no burn.
        if (!target.IsDead) target.AddUniqueBuff(new BurnDebuff(BuffID_FireBall_BurnDebuff, target, owner, burnDuration, damagePerSec: 0, burnPercentPerSec));
    }
}
