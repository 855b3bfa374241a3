namespace Tidehold.Game.Simulation;

/// <summary>Cleanses all debuffs and, under the immunity's id, blocks new ones.</summary>
public class PurifyBuff(int id, LivingEntity owner, int duration) : DurationBuff(id, owner, duration, removeWhenDead: false)
{
    protected override void Begin() =>
        owner.RemoveBuffs(AbnormalStatusType.None, static (buff, none) => buff.abnormalStatusType != none);
}
