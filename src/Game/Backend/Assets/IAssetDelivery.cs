namespace Tidehold.Game.Backend.Assets;

/// <summary>Where assets come from. Everything is called and answers on the peer's own thread.</summary>
public interface IAssetDelivery
{
    /// <summary>How many bytes of a label's content aren't here yet.</summary>
    Task<long> DownloadSize(string label);

    AssetLoad Download(string label);

    /// <summary>Loads all assets under an address and hands over each as it arrives.</summary>
    AssetLoad Load(string address, Action<object> loaded);

    void Release(AssetLoad load);
}
