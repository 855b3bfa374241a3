namespace Tidehold.Game.Simulation;

/// <summary>The hero's skills, and what its player asks of them.</summary>
public partial class HeroBase
{
    /// <summary>The four slots; until the hero's own skills are in, empty ones.</summary>
    public BaseSkill passiveSkill = new(), skill1 = new(), skill2 = new(), skillUltimate = new();

    /// <summary>How the last request ended; the clients hear of it.</summary>
    public bool hasUseSkill01, hasUseSkill02, hasUseSkillUltimate, hasUseMiniBoss;

    /// <summary>Client: ticks left of the active item's cooldown. Stays 0 on the server.</summary>
    public int itemCooldownTick;

    /// <summary>Free to begin a skill or a swing.</summary>
    bool MayAct => !IsStopped && !IsCarried && !IsDead;

    /// <summary>The skill in a slot, 0 to 3.</summary>
    public BaseSkill? Slot(int index) => index switch
    {
        0 => passiveSkill,
        1 => skill1,
        2 => skill2,
        3 => skillUltimate,
        _ => null,
    };

    public virtual void OnUseSkill1()
    {
        if (Request(skill1, skill1IndicateInput) is not { } used) return;
        hasUseSkill01 = used;
        Player?.RpcGetHasUseSkill01(used, skill1IndicateInput);
    }

    public virtual void OnUseSkill2()
    {
        if (Request(skill2, skill2IndicateInput) is not { } used) return;
        hasUseSkill02 = used;
        Player?.RpcGetHasUseSkill02(used, skill2IndicateInput);
    }

    public virtual void OnUseUltimate()
    {
        if (Request(skillUltimate, skillUltimateIndicateInput) is not { } used) return;
        hasUseSkillUltimate = used;
        Player?.RpcGetHasUseSkillUltimate(used, skillUltimateIndicateInput);
    }

    public void OnSkill1LevelUp() => LevelUp(skill1);
    public void OnSkill2LevelUp() => LevelUp(skill2);
    public void OnSkillUltimateLevelUp() => LevelUp(skillUltimate);

    /// <summary>Whether a skill point is free and the skill may grow at the hero's level.</summary>
    public bool CanLevelUp(BaseSkill skill)
    {
        var hasFreePoint = skill1.skillLevel + skill2.skillLevel + skillUltimate.skillLevel < entityLevel;
        var column = skill == skill1 ? 0 : skill == skill2 ? 1 : 2;
        return hasFreePoint && skill.skillLevel < ConstantParameter.skillMaxLevelPerLevel[(entityLevel - 1) * 3 + column];
    }

    /// <summary>Uses the item that has a skill.</summary>
    public void OnUseSkillItem()
    {
        if (itemCooldownTick > 0) return;
        Interrupt();
        if (!IsStopped && !IsDead) onUseSkillItemCallback.Invoke();
    }

    public virtual void OnUseMiniBoss(Vector3 ownerPos, Vector3 targetPos)
    {
        Interrupt();
        if (IsStopped || IsDead) return;
        hasUseMiniBoss = true;
        Player?.RpcGetHasUseMiniBoss(hasUseMiniBoss, miniBossIndicateInput);
        if (targetPos == Vector3.Zero) FaceAhead();
        else Face(targetPos - ownerPos);
    }

    /// <summary>Brings an aimed place within a skill's reach.</summary>
    public Vector3 WithinReach(Vector3 point, float reach)
    {
        var way = point - Object.Position;
        var distance = way.Length();
        return distance <= reach ? point : Object.Position + way * (reach / distance);
    }

    /// <summary>
    /// Uses a skill if mana and cooldown allow it. The answer for the clients; null when the hero can't act at all.
    /// </summary>
    bool? Request(BaseSkill skill, Vector3 aim)
    {
        if (skill.skillLevel < 1) return false;
        if (Mana < skill.manaUse || !skill.IsReady)
        {
            Player?.TargetSendTextAlert(null, skill.cooldownTick >= 1 ? Refusals.CoolingDown : Refusals.NotEnoughMana);
            return false;
        }
        skill.EndLastTick();
        if (!skill.CanUse())
        {
            TellIfTargetLacks(skill);
            return false;
        }
        Player?.BreakOffRecall();
        ResetIdleTimer();
        if (!MayAct) return null;
        // What keeps it standing from here on are the flags of the skill itself.
        if (skill.isStopWhenUse)
        {
            agent?.ResetPath();
            mayLeaveSwing = true;
        }
        skill.OnUse(aim);
        return true;
    }

    void TellIfTargetLacks(BaseSkill skill)
    {
        if (skill.LacksTarget) Player?.TargetSendTextAlert(null, Refusals.NoTarget);
    }

    void LevelUp(BaseSkill skill)
    {
        if (skill.skillLevel < BaseSkill.LevelsOf(skill.skillType)) skill.skillLevel++;
        Player?.RpcSetSkillCooldown(skill.skillType, skill.skillLevel, skill.cooldownTick);
        skill.SetSkillIntensity(skill.skillLevel);
    }

    /// <summary>Spells and items may be used in the middle of a dash. Any use resets the idle timer.</summary>
    void Interrupt()
    {
        isWarping = false;
        ResetIdleTimer();
    }
}
