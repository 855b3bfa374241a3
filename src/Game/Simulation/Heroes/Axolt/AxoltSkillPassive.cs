namespace Tidehold.Game.Simulation;

/// <summary>Unquiet Light: what a curse of Axolt's does when another hero bursts it.</summary>
public sealed class AxoltSkillPassive : BaseSkill, ICurse
{
    public float rawDamage { get; private set; }
    public float bonusAP { get; private set; }

    public AxoltSkillPassive(string name, LivingEntity owner) : base(name, owner, SkillType.Passive, SkillTargetType.Default, 0, true) =>
        isActive = true;

    public override void SetSkillIntensity(int level)
    {
        bonusAP = 80;
        rawDamage = 250 + 30 * Math.Min((level - 1) / 3, 4);
    }
}
