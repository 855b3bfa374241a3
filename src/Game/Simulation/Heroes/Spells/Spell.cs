namespace Tidehold.Game.Simulation;

/// <summary>What all spells share: no mana, no level, and one use until the cooldown is over.</summary>
public abstract class Spell : BaseSkill
{
    const int RecoveryIndex = 5;
    const int BattleIndex = 4;

    protected Spell(LivingEntity owner, SkillTargetType targetType = SkillTargetType.Default, bool isRecovery = false)
        : base(owner, SkillType.Spell, targetType) => skillIndex = isRecovery ? RecoveryIndex : BattleIndex;

    public sealed override void OnUse() => OnUse(Vector3.Zero);

    public sealed override void OnUse(Vector3 indicator)
    {
        if (!CanUse() || !IsReady) return;
        EndLastTick();
        if (skillTargetType == SkillTargetType.SingleTarget) OnUse(MainTarget!.Object);
        else if (skillTargetType == SkillTargetType.AOETarget) base.OnUse(indicator);
        else base.OnUse();
        Cast();
        AfterUse();
    }

    protected abstract void Cast();

    public override void AfterUse()
    {
        base.AfterUse();
        // Both, as only the latest call is kept for a returning player.
        Player?.RpcSetSpellCooldown(Hero.recoverySpell.cooldownTick, Hero.selectedSpell.cooldownTick);
    }
}
