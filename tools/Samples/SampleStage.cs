using Tidehold.Game;
using Tidehold.Game.Backend.Assets;
using Tidehold.Game.Net;

namespace Tidehold.Samples;

/// <summary>A client with the game's content and no screen open, no server and no backend.</summary>
public sealed class SampleStage
{
    public SampleStage(Peer peer, GameData data, ScreenStore store)
    {
        (Peer, Data) = (peer, data);
        Manager = peer.Find<TideholdNetworkManager>() ?? TideholdNetworkManager.Create(peer);
        (Manager.isClient, Manager.ranks) = (true, data.Catalogue.Ranks);
        peer.Install(data.Catalogue.Shop);
        Screens = new Screens(peer, store);
        new GameAssets(data.Catalogue).Install(peer);
    }

    public Peer Peer { get; }
    public GameData Data { get; }
    public Screens Screens { get; }
    public TideholdNetworkManager Manager { get; }
    public Scene Scene => Peer.Scenes.Active;

    /// <summary>Creates a screen's class, which opens its layout.</summary>
    public T Add<T>() where T : Component, new() => Scene.Add(new T());

    /// <summary>Clicks one of the tabs or choices in a group of that name.</summary>
    public void Choose(string group, int index) =>
        Screens.Open.Select(screen => screen.Find(group)).Last(found => found != null)!.Children.OfType<Button>().ElementAt(index).Click();
}
