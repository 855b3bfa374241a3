namespace Tidehold.Game.Ui.Match;

/// <summary>What the server tells of the things on the minimap. Names that it doesn't have are passed over.</summary>
public sealed partial class BtnControllerInGame
{
    static MinimapManager? Minimap => MinimapManager.instance;

    public void SetMinimapWithFraction(Fraction fraction) => Minimap?.LayOut(fraction);

    /// <summary>A tower or Nexus was hurt or has fallen.</summary>
    public void SetObjectInMinimap(string objectName, bool isShowing, float maxHp, float currentHp) =>
        Minimap?.Markers.Set(objectName, isShowing, maxHp, currentHp);

    /// <summary>A camp was cleared.</summary>
    public void SetJungleKeepRespawn(string name) => Minimap?.Markers.Timer(name)?.StartCountRespawn();

    /// <summary>The player's side has seen that a camp is empty.</summary>
    public void SetIsKnownJungleKeep(string name, bool isKnown, int respawnTick) => Minimap?.Markers.Timer(name)?.SetIsKnown(isKnown, respawnTick);
}
