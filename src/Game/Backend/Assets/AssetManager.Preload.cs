/*
 * Runs as one coroutine, started when the manager is created. It goes through the labels one by
 * one, then starts all loads before it waits for any. Start records each load in loadingOperation,
 * and Put files the arriving asset in its store if the type fits. The coroutine waits first for
 * the significant loads and sets isPlayable, then for the rest and sets isCompletelyInitialized.
 * Failed loads count as complete, so both flags tell that waiting is over, not that every asset
 * arrived.
 */
using System.Globalization;
using Tidehold.Game.Catalogue;

namespace Tidehold.Game.Backend.Assets;

/// <summary>The preload: first what must be downloaded, then everything into the stores.</summary>
public sealed partial class AssetManager
{
    static readonly string[] labels =
        ["default", "Label_UI", "Label_Scene", "Label_Texture", "Label_VFX", "Label_Hero", "Label_Sound"];

    ILoadingScreen? Screen => Peer.Find<ILoadingScreen>();

    IEnumerator<Wait> StartInitializeAllLoading()
    {
        foreach (var label in labels) yield return Wait.For(CheckKeyDownloadSize(label));

        // Only loads given this list hold up isPlayable: pooled objects, entities, items and
        // heroes.
        var significant = new List<AssetLoad>();
        Load(lists.paths, storedGameObject);
        Load(Split(lists.csvObjectPooler), storedGameObject, significant);
        Load(Split(lists.csvJungleVfx), storedGameObject);
        LoadEntities(significant);
        Load(lists.itemPaths, storedItemUI, significant);
        Load(Split(lists.csvTexture), storedTexture);
        Load(Split(lists.csvSprite), storedSprite);
        Load(Split(lists.csvHeroes), storedHeroes, significant);
        Load(Split(lists.csvSounds), storedSounds);

        for (var i = 0; i < significant.Count; i++)
        {
            while (!significant[i].IsComplete)
            {
                // The bar shows the current load alone and starts afresh with the next; i counts
                // those already passed.
                ShowProgress(significant[i].Fraction * 100, $"Applying content... {i}/{significant.Count}");
                yield return Wait.EndOfFrame;
            }
        }
        isPlayable = true;

        // Significant loads are in here too, but being complete they cost no further frame.
        for (var i = 0; i < loadingOperation.Count; i++)
        {
            while (!loadingOperation.GetAt(i).Value.IsComplete)
            {
                // With 10 loads, 3 passed and the fourth half done, this gives (3 + 0.5) * 100 /
                // 10 = 35.
                if (Screen is { } screen)
                    screen.AssetPercentage = (i + loadingOperation.GetAt(i).Value.Fraction) * 100 / loadingOperation.Count;
                yield return Wait.EndOfFrame;
            }
        }
        isCompletelyInitialized = true;
    }

    /// <summary>Downloads what a label lacks, and tells how that goes.</summary>
    IEnumerator<Wait> CheckKeyDownloadSize(string key)
    {
        var size = delivery.DownloadSize(key);
        yield return Wait.For(size);
        if (!size.IsCompletedSuccessfully)
        {
            Peer.Log.Error($"The download size of {key} can't be told: {size.Exception?.GetBaseException().Message}");
            // Ends this label only; the caller goes on with the next.
            yield break;
        }
        if (size.Result <= 0) yield break;

        var download = delivery.Download(key);
        while (!download.IsComplete)
        {
            var percent = download.Fraction * 100;
            ShowProgress(percent, string.Create(CultureInfo.InvariantCulture, $"Downloading {key} asset... {percent:F2}%"));
            yield return Wait.EndOfFrame;
        }
        if (download.Failure == null)
        {
            ShowProgress(100, $"Downloading {key} asset completed.");
        }
        else
        {
            Peer.Log.Error($"Downloading {key} failed: {download.Failure}");
            // A failed load keeps the fraction it had reached, so the bar stays there.
            ShowProgress(download.Fraction * 100, $"Downloading {key} asset failed.");
        }
    }

    void ShowProgress(float percent, string text)
    {
        if (Screen is not { } screen) return;
        screen.AssetPercentage = percent;
        screen.AssetText = text;
    }

    /// <summary>
    /// Splitting an empty text would give one empty address, hence the check. Spaces around commas
    /// are kept.
    /// </summary>
    static string[] Split(string addresses) => addresses.Length == 0 ? [] : addresses.Split(',');

    void Load<T>(IEnumerable<string> addresses, AssetStore<T> store, List<AssetLoad>? significant = null) where T : class
    {
        foreach (var address in addresses) Start(address, asset => Put(address, address, asset, store), significant);
    }

    void LoadEntities(List<AssetLoad> significant)
    {
        // Entities are stored by targetName, which GetStoreEntity looks up, not by address. An
        // asset of another type falls back to the address and is then refused by Put.
        foreach (var address in lists.entityPaths)
            Start(address, asset => Put(address, (asset as AllTargetUI)?.targetName ?? address, asset, storedEntities), significant);
    }

    void Start(string address, Action<object> loaded, List<AssetLoad>? significant)
    {
        var load = delivery.Load(address, loaded);
        // Loading an address again replaces its entry, so the final wait sees the latest load.
        loadingOperation[address] = load;
        significant?.Add(load);
        if (load.Failure != null) Peer.Log.Error($"Loading {address} failed: {load.Failure}");
    }

    void Put<T>(string address, string key, object asset, AssetStore<T> store) where T : class
    {
        if (asset is T fitting) store.Put(key, fitting);
        else Peer.Log.Error($"Under {address} lies a {asset.GetType().Name} where a {typeof(T).Name} is needed.");
    }
}
