/*
 * Closes a decided match for its players: one MatchResultData is computed from the manager, each
 * side's MVP is announced from it, then the figures of every player who has a hero, and last its
 * report goes to the network manager.
 */
namespace Tidehold.Game.Net;

/// <summary>Tells the players what everybody did, and the backend too.</summary>
public sealed partial class GameplayManager
{
    public void OnEndGame()
    {
        foreach (var player in allPlayers) player.SyncPlayerInfo();
        var result = new MatchResultData(this);
        ShowMVP(result.Blue);
        ShowMVP(result.Red);
        foreach (var player in allPlayers)
            if (player.hero is { } hero) ShowDeeds(player, hero, result);
        Manager.ReportResult(result.Report());
    }

    static void ShowMVP(SideResult side)
    {
        if (side.MVP is { Player: { } player } hero)
            player.RpcSendMVPPlayerResult(hero == side.Tank, hero.entityName, player.GetProfile()?.name, side.TankShare, side.Side, player.ownerUserID);
    }

    static void ShowDeeds(PlayerControllerTidehold player, HeroBase hero, MatchResultData result)
    {
        var (own, enemy) = (result.Of(hero), result.Against(hero));
        player.TargetSendMMRRank(null, player.GetProfile()?.mmr ?? 0);
        // ShowMVP has already sent this result for the MVP, so skipping him here keeps it from
        // going out twice.
        if (hero != own.MVP)
            player.RpcSendPlayerResult(hero == own.Tank, hero.entityName, player.GetProfile()?.name, own.TankShare, hero.fraction, player.ownerUserID);
        var damage = hero.damageLogHandler;
        // Damage dealt is measured against what the enemy side took, the other two against the
        // hero's own side: 300 dealt of 1200 taken by the enemy gives 25.
        player.RpcSendPlayerGraphs(
            damage.totalDamageDoneToHero, SideResult.Percent(damage.totalDamageDoneToHero, enemy.DamageTaken),
            damage.totalDamageReceivedFromHero, SideResult.Percent(damage.totalDamageReceivedFromHero, own.DamageTaken),
            hero.comittedTeamFight, SideResult.Percent(hero.comittedTeamFight, own.TeamFights));
    }
}
