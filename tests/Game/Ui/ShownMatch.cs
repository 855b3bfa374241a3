using Tidehold.Engine.Widgets;
using Tidehold.Game.Backend.Assets;
using Tidehold.Game.Tests.Simulation;
using Tidehold.Game.Ui.Match;

namespace Tidehold.Game.Tests.Ui;

/// <summary>A player's screen during a match, without a window, and his hands. Tazia is his hero.</summary>
public sealed class ShownMatch : IDisposable
{
    readonly Arena arena = new(isClient: true);

    public ShownMatch(GameScreens game)
    {
        Screens = new Screens(arena.Peer, game.Store);
        new GameAssets(game.Catalogue).Install(arena.Peer);
        Hud = arena.Peer.Run(() => arena.Peer.Scenes.Active.Create(MatchInterface.Template(game.Map)).Get<BtnControllerInGame>()!);
        Hero = arena.Hero(Fraction.Blue);
        arena.Run(() =>
        {
            Hud.hero = Hero;
            Hud.OnSetSkillUI("Tazia");
        });
    }

    public BtnControllerInGame Hud { get; }
    public HeroBase Hero { get; }
    public Screens Screens { get; }
    public Input Input => Screens.Input;
    public Peer Peer => arena.Peer;

    /// <summary>The interface's steps of 0.05 s.</summary>
    public void Ticks(int count = 1)
    {
        // A hair longer than a step, so that rounding never loses one.
        for (var i = 0; i < count; i++) Peer.Frame(0.0500001);
    }

    public void Run(Action action) => arena.Run(action);

    public T Widget<T>(string name) where T : Widget =>
        Screens.Open.Select(screen => screen.Find<T>(name)).FirstOrDefault(found => found != null) ?? throw new KeyNotFoundException(name);

    public string Text(string name) => Widget<Text>(name).Value;

    public bool IsSeen(string name) => Widget<Widget>(name) is { IsActive: true, Opacity: > 0 };

    public static Vector2 Middle(Widget widget) => Vector2.Transform(widget.Size / 2, widget.ToScreen);

    public void Press(Widget widget, int pointer = 0)
    {
        Input.PointerDown(pointer, Middle(widget));
        Ticks();
    }

    public void MoveTo(Vector2 place, int pointer = 0)
    {
        Input.PointerMove(pointer, place);
        Ticks();
    }

    public void LetGo(int pointer = 0)
    {
        Input.PointerUp(pointer, Input.Pointers.First(known => known.Id == pointer).Position);
        Ticks();
    }

    public void Hold(Key key)
    {
        Input.KeyDown(key);
        Ticks();
    }

    public void LetGo(Key key)
    {
        Input.KeyUp(key);
        Ticks();
    }

    public void Strike(Key key)
    {
        Hold(key);
        LetGo(key);
    }

    /// <summary>The lines that stand in a zone now.</summary>
    public string[] Lines(string zone) => [.. Texts(Widget<Widget>(zone)).Select(text => text.Value)];

    static IEnumerable<Text> Texts(Widget below)
    {
        foreach (var child in below.Children)
        {
            if (!child.IsShown) continue;
            if (child is Text text) yield return text;
            foreach (var deeper in Texts(child)) yield return deeper;
        }
    }

    public void Dispose() => arena.Dispose();
}
