using Tidehold.Engine.Widgets;
using Tidehold.Game.Backend.Assets;
using Tidehold.Game.Net;
using Tidehold.Game.Tests.Simulation;
using Tidehold.Game.Ui.Match;

namespace Tidehold.Game.Tests.Ui;

/// <summary>A player's screen during a match, without a window, and his hands. Tazia is his hero.</summary>
public sealed class ShownMatch : Hands, IDisposable
{
    readonly Arena arena = new(isClient: true);

    public ShownMatch(GameScreens game)
    {
        Screens = new Screens(arena.Peer, game.Store);
        new GameAssets(game.Catalogue).Install(arena.Peer);
        arena.Run(() => TideholdNetworkManager.instance.ranks = game.Catalogue.Ranks);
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
    public override Screens Screens { get; }
    public Peer Peer => arena.Peer;

    /// <summary>The interface's steps of 0.05 s.</summary>
    public void Ticks(int count = 1)
    {
        // A hair longer than a step, so that rounding never loses one.
        for (var i = 0; i < count; i++) Peer.Frame(0.0500001);
    }

    public void Run(Action action) => arena.Run(action);

    public void Dispose() => arena.Dispose();

    protected override void Step() => Ticks();
}
