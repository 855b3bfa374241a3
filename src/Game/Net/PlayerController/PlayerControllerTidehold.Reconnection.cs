namespace Tidehold.Game.Net;

/// <summary>Bringing a player back into the match: the server sends again whatever a fresh client lacks.</summary>
public sealed partial class PlayerControllerTidehold
{
    /// <summary>Steps after which the heroes' bar counts by itself.</summary>
    const int OpeningSteps = 100;

    [Target]
    void SendToStartRequestReconnect()
    {
        if (hero is { } unit) GameplayManager.clientOnlyOnChangeFraction.Invoke(unit.fraction);
        CmdRequestReconnectInitialization();
    }

    [Target]
    void SendStartInReconnect() { }

    [Command(RequiresAuthority = false)]
    void RequestReconnectInitialization()
    {
        if (hero is not { } unit || Match is not { } match || Owner is not { } player) return;
        RpcSetHeroName(unit.entityName);
        RpcSetSpellName(unit.spellName);
        RpcReceiveGameTick(match.gameTick);
        foreach (var skill in (BaseSkill[])[unit.skill1, unit.skill2, unit.skillUltimate])
            RpcSetSkillCooldown(skill.skillType, skill.skillLevel, skill.cooldownTick);
        RpcSetSpellCooldown(unit.recoverySpell.cooldownTick, unit.selectedSpell.cooldownTick);
        unit.TellSkillTypes(player);
        TargetSendStartCountHeroInMiniMap(player, match.gameTick >= OpeningSteps);
        foreach (var other in match.allPlayers)
        {
            other.SyncPlayerInfo();
            if (other.hero is { StepsUntilRespawn: > 0 and var steps })
            {
                other.RpcSendRespawnCountdown(steps);
                other.RpcSendHideUIHpMp(true);
            }
            if (other.hero is { } shown) Replay(shown, player);
        }
        TargetSendItemBuild(player, unit.fullSelectedBuild, unit.currentSelectedBuild);
        if (match.gameInfo is not { } score) return;
        if (unit.fraction == Fraction.Blue) TargetSendOverallKill(player, score.blueKill, score.redKill);
        else TargetSendOverallKill(player, score.redKill, score.blueKill);
    }

    static void Replay(HeroBase shown, Connection player)
    {
        foreach (var skill in (BaseSkill[])[shown.passiveSkill, shown.skill1, shown.skill2, shown.skillUltimate, shown.selectedSpell, shown.recoverySpell])
            skill.OnReconnectBuff(player);
        foreach (var buff in shown.appliedBuff) buff.OnReconnectBuff(player);
    }
}
