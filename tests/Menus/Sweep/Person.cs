using Tidehold.Engine.Net;
using Tidehold.Engine.Storage;
using Tidehold.Game.Backend;

namespace Tidehold.Menus.Tests.Sweep;

/// <summary>
/// Somebody at his machine. Left alone he does what the screens ask of him: logs in, accepts, takes his hero, reads messages
/// and results. He notes every message.
/// </summary>
/// <param name="password">Without one he plays as a guest.</param>
sealed class Person(WholeGame game, string name, string hero, string? password = null) : IDisposable
{
    const int FramesBetweenDeeds = 6;

    static readonly string[] results = ["match/result", "match/rank", "match/scoreboard"];

    int frame;
    bool isAway;

    public string Name => name;
    public string Hero => hero;
    public string? Password { get; set; } = password;
    public ShownClient Client { get; private set; } = null!;
    public Cable Cable { get; private set; } = null!;

    /// <summary>What he has read so far.</summary>
    public List<string> Messages { get; } = [];

    /// <summary>He was told to log in again, and has not done so yet.</summary>
    public bool IsLoggedOut { get; set; }

    /// <summary>The screen that he only looks at.</summary>
    public string? Idles { get; set; }

    /// <summary>He looks for a match whenever he can.</summary>
    public bool Searches { get; set; }

    /// <summary>He leaves his party and every page.</summary>
    public bool GoesToMenu { get; set; }

    public string UserID { get; private set; } = "";

    /// <summary>The match that he went to last.</summary>
    public string LastMatch { get; private set; } = "";

    /// <param name="secrets">The data folder; a new one if there is none.</param>
    public void SitDown(ISecretStore? secrets = null)
    {
        Cable = new Cable(game.Air!, game.Backend.Url);
        Client = new ShownClient(game.Backend, name, secrets, new BackendOptions(Cable.BackendUrl));
        Client.Do(() => Client.Peer.Network.Transport = Cable);
        game.Add(Client);
        isAway = false;
    }

    /// <summary>The machine dies without a word to anybody.</summary>
    public ISecretStore Die()
    {
        isAway = true;
        Cable.Pull();
        var secrets = Client.Peer.Secrets;
        game.Close(Client);
        Cable.Dispose();
        return secrets;
    }

    public void Frame()
    {
        if (isAway) return;
        if (Client.Peer.Run(static () => TideholdBackEndManager.myUserProfile) is { userID: { } id }) UserID = id;
        if (Client.Facade.IsInMatch) LastMatch = Client.Facade.currentMatchID;
        if (++frame % FramesBetweenDeeds == 0) Act();
    }

    public bool Sees(string layout) => Client.IsOpen(layout) && !Client.IsOpen("front/wait");

    public override string ToString() =>
        $"{name} [{string.Join(' ', Client.Screens.Open.Where(static screen => screen.IsActive).Select(static screen => screen.Name))}] party '{Client.Facade.CurrentPoolingID}' match '{Client.Facade.currentMatchID}' read: {string.Join(" / ", Messages)}";

    public void Dispose() => Cable.Dispose();

    void Act()
    {
        if (Client.IsOpen("front/message"))
        {
            Messages.Add(Client.Text("errorText"));
            Client.Strike(Key.Enter);
        }
        else if (Client.IsOpen("front/wait") || Idles != null && Client.IsOpen(Idles))
        {
        }
        else if (Client.IsOpen("front/start")) LogIn();
        else if (Client.IsOpen("front/match-found")) { if (Client.IsSeen("accept")) Client.Strike(Key.Enter); }
        else if (Client.IsOpen("front/hero-selection")) TakeHero();
        else if (results.Any(Client.IsOpen)) Client.Strike(Key.Enter);
        else if (GoesToMenu && !Client.IsOpen("front/menu")) Client.Strike(Key.Escape);
        else if (Searches && Client.IsOpen("front/lobby") && Client.IsSeen("findMatchBtn")) Client.Strike(Key.Enter);
    }

    void LogIn()
    {
        IsLoggedOut = false;
        if (!Client.IsSeen("guestButton") && !Client.IsSeen("loginPanel")) return;
        if (Password != null)
        {
            if (!Client.IsSeen("loginPanel")) Client.Click("arrow");
            Client.Widget<Engine.Widgets.TextInput>("email").Value = "";
            Client.Widget<Engine.Widgets.TextInput>("password").Value = "";
            Client.Type("email", name);
            Client.Type("password", Password);
        }
        Client.Strike(Key.Enter);
    }

    void TakeHero()
    {
        if (Client.IsSeen("waiting")) return;
        Client.Click(hero);
        Client.Strike(Key.Enter);
    }
}
