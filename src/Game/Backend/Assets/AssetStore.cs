using System.Diagnostics.CodeAnalysis;

namespace Tidehold.Game.Backend.Assets;

/// <summary>Assets by key, listed in the order in which they arrived; others fill grids and maps by it.</summary>
public sealed class AssetStore<T> where T : class
{
    readonly OrderedDictionary<string, T> assets = new(StringComparer.Ordinal);

    public IEnumerable<string> Keys => assets.Keys;
    public IEnumerable<T> Values => assets.Values;
    public int Count => assets.Count;

    /// <summary>The asset under exactly this key, or null.</summary>
    public T? Get(string key) => assets.GetValueOrDefault(key);

    public bool TryGet(string key, [NotNullWhen(true)] out T? asset) => assets.TryGetValue(key, out asset);

    internal void Put(string key, T asset) => assets[key] = asset;

    internal void Remove(string key) => assets.Remove(key);
}
