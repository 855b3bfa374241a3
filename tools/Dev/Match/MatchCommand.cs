using Tidehold.Client.Play;
using Tidehold.Client.Window;
using Tidehold.Engine.Content;
using Tidehold.Game;
using Tidehold.Game.Ui;
using Tidehold.Game.Ui.Front;

namespace Tidehold.Dev.Match;

/// <summary><c>match</c>: skips the menus and enters a match on a game server of this machine, which goes on when the window closes and is found again.</summary>
static class MatchCommand
{
    public static int Run(CommandLine arguments)
    {
        var hero = arguments.Option("hero");
        var spell = ReadSpell(arguments);
        var address = arguments.Option("server");
        var isWatching = arguments.Flag("watch");
        // An observer must not be known as the player of this machine, who may have a seat.
        var folder = arguments.Option("data") ?? (isWatching ? Path.Combine(UserFolder.Data, "observer") : UserFolder.Data);
        var size = arguments.Size();
        var quality = arguments.Quality();
        arguments.RefuseRest();

        var content = ContentFolder.Find();
        var data = new GameData(content);
        var heroes = data.Catalogue.Heroes.Select(entry => entry.TargetName);
        using var game = new GameClient(data, new ClientData(content), content, new WindowOptions(size, Quality: quality), folder);
        var manager = game.Manager;
        if (isWatching) WatchEntry.Follow(manager);
        else _ = new QuickEntry(manager, hero == null ? heroes : heroes.Prepend(hero), spell: spell);
        manager.ChangeIpaddress(address ?? TicketlessMatch.Address);
        var loop = new MatchLoop(manager, isWatching, ownServerFolder: address == null && !isWatching ? folder : null);
        game.Peer.Run(loop.Enter);
        while (!game.Window.WantsToClose) game.Frame(game.Window.Delta);
        return 0;
    }

    static string? ReadSpell(CommandLine arguments) => arguments.Option("spell") is not { } name ? null
        : BattleSpells.Names.FirstOrDefault(known => known.Equals(name, StringComparison.OrdinalIgnoreCase))
        ?? throw new ArgumentException($"No spell is called '{name}'. Spells: {string.Join(", ", BattleSpells.Names)}.");
}
