/*
 * Opens the game client without its menus and keeps leading the player into matches until the
 * window closes. Handlers on the manager's road hide the loading notice and, when a match ends, a
 * watch is refused or the server is lost, show a message whose OK runs Enter again. Two flags
 * shared by Enter and the handlers keep one ending from being reported twice. With no server
 * address given, a player's Enter first starts a server on this machine and may fill the other
 * seats.
 */
using Tidehold.Client.Play;
using Tidehold.Client.Window;
using Tidehold.Engine.Content;
using Tidehold.Game;
using Tidehold.Game.Ui;
using Tidehold.Game.Ui.Front;

namespace Tidehold.Dev;

/// <summary><c>match</c>: skips the menus and enters a match on a game server of this machine, which goes on when the window closes and is found again.</summary>
static class MatchCommand
{
    const int Seats = 10;
    const float SecondsToReturn = 1.5f;

    public static int Run(CommandLine arguments)
    {
        var hero = arguments.Option("hero");
        var spell = ReadSpell(arguments);
        var address = arguments.Option("server");
        var isWatching = arguments.Flag("watch");
        // An observer must not be known as the player of this machine, who may have a seat.
        var folder = arguments.Option("data") ?? (isWatching ? Path.Combine(UserFolder.Data, "observer") : UserFolder.Data);
        var (width, height) = arguments.Size(1280, 720);
        var quality = arguments.Quality();
        arguments.RefuseRest();

        var content = ContentFolder.Find();
        var data = new GameData(content);
        var heroes = data.Catalogue.Heroes.Select(entry => entry.TargetName);
        using var game = new GameClient(data, new ClientData(content), content, new WindowOptions(width, height, Quality: quality), folder);
        var manager = game.Manager;
        // A wanted hero is put in front of the full list and, unlike the spell, isn't checked
        // here.
        if (isWatching) WatchEntry.Follow(manager);
        else _ = new QuickEntry(manager, hero == null ? heroes : heroes.Prepend(hero), spell: spell);
        manager.ChangeIpaddress(address ?? TicketlessMatch.Address);
        // Set when this side ends the connection, so that a disconnection that follows isn't taken
        // for a lost server.
        var isOver = false;
        var isServerLost = false;
        manager.road.OnReturned.Add(() =>
        {
            // An observer is also led out when his server goes, and has been told so.
            if (isServerLost) return;
            // Must be set before StopClient, or the handler below could report the disconnection
            // as a loss and replace the message.
            isOver = true;
            manager.StopClient();
            ErrorNotification.Instance?.DisplayErrorWindow($"The match is over. OK {(isWatching ? "watches" : "plays")} another.", Enter);
        });
        manager.road.OnDisconnected.Add(why =>
        {
            LoadingWaitingCanvas.HideLoading();
            isServerLost = !isOver;
            if (isServerLost) ErrorNotification.Instance?.DisplayErrorWindow($"The game server is gone: {why}. OK looks for it again.", Enter);
        });
        manager.road.OnHeroSelection.Add(LoadingWaitingCanvas.HideLoading);
        manager.road.OnLoading.Add(static _ => LoadingWaitingCanvas.HideLoading());
        manager.road.OnWatchRefused.Add(why =>
        {
            isOver = true;
            manager.StopClient();
            ErrorNotification.Instance?.DisplayErrorWindow($"{why} OK asks again.", Enter);
        });
        game.Peer.Run(Enter);
        while (!game.Window.WantsToClose) game.Frame(Raylib_cs.Raylib.GetFrameTime());
        return 0;

        void Enter()
        {
            // Each try starts afresh: a leftover isOver would silence the loss of the next server,
            // and a leftover isServerLost the end of the next match.
            isOver = isServerLost = false;
            LoadingWaitingCanvas.ShowLoading("Connecting to Game Server...");
            if (address == null && !isWatching) manager.Run(EnterOwnServer(game, folder));
            else manager.Play();
        }
    }

    /// <summary>
    /// Gives null without the option, otherwise the spelling from the known names, whatever case
    /// was typed; an unknown name throws before any content is loaded.
    /// </summary>
    static string? ReadSpell(CommandLine arguments) => arguments.Option("spell") is not { } name ? null
        : BattleSpells.Names.FirstOrDefault(known => known.Equals(name, StringComparison.OrdinalIgnoreCase))
        ?? throw new ArgumentException($"No spell is called '{name}'. Spells: {string.Join(", ", BattleSpells.Names)}.");

    static IEnumerator<Wait> EnterOwnServer(GameClient game, string folder)
    {
        var manager = game.Manager;
        var start = TicketlessMatch.StartServer(folder);
        yield return Wait.For(start);
        // The wait also ends when the start has failed, so the failure is read from the task and
        // sent down the same path as a lost connection, which offers another try.
        if (start.Exception is { } failure)
        {
            manager.road.OnDisconnected.Invoke(failure.GetBaseException().Message);
            yield break;
        }
        manager.Play();
        yield return Wait.Until(() => manager.localPlayer != null);
        // Whoever left a match is led back to it at once; others wait, and get company.
        yield return Wait.Seconds(SecondsToReturn);
        // One seat is the player's own, so 9 of the 10 are filled, and only if he is neither in a
        // room nor loading a match by now.
        if (!manager.isLoadingGameScene && manager.currentGameroom == null) TicketlessMatch.Fill(Seats - 1, folder);
    }
}
