namespace Tidehold.Game.Backend.Assets;

/// <summary>The part of the loading screen that tells how far the assets are.</summary>
public interface ILoadingScreen : IRemovable
{
    float AssetPercentage { set; }
    string AssetText { set; }
}
