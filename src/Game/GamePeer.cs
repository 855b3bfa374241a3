using Tidehold.Game.Backend.Assets;

namespace Tidehold.Game;

/// <summary>What every peer of the game starts with, server and client alike.</summary>
public static class GamePeer
{
    /// <summary>Makes a fresh peer one of the game: it knows the remote calls, the templates and the scenes.</summary>
    /// <param name="assets">What the peer can show beyond the pages that the rules read.</param>
    public static TideholdNetworkManager SetUp(Peer peer, GameData data, GameAssets? assets = null)
    {
        (assets ?? new GameAssets(data.Catalogue)).Install(peer);
        var manager = TideholdNetworkManager.Create(peer);
        peer.Install(data.Catalogue.Shop);
        manager.catalogue = data.Catalogue;
        manager.ranks = data.Catalogue.Ranks;
        manager.heroNames = data.Catalogue.Heroes.Select(hero => hero.TargetName).ToHashSet();
        manager.spellNames = data.Catalogue.Spells!.Battle.Select(spell => spell.SpellName).ToHashSet();
        peer.Scenes.Define(SceneNames.MainMenu, static _ => { });
        peer.Scenes.Define(SceneNames.HeroSelection, static _ => { });
        peer.Scenes.Define(SceneNames.Match, data.Battlefield.Build);
        data.Battlefield.Templates.Register(peer.Network.Templates);
        data.Heroes.Register(peer.Network.Templates);
        return manager;
    }
}
