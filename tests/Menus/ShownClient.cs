using System.Runtime.CompilerServices;
using Tidehold.API;
using Tidehold.Engine.Content;
using Tidehold.Engine.Storage;
using Tidehold.Engine.Widgets;
using Tidehold.Game;
using Tidehold.Game.Backend;
using Tidehold.Game.Net;
using Tidehold.Game.Ui;
using Tidehold.Game.Ui.Front;

namespace Tidehold.Menus.Tests;

/// <summary>A player's game outside a match, without its window, against a real backend. A logged error fails the test.</summary>
public class ShownClient : Hands, IDisposable
{
    const double FrameSeconds = 0.05;

    static readonly ClientData shown = new(ContentFolder.Find());

    readonly TestPeer test;

    public ShownClient(TestBackend backend, string name = "client", ISecretStore? secrets = null, BackendOptions? options = null)
    {
        test = new TestPeer(name, secrets);
        Backend = backend;
        Manager = ClientPeer.SetUp(Peer, Data, shown);
        Facade = FrontScenes.SetUp(Peer, Data, options ?? new BackendOptions(backend.Url));
        Do(static () => WebService.timeout = Patience.Longest);
    }

    public static GameData Data { get; } = new(ContentFolder.Find());

    public TestBackend Backend { get; }
    public TideholdBackEndManager Facade { get; }
    public Service Service => Facade.apiService;
    public TideholdNetworkManager Manager { get; }
    public string UserID => Peer.Run(static () => TideholdBackEndManager.myUserProfile!.userID!);
    public string Name => Peer.Run(static () => TideholdBackEndManager.myUserProfile!.name!);
    public Peer Peer => test.Peer;

    public override Screens Screens => Peer.Find<Screens>()!;

    public void Do(Action action) => Peer.Run(action);

    /// <summary>Gives the client the session of a new guest. The result asks the backend as that same player.</summary>
    public async Task<TestPlayer> SignIn()
    {
        var player = await Backend.Guest();
        Do(() => TDHSession.SaveSessionToken(player.Token));
        return player;
    }

    /// <summary>Goes through the start-up, logs in as a guest and waits until the menu is ready.</summary>
    public async Task EnterMenu()
    {
        Do(() => Peer.Scenes.Load(SceneNames.Start));
        await Until(() => IsOpen("front/start") && IsSeen("guestButton"));
        Strike(Key.Enter);
        await Until(() => BtnControllerMainMenu.instance != null && (Facade.IsInMatch || !IsOpen("front/wait")));
    }

    /// <summary>Runs frames until the condition holds.</summary>
    /// <param name="other">A client that runs meanwhile too.</param>
    public Task Until(Func<bool> condition, ShownClient? other = null, [CallerArgumentExpression(nameof(condition))] string goal = "") =>
        Patience.Until(() => Peer.Run(condition), () =>
        {
            Step();
            other?.Step();
        }, goal);

    /// <summary>Lets the game's time pass.</summary>
    public void Wait(double seconds) => test.Frames((int)Math.Ceiling(seconds / FrameSeconds), FrameSeconds);

    public void ExpectError(string text) => test.ExpectError(text);

    public void Dispose() => test.Dispose();

    protected override void Step() => Peer.Frame(FrameSeconds);
}
