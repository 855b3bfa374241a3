namespace Tidehold.Game.Simulation;

/// <summary>What all spells share: no mana, no level, and one use until the cooldown is over.</summary>
public abstract class Spell : BaseSkill
{
    const int RecoveryIndex = 5;
    const int BattleIndex = 4;

    protected Spell(string name, LivingEntity owner, int cooldown, SkillTargetType targetType = SkillTargetType.Default, bool isRecovery = false)
        : base(name, owner, SkillType.Spell, targetType, 0, true)
    {
        this.cooldown = cooldown;
        isActive = true;
        skillIndex = isRecovery ? RecoveryIndex : BattleIndex;
    }

    /// <summary>Spells on oneself take no notice of the aim.</summary>
    public override void OnUse(Vector3 indicator) => OnUse();

    public override void OnUse()
    {
        if (!IsReady()) return;
        base.OnUse();
        Cast();
        AfterUse();
    }

    protected abstract void Cast();

    public override void AfterUse()
    {
        base.AfterUse();
        if (skillIndex == RecoveryIndex) Player?.RpcSetSpellCooldown(cooldownTick, -1);
        else Player?.RpcSetSpellCooldown(-1, cooldownTick);
    }

    /// <summary>A buff whose time runs down in the portraits of the hero's player.</summary>
    protected void AddWithCountdown(DurationBuff buff)
    {
        var id = buff.buffID;
        buff.onIsExpireCallback.Add(() => Player?.TargetSendRemoveBuffMiniportrait(null, id));
        owner.AddUniqueBuff(buff);
        Player?.TargetSendAddBuffCountdownToRemoveMiniportrait(null, id, buff.duration);
    }

    /// <summary>The buff that a returning owner must see again, with the time that it has left.</summary>
    protected DurationBuff? HeldFor(Connection conn, int id) =>
        conn == Hero.Owner ? owner.GetBuffByID(id) as DurationBuff : null;

    protected void ShowCountdownAgain(Connection conn, int id)
    {
        if (HeldFor(conn, id) is { } buff)
            Player?.TargetSendAddBuffCountdownToRemoveMiniportrait(conn, id, buff.durationTick);
    }
}
