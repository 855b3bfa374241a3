using Tidehold.Engine.Net;

namespace Tidehold.Game.Net;

/// <summary>Kill banners and notices of what was won.</summary>
public partial class EntityNetController
{
    [Rpc]
    void SendBannerAce(int fraction) { }

    [Rpc]
    void SendBannerKill(string killer, string dier, int killerFraction, int dierFraction, string[] assister) { }

    [Rpc]
    void SendBannerHeroKill(string killer, string dier, int killerFraction, int dierFraction, string[] assister, string bannerName) { }

    [Rpc]
    void SendJungleDead(string name) { }

    [Rpc]
    void DragonKilledNotification(uint killerID, uint killedID) { }

    [Rpc]
    void BossKilledNotification(uint killerID, uint killedID) { }
}
