using Tidehold.Engine.Sound;
using Tidehold.Game.Catalogue;

namespace Tidehold.Game.Backend.Assets;

/// <summary>
/// Owns everything that is loaded by address. It preloads once, at start-up; from then on
/// a look-up is a look into a map and never waits.
/// </summary>
public sealed partial class AssetManager(IAssetDelivery delivery, AssetLists lists) : Component
{
    readonly OrderedDictionary<string, AssetLoad> loadingOperation = [];
    readonly Dictionary<string, List<SceneObject>> hashmapSpawnedGameobject = [];
    readonly HashSet<string> reportedMissing = [];

    public static AssetManager? instance => Peer.Current.Find<AssetManager>();

    public AssetStore<Template> storedGameObject { get; } = new();
    public AssetStore<AllTargetUI> storedEntities { get; } = new();
    public AssetStore<ItemUI> storedItemUI { get; } = new();
    public AssetStore<string> storedTexture { get; } = new();
    public AssetStore<string> storedSprite { get; } = new();
    public AssetStore<Template> storedHeroes { get; } = new();
    public AssetStore<SoundClip> storedSounds { get; } = new();

    /// <summary>True once all that a match needs is here.</summary>
    public bool isPlayable { get; private set; }

    /// <summary>True once everything is here.</summary>
    public bool isCompletelyInitialized { get; private set; }

    public AssetStore<AllTargetUI> GetAllStoreEntities => storedEntities;
    public AssetStore<ItemUI> GetAllStoreItemUI => storedItemUI;

    /// <summary>With those who are locked.</summary>
    public IEnumerable<AllTargetUI> Heroes => storedEntities.Values.Where(static entity => entity.entityType == EntityType.Hero);

    public IEnumerable<AllTargetUI> AvailableHeroes => Heroes.Where(static hero => hero.IsAvailable);

    public AllTargetUI GetStoreEntity(string key) =>
        storedEntities.Get(key) ?? throw new KeyNotFoundException($"No entity is called '{key}'; add it to content/heroes or content/targets.json.");

    public ItemUI GetStoreItemUI(string id) =>
        storedItemUI.Get(id) ?? throw new KeyNotFoundException($"No item stands under '{id}'; add it to content/items.");

    public Template? GetVFXGameObject(string pathInBundle) => storedGameObject.Get(pathInBundle);
    public Template? GetStoredGameObject(string pathInBundle) => storedGameObject.Get(pathInBundle);
    public Template? GetHeroGameObject(string pathInBundle) => storedHeroes.Get(pathInBundle);
    public SoundClip? GetSoundAudioClip(string pathInBundle) => storedSounds.Get(pathInBundle);
    public string? GetTextureFromPath(string pathInBundle) => storedTexture.Get(pathInBundle);
    public string? GetSpriteFromPath(string pathInBundle) => storedSprite.Get(pathInBundle);

    /// <summary>A copy of a template in the active scene; null when the template isn't there.</summary>
    public SceneObject? InstantiateFromPath(string path) => InstantiateFromPath(path, null);

    /// <summary>A copy that moves with a target; the template's own place becomes its offset from there.</summary>
    public SceneObject? InstantiateFromPath(string path, SceneObject? target)
    {
        if (!storedGameObject.TryGet(path, out var template))
        {
            // A peer without visual assets, such as a server, reports none missing.
            if (storedGameObject.Count > 0 && reportedMissing.Add(path)) Peer.Log.Error($"{path}: this template is missing from the preloaded set.");
            return null;
        }
        var copy = (target?.Scene ?? Peer.Scenes.Active).Create(template.Name, template.Build);
        if (target != null)
        {
            var (offset, turn) = (copy.Position, copy.Rotation);
            copy.Parent = target;
            (copy.LocalPosition, copy.LocalRotation) = (offset, turn);
        }
        if (!hashmapSpawnedGameobject.TryGetValue(path, out var copies)) hashmapSpawnedGameobject[path] = copies = [];
        copies.RemoveAll(static old => old.IsRemoved);
        copies.Add(copy);
        return copy;
    }

    /// <summary>Loads a scene, then runs the callback unless the one who waits is gone.</summary>
    public IEnumerator<Wait> LoadScene(string scenePath, bool replaceOthers, Action? afterLoadCallback = null)
    {
        yield return Wait.For(Peer.Scenes.Load(scenePath, replaceOthers).Wait());
        afterLoadCallback?.Invoke();
    }

    /// <summary>Forgets a template with all copies that were made of it.</summary>
    public void ReleaseAsset(string path)
    {
        if (hashmapSpawnedGameobject.Remove(path, out var copies))
            foreach (var copy in copies) copy.Remove();
        if (loadingOperation.Remove(path, out var load)) delivery.Release(load);
        storedGameObject.Remove(path);
    }

    protected override void OnCreated()
    {
        Peer.Install(this);
        Object.KeepAcrossScenes();
        Run(StartInitializeAllLoading());
    }
}
