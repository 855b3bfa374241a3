using System.Numerics;
using Tidehold.Engine.Net;

namespace Tidehold.Game.Net;

/// <summary>Where skills are aimed, and how their buttons stand.</summary>
public sealed partial class PlayerControllerTidehold
{
    [Command]
    void Skill1IndicateInput(Vector3 indicator) { }

    [Command]
    void Skill2IndicateInput(Vector3 indicator) { }

    [Command]
    void SkillUltimateIndicateInput(Vector3 indicator) { }

    [Command]
    void MiniBossIndicateInput(Vector3 indicator) { }

    [Command]
    void SpellSelectedIndicateInput(Vector3 indicator) { }

    [Command]
    void ItemIndicateInput(Vector3 indicator) { }

    [Target]
    void SendSkillIndicatorType(int skill1TargetType, int skill2TargetType, int skillUltimateTargetType) { }

    [Target]
    void SendActiveSkillActive(int index, bool isActive) { }

    [Target]
    void SendCanTruelyUseSkill(int skillIndex, bool canUse) { }

    [Target]
    void SendHideIndicatorSkill(int skillIndex, bool isHide) { }

    [Target]
    void SendSkillIndicatorType(bool skill1, bool skill2, bool skillUltimate) { }
}
