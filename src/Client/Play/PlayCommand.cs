/*
 * Turns the command line into a running game window and stays in its frame loop until the window
 * or the application wants to end. Run reads all options first, then locks a player folder, picks
 * the backend, builds the client and loads the intro. Without --backend, OwnBackend starts the
 * local programs on a background task, and its StartPrograms callback joins or repeats that task.
 * After the loop the closing token is cancelled, and SayGoodbye drives further frames for a
 * limited time so that the quit can reach the backend.
 */
using System.Diagnostics;
using System.Runtime;
using System.Runtime.InteropServices;
using Tidehold.API;
using Tidehold.Client.Window;
using Tidehold.Engine;
using Tidehold.Engine.Content;
using Tidehold.Game;
using Tidehold.Game.Backend;
using Tidehold.Game.Net;
using Tidehold.Game.Ui;
using Tidehold.Game.Ui.Front;

namespace Tidehold.Client.Play;

/// <summary>The game from its intro on: with this machine's own backend, which <c>--host</c> opens to others, or with the one that <c>--backend</c> names.</summary>
static class PlayCommand
{
    static readonly string help = $"""
        {Installation.StartCommand} starts the game. A second one is a second player.
          --host ADDRESS         opens your game to others, who reach this machine by that address
          --backend URL          joins somebody else's game
          --ports TCP,UDP        for your own backend and game server
          --size WIDTHxHEIGHT    of the window, if not what suits the screen
          --quality QUALITY      plain, good or full, whatever the settings say
          --data FOLDER          where accounts, settings and logs are kept
        """;

    /// <summary>How long a closing window waits for the backend to hear that the player is gone.</summary>
    static readonly TimeSpan goodbyeTimeout = TimeSpan.FromSeconds(1.5);

    /// <summary>The wait overlay covers the menu for no longer when the network swallows a request.</summary>
    static readonly TimeSpan backendTimeout = TimeSpan.FromSeconds(10);

    public static int Run(CommandLine arguments)
    {
        if (arguments.Flag("help"))
        {
            Console.WriteLine(help);
            return 0;
        }
        // Null stands for an option that wasn't given. Both helpers throw on malformed text, so a
        // bad value ends the start before a folder is locked or a program runs.
        var (backend, host) = (BackendOf(arguments.Option("backend")), HostOf(arguments.Option("host")));
        if (backend != null && host != null) throw new ArgumentException("--host opens this machine's game, --backend joins another's: take one of them.");
        var dataFolder = Path.GetFullPath(arguments.Option("data") ?? UserFolder.Data);
        var ports = PortsOf(arguments.Option("ports"));
        var size = arguments.Size();
        var quality = arguments.Quality();
        arguments.RefuseRest();

        Machine.ThrowIfNoWindowCanOpen();

        // Declared before the other disposables and so released after them: the folder stays
        // locked until the game and the signal handlers are gone. A second window takes the next
        // free number meanwhile.
        using var player = PlayerFolder.LockFirstFree(dataFolder);
        // Most of the start is compiling. With the last start's profile another core does that ahead.
        ProfileOptimization.SetProfileRoot(player.Root);
        ProfileOptimization.StartProfile("startup.profile");
        using var closing = new CancellationTokenSource();
        // IsOnlyOpen goes in as a callback because its answer changes as other windows open and
        // close.
        var options = backend == null
            ? OwnBackend(new LocalPrograms(dataFolder, host, ports, () => player.IsOnlyOpen, RemoteCalls.All.Version), host, closing.Token)
            : new BackendOptions(backend.AbsoluteUri.TrimEnd('/'));
        // The folder is "local" for this machine's own backend and a hash of the URL otherwise.
        // Both the hash and the URL above drop a trailing slash, so either spelling leads to the
        // same folder.
        options = options with { EnableServiceDiscovery = true, DataFolder = player.For(backend) };

        var content = ContentFolder.Find();
        var data = new GameData(content);
        using var game = new GameClient(data, new ClientData(content), content, new WindowOptions(size, Quality: quality), player.Root, options.DataFolder);
        game.Peer.Run(static () => WebService.timeout = backendTimeout);
        var facade = FrontScenes.SetUp(game.Peer, data, options);
        var application = game.Peer.State<Application>();
        application.OpenUrl = Browser.Open;
        using var interrupt = PosixSignalRegistration.Create(PosixSignal.SIGINT, Quit);
        using var terminate = PosixSignalRegistration.Create(PosixSignal.SIGTERM, Quit);
        game.Peer.Run(() => game.Peer.Scenes.Lasting.Create(nameof(ViewTrace), static made => made.Add<ViewTrace>()));
        game.Peer.Scenes.Load(SceneNames.Intro);
        while (!game.Window.WantsToClose && !application.WantsToQuit) game.Frame(game.Window.Delta);

        // A start that hasn't begun is dropped by this, and Watch is told through its token. A
        // start that is already running isn't interrupted, as programs.Start takes no token.
        closing.Cancel();
        SayGoodbye(game.Peer, facade);
        return 0;

        // A second signal ends a window that hangs.
        void Quit(PosixSignalContext signal)
        {
            // Read before Quit is called: at the first signal it is still false, so the process
            // lives on and the loop ends by itself. At the second it is true, and the system's
            // default action ends the process.
            signal.Cancel = !application.WantsToQuit;
            application.Quit();
        }
    }

