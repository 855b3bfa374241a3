namespace Tidehold.Game.Simulation;

/// <summary>Frees its owner from all that hinders it and, under the immunity's id, keeps new harm away.</summary>
public class PurifyBuff(int id, LivingEntity owner, int duration) : DurationBuff(id, owner, duration, false)
{
    protected override void Begin() =>
        owner.RemoveBuffs(AbnormalStatusType.None, static (buff, none) => buff.abnormalStatusType != none);
}
