namespace Tidehold.Game.Simulation;

/// <summary>The buffs on the unit, at most one of each id.</summary>
public partial class LivingEntity
{
    public readonly TickList<BaseBuff> appliedBuff = new();

    int buffsAdded;

    /// <summary>Puts a buff on the unit. One with the same id ends first, with all that its end brings.</summary>
    public void AddUniqueBuff(BaseBuff buff)
    {
        GetBuffByID(buff.buffID)?.OnBuffExpire();
        AddBuff(buff);
    }

    public void AddBuff(BaseBuff buff)
    {
        (buff.owner, buff.Serial) = (this, ++buffsAdded);
        appliedBuff.Add(buff);
        buff.OnBuffActive();
    }

    /// <summary>Puts a debuff on its owner, if alive, and tells this unit's items.</summary>
    public void Hinder(BaseBuff debuff)
    {
        var victim = debuff.owner;
        if (!victim.IsDead) victim.AddUniqueBuff(debuff);
        onAssignAbnormalStatusCallback.Invoke(victim, debuff.abnormalStatusType);
    }

    /// <summary>Ends the buffs of an id.</summary>
    public void RemoveBuff(int buffID) => RemoveBuffs(buffID, static (buff, id) => buff.buffID == id);

    /// <summary>Ends the buffs that match, oldest first. Buffs that their ends add stay.</summary>
    public void RemoveBuffs<T>(T argument, Func<BaseBuff, T, bool> which)
    {
        // By serial number, not by index: the end of one buff may end any other.
        var (seen, newest) = (0, buffsAdded);
        for (var i = 0; i < appliedBuff.Count && appliedBuff[i].Serial <= newest; i++)
        {
            var buff = appliedBuff[i];
            if (buff.Serial <= seen || !which(buff, argument)) continue;
            seen = buff.Serial;
            buff.OnBuffExpire();
            i = -1;
        }
    }

    public BaseBuff? GetBuffByID(int buffID)
    {
        for (var i = 0; i < appliedBuff.Count; i++)
            if (appliedBuff[i].buffID == buffID) return appliedBuff[i];
        return null;
    }

    public bool Holds(int buffID) => GetBuffByID(buffID) != null;

    /// <summary>One tick of every buff.</summary>
    public void BuffManager() => appliedBuff.Step(static buff => buff.UpdateBuff(), withNewcomers: true);

    protected void RemoveBuffsThatEndWithDeath() => RemoveBuffs(argument: 0, static (buff, _) => buff.removeWhenDead);

    internal void ApplyBuffStats(BaseBuff buff, int sign)
    {
        var shares = GetPoolShares();
        ChangeStats(buff.Additions, buff.Multipliers, sign);
        RestorePools(shares);
    }
}
