/*
 * Brings names, gold, scores, stats and minimap news from the server to the interface. The owner
 * asks through the commands, and the server answers from its own hero with Rpc and Target calls.
 * An Rpc also runs on replicas of other players' heroes: it stores the figures in the hero there,
 * and checks IsMine before it writes personal figures to the one HUD. Target calls go without that
 * check.
 */
using Tidehold.Game.Ui.Match;
using static Tidehold.Game.Simulation.ConstantParameter;

namespace Tidehold.Game.Net;

/// <summary>What the interface shows of the match and the heroes. A part of the interface that isn't there is passed over.</summary>
public sealed partial class PlayerControllerTidehold
{
    /// <summary>
    /// Looked up at each use and never stored, because the HUD comes with its scene and may not be
    /// there yet.
    /// </summary>
    static BtnControllerInGame? Hud => BtnControllerInGame.instance;

    /// <summary>Sends all that the scoreboards show of this hero.</summary>
    public void SyncPlayerInfo()
    {
        if (hero is not { } unit) return;
        RpcSendGoldAmount(unit.Gold);
        unit.SendItems();
        RpcSendHeroKDA(unit.kill, unit.dead, unit.assist);
        RpcChangeSpellPic(unit.spellName);
        RpcSendHeroDragonKill(unit.dragonKill);
        RpcSendHeroBossKill(unit.bossKill);
        unit.SendHeroStats();
    }

    [Command]
    void RequestBattleStatsInfo()
    {
        // One player's request makes all heroes of the match send their figures, since the
        // scoreboard shows everybody. Without a match the list is empty.
        foreach (var player in Match?.allPlayers ?? []) player.SyncPlayerInfo();
    }

    /// <summary>
    /// A missing profile sends null, which SetPlayerName turns into an empty text.
    /// </summary>
    [Command(RequiresAuthority = false)]
    void RequestPlayerName() => RpcSetPlayerName(GetProfile()?.name);

    /// <summary>
    /// Bind hangs this on OnStartConnected together with the requests for the name and the minimap,
    /// so a fresh HUD gets its first values by asking.
    /// </summary>
    [Command]
    void RequestGold()
    {
        if (hero is not { } unit) return;
        RpcSendGoldAmount(unit.Gold);
        RpcSendGoldTotal(unit.totalGoldGain);
    }

    [Command]
    void RequestSetMiniMap()
    {
        if (hero is { } unit) TargetSetMiniMap(null, unit.fraction);
    }

    [Rpc]
    void ReceiveGameTick(int gameTick) => Hud?.matchTimerTick = gameTick;

    [Rpc(IsKept = true)]
    void SetPlayerName(string? playerName) => playerText = playerName ?? "";

    [Rpc(IsKept = true)]
    void SendRespawnCountdown([Countdown(TickRate)] int respawnCountdown)
    {
        hero?.respawnCooldownTick = respawnCountdown;
        if (IsMine) Hud?.SetRespawnCountdown(respawnCountdown);
    }

    [Rpc(IsKept = true)]
    void SendHeroStats(BasicStats normalStats, BasicStats addStats, BasicStats multiStats)
    {
        // The HUD needs no hero, so it is served before the check; the owner sees his stats even
        // while the replica has no hero.
        if (IsMine) Hud?.SetHeroStats(normalStats, addStats, multiStats);
        if (hero is not { } unit) return;
        (unit.normalStats, unit.additionStats, unit.multiplierStats) = (normalStats, addStats, multiStats);
    }

    [Rpc(IsKept = true)]
    void SendHeroKDA(int kill, int dead, int assist)
    {
        if (hero is { } unit) (unit.kill, unit.dead, unit.assist) = (kill, dead, assist);
        if (IsMine) Hud?.SetKillDeathAssist(kill, dead, assist);
    }

    [Rpc(IsKept = true)]
    void SendHeroBossKill(int kill) => hero?.bossKill = kill;

    [Rpc(IsKept = true)]
    void SendHeroDragonKill(int kill) => hero?.dragonKill = kill;

    [Rpc(IsKept = true)]
    void SendIsKnownJungle([Key] string name, [Key] Fraction fraction, int respawnTick)
    {
        // Only clients of the given side pass this on. CallAge is in seconds, so it is multiplied
        // by TickRate before it is added, and the cast cuts off any part of a tick.
        if (fraction == TideholdNetworkManager.instance.currentFraction) Hud?.SetIsKnownJungleKeep(name, isKnown: true, respawnTick + (int)(CallAge * TickRate));
    }

    [Target]
    void SetMiniMap(Fraction fraction) => Hud?.SetMinimapWithFraction(fraction);

    [Target]
    void SendStartCountHeroInMiniMap(bool isLastTime)
    {
        HeroInfoManager.instance?.OnStartCountHero(isLastTime);
        MiniMapDetectObject.instance?.OnStartDetectHero();
    }

    [Target]
    void SendOverallKill(int teamKill, int opponentKill) => Hud?.SetOverallKill(teamKill, opponentKill);

    [Target]
    void SendTextAlert(string text) => Hud?.OnSetTextAlert(text);

    [Target(IsKept = true)]
    void SendHideInputBeforeGameStart(bool isActive) => HidePlayerControllerInput.instance?.OnShowObject(isActive);

    /// <summary>Client: a minion has come into sight of the minimap, or is gone.</summary>
    public void SetMinionSubscript(LivingEntity minion) => MiniMapDetectObject.instance?.SubscriptMinion(minion);
    public void SetMinionUnsubscript(LivingEntity minion) => MiniMapDetectObject.instance?.UnsubscriptMinion(minion);
}
