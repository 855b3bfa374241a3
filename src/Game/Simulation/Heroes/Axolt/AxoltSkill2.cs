namespace Tidehold.Game.Simulation;

/// <summary>Stray Light: a bolt that hurts, slows and curses everybody on its way.</summary>
public sealed class AxoltSkill2(Axolt axolt) : BaseSkill(axolt, SkillType.Skill2, SkillTargetType.AOETarget)
{
    const float StartOffset = 1;

    [FromContent] public float rawDamage, bonusAP, slowIntensity, flightRange, skillDamageRadius;
    [FromContent] public int slowDuration, curseDuration;

    public override float AimWidth => skillDamageRadius * 2;

    public override void OnUse(Vector3 indicator)
    {
        base.OnUse(indicator);
        owner.isSkilling = true;
        owner.anim?.Fire(ActionNames.Skill2);
        var direction = owner.Object.Forward;
        var from = owner.Object.Position;
        AxoltSkill2Manager.Spawn(this, from + StartOffset * direction, from + flightRange * direction);
        ShowEffect(ConstantParameter.axoltSkill2VfxPrefabPath, seconds: 2, isLeftBehind: true);
        AfterUse();
    }
}
