namespace Tidehold.Game.Backend.Assets;

/// <summary>Assets that came with the game: nothing to download, and every address answers at once.</summary>
public sealed class LocalAssets : IAssetDelivery
{
    readonly Dictionary<string, List<object>> assets = [];

    /// <summary>Puts an asset under an address; an address may name several.</summary>
    public LocalAssets Add(string address, object asset)
    {
        if (!assets.TryGetValue(address, out var list)) assets[address] = list = [];
        list.Add(asset);
        return this;
    }

    public Task<long> DownloadSize(string label) => Task.FromResult(0L);

    public AssetLoad Download(string label)
    {
        var load = new AssetLoad();
        load.Complete();
        return load;
    }

    public AssetLoad Load(string address, Action<object> loaded)
    {
        var load = new AssetLoad();
        if (assets.TryGetValue(address, out var found))
        {
            foreach (var asset in found) loaded(asset);
            load.Complete();
        }
        else
        {
            load.Complete($"nothing is known under '{address}'");
        }
        return load;
    }

    public void Release(AssetLoad load) { }
}
