using Tidehold.Engine.Effects;
using Tidehold.Engine.Sound;
using Tidehold.Game.Catalogue;

namespace Tidehold.Game.Backend.Assets;

/// <summary>What came with the game, put under the addresses by which the game's code asks for it.</summary>
public sealed class GameAssets
{
    readonly LocalAssets assets = new();
    readonly List<string> templates = [], entities = [], items = [], sounds = [];

    /// <summary>The pages of heroes, targets and items: all that a server asks for.</summary>
    public GameAssets(GameCatalogue catalogue)
    {
        foreach (var hero in catalogue.Heroes) Add(entities, $"entities/{hero.TargetName}", AllTargetUI.From(hero));
        foreach (var hero in catalogue.LockedHeroes) Add(entities, $"entities/{hero.TargetName}", AllTargetUI.From(hero));
        foreach (var target in catalogue.Targets) Add(entities, $"entities/{target.TargetName}", AllTargetUI.From(target));
        foreach (var item in ItemUI.From(catalogue.Items)) Add(items, item.itemSku!, item);
    }

    /// <summary>Adds what is seen and heard.</summary>
    public GameAssets With(EffectCatalogue effects, SoundCatalogue sounds)
    {
        foreach (var effect in effects.All) Add(templates, effect.Name, EffectTemplate.Of(effect, static (made, view) => made.Add(VFXSubscriber.Of(view))));
        foreach (var clip in sounds.All) Add(this.sounds, clip.Name, clip);
        return this;
    }

    public GameAssets With(string address, Template template)
    {
        Add(templates, address, template);
        return this;
    }

    /// <summary>Loads everything into a peer.</summary>
    public void Install(Peer peer)
    {
        var lists = new AssetLists { paths = templates, entityPaths = entities, itemPaths = items, csvSounds = string.Join(',', sounds) };
        peer.Run(() => peer.Scenes.Lasting.Add(new AssetManager(assets, lists)));
    }

    void Add(List<string> addresses, string address, object asset)
    {
        addresses.Add(address);
        assets.Add(address, asset);
    }
}
