namespace Tidehold.Game.Simulation;

/// <summary>Drowsy Shoal: a pool of light that hurts and slows foes and sends those who stay to sleep.</summary>
public sealed class AxoltSkillUltimate(Axolt axolt) : BaseSkill(axolt, SkillType.SkillUltimate, SkillTargetType.FreeTransfromTarget)
{
    [FromContent] public float rawDamage, bonusAP, slowIntensity, skillDamageRadius;
    [FromContent] public int slowDuration, sleepingDuration, preSleepDuration, skillDurationTick, damageEveryTick;

    public override float AimWidth => skillDamageRadius;

    public override void OnUse(Vector3 indicator)
    {
        base.OnUse(owner.Object.Position, indicator);
        owner.anim?.Fire(ActionNames.Ultimate);
        AxoltSkillUltimateManager.Spawn(this, AimedPlace(indicator));
        owner.ShowEffect(ConstantParameter.axoltUltiVfxPrefabPath, seconds: 1);
        AfterUse();
    }
}
