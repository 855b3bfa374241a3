namespace Tidehold.Game.Simulation;

/// <summary>Drowsy Shoal: a pool of light that hurts and slows foes and sends those who stay to sleep.</summary>
public sealed class AxoltSkillUltimate : BaseSkill
{
    public const float bonusAP = 60;
    public const float slowIntensity = -50;
    public const int slowDuration = 20;
    public const int sleepingDuration = 40;
    public const int preSleepDuration = 40;
    public const float skillDamageRadius = 6;
    public const int skillDurationTick = 140;

    public float rawDamage;

    public AxoltSkillUltimate(string name, LivingEntity owner)
        : base(name, owner, SkillType.SkillUltimate, SkillTargetType.FreeTransfromTarget, 0, true)
    {
        isActive = true;
        skillIndex = 3;
        skillRadius = 12.5f;
        aimWidth = skillDamageRadius;
    }

    public override void SetSkillIntensity(int level)
    {
        if (level is < 1 or > 3) return;
        manaUse = 100 + 100 * level;
        cooldown = 1800 - 200 * level;
        rawDamage = 60 + 80 * level;
    }

    public override void OnUse(Vector3 indicator)
    {
        base.OnUse(owner.Object.Position, indicator);
        if (!isActive) return;
        owner.anim?.Fire("ultimate");
        var axolt = (Axolt)owner;
        var centre = indicator == Vector3.Zero ? axolt.Object.Position : axolt.WithinReach(axolt.skillUltimateIndicatorPosition, skillRadius);
        AxoltSkillUltimateManager.Spawn(this, centre);
        Player?.RpcHeroSpawnVfx(ConstantParameter.axoltUltiVfxPrefabPath, owner.Object, 1, false, false);
        AfterUse();
    }
}
