namespace Tidehold.Game.Simulation;

/// <summary>Stray Light: a bolt that hurts, slows and curses everybody on its way.</summary>
public sealed class AxoltSkill2(Axolt axolt) : BaseSkill(axolt, SkillType.Skill2, SkillTargetType.AOETarget)
{
    public const float StartOffset = 1, DistancePerTick = 1.25f;

    /// <summary>The bolt stops once it is this near the end of its flight.</summary>
    const float Margin = 1;

    [FromContent] public float rawDamage, bonusAP, slowIntensity, flightRange, skillDamageRadius;
    [FromContent] public int slowDuration, curseDuration;

    public int FlightTicks => (int)MathF.Ceiling((flightRange - StartOffset - Margin) / DistancePerTick);

    public override float Reach => StartOffset + FlightTicks * DistancePerTick + skillDamageRadius;
    public override float LockRadius => skillRadius;
    public override float AimWidth => skillDamageRadius * 2;

    public override void OnUse(Vector3 indicator)
    {
        base.OnUse(indicator);
        owner.isSkilling = true;
        owner.anim?.Fire(ActionNames.Skill2);
        AxoltSkill2Manager.Spawn(this, owner.Object.Forward);
        owner.ShowEffect(ConstantParameter.axoltSkill2VfxPrefabPath, seconds: 2, isLeftBehind: true);
        AfterUse();
    }
}