    /// <summary>The programs start now, while the intro plays.</summary>
    /// <param name="host">What the player asked for.</param>
    static BackendOptions OwnBackend(LocalPrograms programs, string? host, CancellationToken closing)
    {
        // The callback below captures this variable and replaces it after a failure, so callers
        // share the latest attempt.
        var start = Task.Run(Start, closing);
        // Runs however the first start ended, even after a failure. It hangs on that first task
        // alone, so a repeated start adds no second watcher.
        _ = start.ContinueWith(_ => programs.Watch(Console.Error.WriteLine, closing), TaskScheduler.Default);
        return new BackendOptions(programs.Url)
        {
            GameServer = programs.GameServer,
            StartPrograms = () =>
            {
                // After a success only the programs are started again, without the messages. While
                // the first start still runs, its own task is returned, so nothing starts twice.
                if (start.IsCompletedSuccessfully) return Task.Run(programs.Start, closing);
                // What has failed is repeated whole, with all that it tells the player.
                if (start.IsCompleted) start = Task.Run(Start, closing);
                return start;
            },
        };

        async Task Start()
        {
            // What the programs report is read only once they have started. An exception here
            // skips the messages and fails the task, which makes StartPrograms repeat it whole.
            await programs.Start();
            if (programs.EndedMatch is { } why) Console.WriteLine($"The match that you had left to stand-ins has ended, {why}.");
            if (host != null) Console.WriteLine(programs.Host == host
                ? $"Others join with: {Installation.StartCommand} --backend {programs.SharedUrl}"
                : "This game can't be opened to others while somebody plays on it. Start it again with --host when nobody does.");
            if (programs.AreOutdated) Console.WriteLine("The game has changed, but somebody still plays it as it was, or has a match to return to. The change comes with the first start after that.");
        }
    }

    static void SayGoodbye(Peer peer, TideholdBackEndManager facade)
    {
        // The main loop is over by now, so the goodbye advances only through the frames driven
        // here. At 10 ms a round, the timeout of 1.5 seconds allows about 150 of them.
        var pause = TimeSpan.FromMilliseconds(10);
        var goodbye = peer.Run(() => facade.Run(facade.Quit()));
        var time = Stopwatch.StartNew();
        while (!goodbye.HasEnded && time.Elapsed < goodbyeTimeout)
        {
            peer.Frame(pause.TotalSeconds);
            Thread.Sleep(pause);
        }
    }

    static Uri? BackendOf(string? text) =>
        text == null ? null
        : Uri.TryCreate(text, UriKind.Absolute, out var url) && url.Scheme is "http" or "https" ? url
        : throw new ArgumentException($"--backend is written as http://192.168.1.20:{LocalPrograms.DefaultBackendPort}, not '{text}'.");

    /// <summary>
    /// Exactly two parts are taken, each within ushort: "7778" alone and "7778,70000" both throw.
    /// </summary>
    static (int Backend, int Server)? PortsOf(string? text) =>
        text == null ? null
        : text.Split(',') is [var first, var second] && ushort.TryParse(first, out var backend) && ushort.TryParse(second, out var server) ? (backend, server)
        : throw new ArgumentException($"--ports names the backend's and the game server's, as 7778,7779, not '{text}'.");

    static string? HostOf(string? text) => text == null || Uri.CheckHostName(text) is UriHostNameType.IPv4 or UriHostNameType.Dns
        ? text
        : throw new ArgumentException($"--host is this machine's name or address as others reach it, such as 192.168.1.20, not '{text}'.");
}
