using Tidehold.Engine.Net;
using Tidehold.Game.Simulation;

namespace Tidehold.Game.Net;

/// <summary>Levels, experience and cooldowns.</summary>
public sealed partial class PlayerControllerTidehold
{
    [Command]
    void Skill1LevelUp() { }

    [Command]
    void Skill2LevelUp() { }

    [Command]
    void SkillUltimateLevelUp() { }

    [Rpc]
    void SendExpToClient(float exp, int level) { }

    [Rpc]
    void HeroLevelUp(int level) { }

    [Rpc]
    void TriggerOnSkillUsage(BaseSkill.SkillType skillType) { }

    [Rpc]
    void SetSkillCooldown(BaseSkill.SkillType skillIndex, int skillLevel, int skillCooldownTick) { }

    [Rpc]
    void SetSpellCooldown(int spellHealCooldownTick, int spellSelectedCooldownTick) { }

    [Rpc]
    void SetSkillStateCooldown(int skill1CooldownTick, int skill2CooldownTick) { }

    [Rpc]
    void SetCastingDuration(int castingDuration) { }

    [Rpc]
    void SetMiniBossDuration(int castingDuration) { }

    [Target]
    void SendSetItemCooldown(int itemCooldownTick) { }
}
