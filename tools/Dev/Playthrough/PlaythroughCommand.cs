/*
 * Drives the game from its intro into a match, crashes the window and checks that a new one finds
 * the same hero. Run owns the virtual screen and the running game, and Player acts on both. Each
 * step waits through Player.Sees for a view that meets its condition before the next key or click,
 * so the order of the steps is the test itself. A step that times out throws, which Run turns into
 * a picture, the last log lines and exit code 1.
 */
using System.Diagnostics;
using static Tidehold.Client.Play.ViewTrace;

namespace Tidehold.Dev.Playthrough;

/// <summary><c>playthrough</c>: starts the real programs as <c>./play</c> does and plays into a match with real key and mouse events.</summary>
static class PlaythroughCommand
{
    const string Intro = "front/intro", Wait = "front/wait", Hud = "match/hud", Loading = "front/match-loading";

    public static int Run(CommandLine arguments)
    {
        var pictures = arguments.Option("out") ?? "artifacts/playthrough";
        arguments.RefuseRest();
        // Exit code 0, so that a script that calls this elsewhere doesn't fail.
        if (!OperatingSystem.IsLinux())
        {
            Console.WriteLine("The playthrough needs a virtual screen, and so Linux. It was not run.");
            return 0;
        }
        var time = Stopwatch.StartNew();
        using var screen = new VirtualScreen();
        // Declared after the screen and so disposed before it: the window closes while its display
        // still runs.
        using var game = new RunningGame(screen);
        var player = new Player(game, screen, pictures);
        try
        {
            EnterMatch(player, game);
            // Play runs first, as an argument, and the hero it returns is what ComeBack compares
            // with.
            ComeBack(player, game, Play(player));
        }
        catch (TimeoutException e)
        {
            // Taken here because the window is still open; it closes only when Run returns.
            player.Photograph("failure");
            Console.Error.WriteLine($"{e.Message}\n{game.LastLines()}");
            return 1;
        }
        // Read before the game is disposed, which deletes the folder with the logs. Even a
        // playthrough that got to its end fails if one error was logged.
        var errors = game.Errors();
        foreach (var line in errors) Console.Error.WriteLine(line);
        Console.WriteLine($"Played through in {time.Elapsed.TotalSeconds:0} s with {errors.Count} errors in the logs. Pictures: {pictures}");
        return errors.Count == 0 ? 0 : 1;
    }

    static void EnterMatch(Player player, RunningGame game)
    {
        game.OpenWindow();
        player.Sees("intro", static view => view.Screens.Contains(Intro));
        player.Strike("Escape");
        foreach (var layout in (string[])["start", "menu", "mode", "lobby", "match-found"]) PressGoldButton(player, layout);
        player.Click(player.Sees("hero-selection", static view => Find(view, "Axolt")));
        player.Click(player.Sees("hero-chosen", static view => Find(view, "Confirm")));
        player.Sees("loading", static view => view.Screens.Contains(Loading));
    }

    /// <summary>The hero as he is at the end.</summary>
    static Hero Play(Player player)
    {
        var start = player.Sees("match", static view => IsPlaying(view) && view.Buttons.Any(static button => button.Key == "Space") ? view.Hero : null);
        // Up and to the right is the way out of the base, for either side.
        player.Hold("w+d", () => player.Sees("walk", view => view.Hero is { } hero && Distance(hero, start) >= 5));
        // Shift stays down until the view reports the learned skill, so that the game sees it
        // together with the Q.
        player.Hold("Shift_L", () =>
        {
            player.Strike("q");
            player.Sees("learn", static view => view.Hero is { SkillLevel: 1 });
        });
        player.Sees("skill-ready", static view => view.Buttons.Any(static button => button.Key == "Q"));
        player.Strike("q");
        player.Sees("cast", static view => view.Hero is { IsSkillCoolingDown: true });
        player.Strike("1");
        player.Sees("buy", static view => view.Hero is { Items.Length: 1 });
        player.Strike("Tab");
        return player.Sees("scoreboard", static view => view.Screens.Contains("match/scoreboard") ? view.Hero : null);
    }

    /// <summary>
    /// Only the window is killed. The new one gets the same data folder and ports, and a single
    /// button leads back, where EnterMatch needed five and a choice of hero.
    /// </summary>
    static void ComeBack(Player player, RunningGame game, Hero left)
    {
        game.KillWindow();
        game.OpenWindow();
        player.Sees("second-intro", static view => view.Screens.Contains(Intro));
        player.Strike("Escape");
        PressGoldButton(player, "start");
        // Level, name and items must be the same, but the hero may stand up to 3 away from where
        // he was left.
        player.Sees("back-in-the-match", view => IsPlaying(view) && view.Hero is { SkillLevel: 1 } hero
            && hero.Name == left.Name && hero.Items.SequenceEqual(left.Items) && Distance(hero, left) <= 3);
    }

    /// <summary>Each screen's way forward is the button that Enter presses too.</summary>
    static void PressGoldButton(Player player, string layout) => player.Click(player.Sees(layout, view =>
        IsUncovered(view, $"front/{layout}") ? view.Buttons.LastOrDefault(static button => button.Key == "Enter") : null));

    /// <summary>The start screen is already open behind the intro, which takes Enter too.</summary>
    static bool IsUncovered(View view, string layout) => view.Screens.Contains(layout) && !view.Screens.Contains(Intro) && !view.Screens.Contains(Wait);

    /// <summary>
    /// The loading screen can be listed together with the HUD, so the HUD alone doesn't prove that
    /// play has begun.
    /// </summary>
    static bool IsPlaying(View view) => view.Screens.Contains(Hud) && !view.Screens.Contains(Loading) && view.Hero is { IsFree: true };

    /// <summary>
    /// Null while there is no such button, which keeps Sees waiting.
    /// </summary>
    static Control? Find(View view, string caption) =>
        view.Buttons.FirstOrDefault(button => button.Caption.Equals(caption, StringComparison.OrdinalIgnoreCase));

    /// <summary>
    /// Ignores height: 3 along X and 4 along Z are 5 apart.
    /// </summary>
    static float Distance(Hero a, Hero b) => float.Hypot(a.X - b.X, a.Z - b.Z);
}
