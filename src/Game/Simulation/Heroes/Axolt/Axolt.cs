namespace Tidehold.Game.Simulation;

/// <summary>The hunched curse mage: shields friends, slows and curses foes, and sends them to sleep.</summary>
public sealed class Axolt : HeroBase
{
    /// <summary>The place that the ultimate is aimed at.</summary>
    public Vector3 skillUltimateIndicatorPosition;

    public Axolt() => attackEntityVfxPrefabPath = ConstantParameter.axoltAttackEntityVfxPrefabPath;

    public override void SetSkillUltimateIndicateInput(Vector3 indicator)
    {
        skillUltimateIndicateInput = skillUltimateIndicatorPosition = indicator;
        if (skillUltimateTargetIndicator != null) skillUltimateTargetIndicator.Position = indicator;
    }
}
