namespace Tidehold.Game.Simulation;

/// <summary>Stray Light: a bolt that hurts, slows and curses everybody on its way.</summary>
public sealed class AxoltSkill2 : BaseSkill
{
    const float Start = 1;
    const float Reach = 12;

    public const float bonusAP = 85;
    public const float slowIntensity = -60;
    public const int slowDuration = 40;
    public const int curseDuration = 80;
    public const float skillDamageRadius = 3;

    public float rawDamage;

    public AxoltSkill2(string name, LivingEntity owner) : base(name, owner, SkillType.Skill2, SkillTargetType.AOETarget, 0, true)
    {
        isActive = true;
        skillIndex = 2;
        skillRadius = 13;
        aimWidth = skillDamageRadius * 2;
    }

    public override void SetSkillIntensity(int level)
    {
        if (level is < 1 or > 6) return;
        manaUse = 80 + 20 * level;
        cooldown = 270 - 10 * level;
        rawDamage = 300 + 50 * level;
    }

    public override void OnUse(Vector3 indicator)
    {
        base.OnUse(indicator);
        if (!isActive) return;
        owner.isSkilling = true;
        owner.anim?.Fire("skill2");
        var direction = Turn.Unit(indicator);
        var from = owner.Object.Position;
        AxoltSkill2Manager.Spawn(this, from + Start * direction, from + Reach * direction);
        Player?.RpcHeroSpawnVfx(ConstantParameter.axoltSkill2VfxPrefabPath, owner.Object, 2, true, false);
        AfterUse();
    }
}
