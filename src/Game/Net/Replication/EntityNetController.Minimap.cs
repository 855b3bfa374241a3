using Tidehold.Game.Ui.Match;

namespace Tidehold.Game.Net;

/// <summary>Towers and Nexus on the minimap.</summary>
public partial class EntityNetController
{
    /// <summary>The name of the tower's icon; null when it has none.</summary>
    public string? GetObjectTowerOnMiniMapName() => (target as Tower)?.MinimapName;

    [Rpc(IsKept = true)]
    void SendMinimapTowerAndNexus(string objectName, bool isShowing, float maxHp, float currentHp) =>
        BtnControllerInGame.instance?.SetObjectInMinimap(objectName, isShowing, maxHp, currentHp);
}
