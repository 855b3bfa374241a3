using Tidehold.Client.Effects;
using Tidehold.Client.Models;
using Tidehold.Client.Overhead;
using Tidehold.Client.Sound;
using Tidehold.Client.Widgets;
using Tidehold.Client.Window;
using Tidehold.Client.World.Land;
using Tidehold.Client.World.Marks;
using Tidehold.Engine;
using Tidehold.Engine.Content;
using Tidehold.Engine.Effects;
using Tidehold.Engine.Ground;
using Tidehold.Engine.Net;
using Tidehold.Engine.Sound;
using Tidehold.Engine.Storage;
using Tidehold.Engine.Views;
using Tidehold.Engine.Widgets;
using Tidehold.Game;
using Tidehold.Game.Catalogue;
using Tidehold.Game.Net;
using Tidehold.Game.Ui;
using Tidehold.Game.Ui.Settings;

namespace Tidehold.Client.Play;

/// <summary>One player's game: the client peer, and the window that shows it, plays its sound and reads input.</summary>
sealed class GameClient : IDisposable
{
    const int PicturesPerStep = 4;

    /// <summary>Behind the menus one step is loaded in each frame; so many once a match is waiting for it.</summary>
    const int HurriedSteps = 16;

    readonly GameWindow window;
    readonly Landscape land;
    readonly WidgetPainter widgets;
    readonly Queue<string> picturesToLoad;
    readonly SoundPlayer sound;
    readonly ISoundCard card = SoundCard.Open();

    /// <param name="folder">Where the player's settings are.</param>
    /// <param name="secretsFolder">Where his tokens are, if not beside them.</param>
    public GameClient(GameData data, ClientData shown, ContentFolder content, WindowOptions options, string folder, string? secretsFolder = null)
        : this(data, shown, content, options, new Peer("client", seed: Random.Shared.Next())
        {
            Preferences = new Preferences(Path.Combine(folder, "preferences.json")),
            Secrets = new FileSecretStore(secretsFolder ?? folder),
        })
    {
    }

    /// <summary>A client on a given transport, without stored settings.</summary>
    public GameClient(GameData data, ClientData shown, ContentFolder content, WindowOptions options, ITransport transport)
        : this(data, shown, content, options, new Peer("client")) => Peer.Run(() => Peer.Network.Transport = transport);

    GameClient(GameData data, ClientData shown, ContentFolder content, WindowOptions options, Peer peer)
    {
        var models = new ModelLibrary(content);
        window = new GameWindow(options with { Splash = content.PathOf("pictures/backdrop-calm.jpg") }, models);
        WindowIcon.Set(content);
        land = new Landscape(data.Map);
        picturesToLoad = new(PicturesOfAMatch(data, shown.Screens.Pictures));
        Peer = peer;
        var effects = new EffectPlayer();
        Peer.State<EffectStage>().Player = effects;
        Peer.State<SoundStage>().Player = sound = new SoundPlayer(Peer, card);
        Peer.On(FramePhase.Receive, new WindowInput(Peer.State<Input>()).Read);

        Manager = ClientPeer.SetUp(Peer, data, shown);
        Peer.State<DisplayState>().ReadBattery = Machine.ReadBattery;
        var settings = Peer.Run(() => OptionSettingManager.instance);
        if (settings.IsFirstStart && !options.Hidden && Machine.HasGraphicsCard()) Peer.Run(settings.StoreHighQuality);
        effects.Sounds = new EffectSounds(shown.Sounds, sound);
        window.Layers.Add(new MarkPainter(Peer, window.Count));
        Peer.State<DisplayState>().IsMapPainted = () => IsLoaded;
        window.Layers.Add(new EffectPainter(content, shown.Effects, effects, window, models));
        window.Layers.Add(new OverheadPainter(Peer, window, models, content, shown.Screens.Pictures));
        widgets = new WidgetPainter(Peer.Find<Screens>()!, content, models, window.Count);
        widgets.Add("minimap", new MinimapPainter(data.Map));
        window.Layers.Add(widgets);
    }

    public Peer Peer { get; }
    public TideholdNetworkManager Manager { get; }
    public GameWindow Window => window;

    bool IsLoaded => window.World.HasLand && picturesToLoad.Count == 0;

    /// <summary>One frame of the game and of its picture.</summary>
    public void Frame(float seconds)
    {
        Play(seconds);
        window.Draw(Peer, seconds);
        sound.Step(seconds, window.View.Focus.AtHeight(0), window.View.Camera.Right);
    }

    /// <summary>One frame that nobody sees or hears.</summary>
    public void Advance(float seconds)
    {
        Play(seconds);
        window.Step(Peer, seconds);
    }

    public void Dispose()
    {
        Peer.Run(Manager.StopClient);
        Peer.Dispose();
        card.Dispose();
        window.Dispose();
    }

    void Play(float seconds)
    {
        Peer.Frame(seconds);
        window.ShowsWorld = Peer.Scenes.Active.Path == SceneNames.Match;
        LoadStep();
        for (var step = 1; step < HurriedSteps && window.ShowsWorld && !IsLoaded; step++) LoadStep();
    }

    /// <summary>Loading takes a while, so it is begun before a match is found. The red side sees the map from the other end.</summary>
    void LoadStep()
    {
        window.World.Show(land, Manager.currentFraction, window.Count);
        if (!window.World.HasLand) return;
        for (var i = 0; i < PicturesPerStep && picturesToLoad.TryDequeue(out var key); i++) widgets.Preload(key);
    }

    /// <summary>Faces, units and icons: no frame of a match should have to load one.</summary>
    static IEnumerable<string> PicturesOfAMatch(GameData data, PictureKeys pictures) =>
    [
        .. data.Catalogue.Heroes.Select(static hero => AllTargetUI.From(hero).targetSmallestProfile!),
        .. data.Catalogue.Targets.Select(static target => target.Picture),
        .. pictures.Files.Where(static picture => picture.Value.EndsWith(".svg")).Select(static picture => picture.Key),
    ];
}
