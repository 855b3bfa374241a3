/*
 * Takes the player's wish to raise a skill to the server, and brings levels, experience and
 * cooldowns back. The commands decide by the server's hero; the Rpc methods then write the results
 * into each replica's hero and, for the owner, into the HUD. Which skills may be raised is worked
 * out on the client from that replica, so its levels must be written before OfferLevelUps runs.
 */
using Tidehold.Game.Ui.Match;
using static Tidehold.Game.Simulation.BaseSkill;
using static Tidehold.Game.Simulation.ConstantParameter;

namespace Tidehold.Game.Net;

/// <summary>Levels, experience and cooldowns. All times are ticks.</summary>
public sealed partial class PlayerControllerTidehold
{
    [Command]
    void Skill1LevelUp()
    {
        // Checked again although the HUD offers only what CanLevelUp allows: the client's levels
        // may lag behind, and a second press can arrive before the first is answered.
        if (hero is { } unit && unit.CanLevelUp(unit.skill1)) unit.OnSkill1LevelUp();
    }

    [Command]
    void Skill2LevelUp()
    {
        if (hero is { } unit && unit.CanLevelUp(unit.skill2)) unit.OnSkill2LevelUp();
    }

    [Command]
    void SkillUltimateLevelUp()
    {
        if (hero is { } unit && unit.CanLevelUp(unit.skillUltimate)) unit.OnSkillUltimateLevelUp();
    }

    [Rpc(IsKept = true)]
    void SendExpToClient(float exp, int level)
    {
        if (hero is { } unit) (unit.currentExp, unit.entityLevel) = (exp, level);
    }

    [Rpc(IsKept = true)]
    void HeroLevelUp(int level)
    {
        if (hero is not { } unit) return;
        // Kept within 1 and MaxLevel: a 0 becomes 1.
        unit.entityLevel = Math.Clamp(level, 1, LivingEntity.MaxLevel);
        if (!IsMine) return;
        // In a replay only the offers are brought up to date, and OnHeroLevelUp is left out.
        if (IsReplay) OfferLevelUps(unit);
        else Hud?.OnHeroLevelUp(unit.entityLevel, unit.CanLevelUp(unit.skill1), unit.CanLevelUp(unit.skill2), unit.CanLevelUp(unit.skillUltimate));
    }

    [Rpc]
    void TriggerOnSkillUsage(SkillType skillType)
    {
        if (IsMine) UISkillAndSpell.instance?.SetTriggerOnUseSkill(skillType);
    }

    [Rpc(IsKept = true)]
    void SetSkillCooldown([Key] SkillType skillIndex, int skillLevel, [Countdown(TickRate)] int skillCooldownTick)
    {
        if (hero is not { } unit) return;
        // Slot is asked for these three kinds only. Any other kind skips the hero's part and still
        // reaches the HUD's cooldown below.
        if (skillIndex is SkillType.Skill1 or SkillType.Skill2 or SkillType.SkillUltimate && unit.Slot((int)skillIndex) is { } skill)
        {
            skill.cooldownTick = skillCooldownTick;
            // Cooldowns arrive far more often than new levels, so the intensity is set only on a
            // change. The level is stored while the argument is evaluated, before
            // SetSkillIntensity runs.
            if (skill.skillLevel != skillLevel) skill.SetSkillIntensity(skill.skillLevel = skillLevel);
        }
        if (!IsMine || Hud is not { } hud) return;
        switch (skillIndex)
        {
            case SkillType.Skill1: hud.OnSetSkill1Level(skillLevel); break;
            case SkillType.Skill2: hud.OnSetSkill2Level(skillLevel); break;
            case SkillType.SkillUltimate: hud.OnSetSkillUltimateLevel(skillLevel); break;
        }
        hud.OnSetSkillCooldown(skillIndex, skillLevel, skillCooldownTick);
        // Has to follow the storing of the new level above, on which the offers depend.
        OfferLevelUps(unit);
    }

    [Rpc(IsKept = true)]
    void SetSpellCooldown([Countdown(TickRate)] int spellHealCooldownTick, [Countdown(TickRate)] int spellSelectedCooldownTick)
    {
        if (IsMine) Hud?.OnSetSpellCooldown(spellHealCooldownTick, spellSelectedCooldownTick);
    }

    [Rpc(IsKept = true)]
    void SetSkillStateCooldown([Countdown(TickRate)] int skill1CooldownTick, [Countdown(TickRate)] int skill2CooldownTick)
    {
        if (IsMine) Hud?.OnSetSkillStateCooldown(skill1CooldownTick, skill2CooldownTick);
    }

    [Rpc(IsKept = true)]
    void SetCastingDuration([Countdown(TickRate)] int castingDuration)
    {
        if (IsMine) Hud?.OnSetCastingDuration(castingDuration);
    }

    [Rpc(IsKept = true)]
    void SetMiniBossDuration([Countdown(TickRate)] int castingDuration)
    {
        // MiniBossSummonCoroutine sends this for each call of the mini-boss, but leaves out
        // SetCastingDuration during a recall, whose bar goes on.
        if (IsMine) Hud?.blockSkillDurationTick = castingDuration;
    }

    [Target(IsKept = true)]
    void SendSetItemCooldown([Countdown(TickRate)] int itemCooldownTick)
    {
        hero?.itemCooldownTick = itemCooldownTick;
        Hud?.OnSetItemCooldown(itemCooldownTick);
    }

    static void OfferLevelUps(HeroBase unit) =>
        Hud?.OfferSkillLevels(unit.CanLevelUp(unit.skill1), unit.CanLevelUp(unit.skill2), unit.CanLevelUp(unit.skillUltimate));
}
