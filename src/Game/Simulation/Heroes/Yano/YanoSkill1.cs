using static Tidehold.Game.Simulation.ConstantParameter;

namespace Tidehold.Game.Simulation;

/// <summary>Slip Through: cuts everybody in a lane and dashes along it.</summary>
public sealed class YanoSkill1(Yano yano) : DashSkill(yano, SkillType.Skill1)
{
    [FromContent] public float rawDamage, percentDamage, hitWidth;

    public override float AimWidth => hitWidth;

    public override void OnUse(Vector3 indicator)
    {
        base.OnUse(indicator);
        targets.Clear();
        yano.anim?.Fire(ActionNames.Skill1);
        yano.ShowEffect(yanoSkill1VfxPrefabPath, seconds: 1, isLeftBehind: true);
        // Before the hits: a kill among them readies the skill again.
        isActive = false;
        foreach (var unit in FoesTouching(LaneAhead)) HitPhysically(unit, percentDamage, rawDamage, yanoSkill1HitVfxPrefabPath);
        Dash();
        ReportHits();
    }
}
