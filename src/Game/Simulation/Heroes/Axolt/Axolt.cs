namespace Tidehold.Game.Simulation;

/// <summary>The hunched curse mage: shields friends, slows and curses foes, and sends them to sleep.</summary>
public sealed class Axolt : HeroBase
{
    /// <summary>The place that the ultimate is aimed at.</summary>
    public Vector3 skillUltimateIndicatorPosition;

    protected override void InstallSkills(IReadOnlyList<string> names)
    {
        attackEntityVfxPrefabPath = ConstantParameter.axoltAttackEntityVfxPrefabPath;
        passiveSkill = new AxoltSkillPassive(names[0], this);
        skill1 = new AxoltSkill1(names[1], this);
        skill2 = new AxoltSkill2(names[2], this);
        skillUltimate = new AxoltSkillUltimate(names[3], this);
    }

    public override void SetSkillUltimateIndicateInput(Vector3 indicator)
    {
        skillUltimateIndicateInput = skillUltimateIndicatorPosition = indicator;
        if (skillUltimateTargetIndicator != null) skillUltimateTargetIndicator.Position = indicator;
    }
}
