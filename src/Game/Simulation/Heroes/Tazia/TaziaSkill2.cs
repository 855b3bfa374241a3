/*
 * Raises Tazia's physical defence for a time and sends her into a dash.
 */
using static Tidehold.Game.Simulation.ConstantParameter;

namespace Tidehold.Game.Simulation;

/// <summary>Shoulder First: a dash behind raised armour.</summary>
public sealed class TaziaSkill2(Tazia tazia) : DashSkill(tazia, SkillType.Skill2)
{
    [FromContent] public float physicalDefUpIntensity;
    [FromContent] public int physicalDefUpDuration;

    public override void OnUse(Vector3 indicator)
    {
        base.OnUse(indicator);
        tazia.ShowEffect(taziaSkill2VfxPrefabPath, seconds: 1);
        tazia.anim?.Fire(ActionNames.Skill2);
        // Added before Dash, so the armour is up when she sets off. It lasts for
        // physicalDefUpDuration, however long the dash takes.
        tazia.AddUniqueBuff(new PhysicalDefenseBuff(BuffID_Tazia_Skill2PhysicalDefUpBuff, tazia, physicalDefUpIntensity, 0, physicalDefUpDuration));
        Dash();
        AfterUse();
    }
}
