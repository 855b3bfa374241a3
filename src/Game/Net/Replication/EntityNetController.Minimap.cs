using Tidehold.Engine.Net;

namespace Tidehold.Game.Net;

/// <summary>Towers and Nexus on the minimap.</summary>
public partial class EntityNetController
{
    [Rpc]
    void SendMinimapTowerAndNexus(string objectName, bool isShowing, float maxHp, float currentHp) { }
}
