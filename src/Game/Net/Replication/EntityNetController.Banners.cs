/*
 * Puts kills and other wins on the client's screen: each call goes to the display that this peer
 * has and is dropped where there is none. Sides travel as ints and are cast back to Fraction. None
 * of the calls is kept for replay, so a player who reconnects isn't shown old banners.
 */
using Tidehold.Game.Ui.Match;

namespace Tidehold.Game.Net;

/// <summary>Kill banners and notices of what was won.</summary>
public partial class EntityNetController
{
    [Rpc]
    void SendBannerAce(int fraction) =>
        NotificationManager.Instance?.TriggerNotification(NotificationType.Ace, (Fraction)fraction, null, null);

    [Rpc]
    void SendBannerKill(string killer, string dier, int killerFraction, int dierFraction, string[] assister) =>
        BannerDisplayer.instance?.DisplayKill(killer, dier, (Fraction)killerFraction, (Fraction)dierFraction, [.. assister]);

    [Rpc]
    void SendBannerHeroKill(string killer, string dier, int killerFraction, int dierFraction, string[] assister, string bannerName) =>
        BannerDisplayer.instance?.DisplayHeroKill(killer, dier, (Fraction)killerFraction, (Fraction)dierFraction, [.. assister], bannerName);

    [Rpc]
    void SendJungleDead(string name) => BtnControllerInGame.instance?.SetJungleKeepRespawn(name);

    [Rpc]
    void DragonKilledNotification(uint killerID, uint killedID) => ShowKilled(NotificationType.DragonDefeated, killerID, killedID);

    [Rpc]
    void BossKilledNotification(uint killerID, uint killedID) => ShowKilled(NotificationType.BossDefeated, killerID, killedID);

    /// <summary>
    /// Both ids must resolve to entities on this peer, or nothing is shown. The side handed on is
    /// the client's own, not the killer's.
    /// </summary>
    void ShowKilled(NotificationType type, uint killerID, uint killedID)
    {
        if (Peer.Network.Find<BaseEntity>(killerID) is { } killer && Peer.Network.Find<BaseEntity>(killedID) is { } killed)
            NotificationManager.Instance?.TriggerNotification(type, Manager.currentFraction, killer, killed);
    }
}
