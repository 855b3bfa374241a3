/*
 * Counts a cast down in ticks. OnBeginCasting fills the counter and registers the skill with its
 * owner, and UpdateCasting runs OnCasting until the counter is empty. The cast leaves through
 * OnCastingDone or OnInterruptCasting, and both use EndCasting to free the owner.
 */
namespace Tidehold.Game.Simulation;

/// <summary>A skill that takes time to cast. An interruption costs a fixed cooldown.</summary>
public abstract class CastingSkill(LivingEntity owner, BaseSkill.SkillType type, BaseSkill.SkillTargetType targetType, bool canInterrupt = true)
    : BaseSkill(owner, type, targetType)
{
    const int InterruptedCooldown = 300;

    public int castingDurationTick;
    [FromContent] public int castingDuration;
    public bool canInterrupt = canInterrupt;

    /// <summary>
    /// This floor applies before the hero's reduction, so the result can be lower: a cooldown of 10
    /// becomes 40, and 30 at a reduction of 25.
    /// </summary>
    protected override int LeastCooldown => 40;

    public virtual void OnBeginCasting()
    {
        Player?.RpcSetCastingDuration(castingDuration);
        castingDurationTick = castingDuration;
        owner.AddCastingSkill(this);
        owner.isCasting = true;
        if (TideholdNetworkManager.instance.isClient) return;
        var mayUseSpell = Hero.spellName == BattleSpells.Purify || Hero.spellName == BattleSpells.Flicker;
        Player?.TargetSendBlockingUIDuration(null, delayAfterUseSkill + castingDuration, isBlockByCasting: true, mayUseSpell);
    }

    public override void UpdateCasting()
    {
        // A castingDuration of 2 takes two calls with OnCasting and ends on the third, which no
        // longer checks for interruption.
        if (castingDurationTick < 1)
        {
            OnCastingDone();
            return;
        }
        OnCasting();
        castingDurationTick--;
    }

    public virtual void OnCasting()
    {
        if (canInterrupt && (owner.isStunning || owner.isFrosting || owner.IsDead || owner.isSleeping)) OnInterruptCasting();
    }

    public virtual void OnCastingDone()
    {
        AfterUse();
        EndCasting();
    }

    public virtual void OnInterruptCasting()
    {
        Player?.RpcSetCastingDuration(0);
        AfterInterrupt();
        EndCasting();
    }

    public void AfterInterrupt()
    {
        if (!isActive) return;
        // Replaces a cooldown already running and skips the hero's reduction; clearing
        // isSendCooldownToClient makes the next UpdateCooldown send the new number.
        cooldownTick = InterruptedCooldown;
        isActive = false;
        isSendCooldownToClient = false;
        owner.AddSkillCooldown(this);
    }

    void EndCasting()
    {
        owner.appliedCastingSkill.Remove(this);
        owner.isCasting = false;
    }
}
