using System.Numerics;
using Tidehold.Engine.Net;

namespace Tidehold.Game.Net;

/// <summary>Using skills, spells, items and the mini-boss.</summary>
public sealed partial class PlayerControllerTidehold
{
    [Command]
    void Skill1Request() { }

    [Command]
    void Skill2Request() { }

    [Command]
    void MiniBossRequest() { }

    [Command]
    void ItemRequest() { }

    [Command]
    void SkillUltimateRequest() { }

    [Command]
    void UseHealSpellRequest() { }

    [Command]
    void UseSelectedSpellRequest() { }

    [Rpc]
    void GetHasUseSkill01(bool hasUseSkill, Vector3 skillIndicatorInput) { }

    [Rpc]
    void GetHasUseSkill02(bool hasUseSkill, Vector3 skillIndicatorInput) { }

    [Rpc]
    void GetHasUseSkillUltimate(bool hasUseSkill, Vector3 skillIndicatorInput) { }

    [Rpc]
    void GetHasUseMiniBoss(bool hasUseSkill, Vector3 skillIndicatorInput) { }

    [Rpc]
    void ChangeSpellPic(string spellName) { }

    [Rpc]
    void SetSpellName(string spellName) { }

    [Rpc]
    void SetHeroName(string heroName) { }

    [Target]
    void SendCanUseMiniboss(bool can) { }

    [Command]
    void UseMiniBossRequest() { }
}
