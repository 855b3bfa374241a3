using Tidehold.Game.Net;
using Tidehold.Game.Ui.Front;

namespace Tidehold.Menus.Tests;

public sealed class WholeMatchTests
{
    /// <summary>
    /// Counted on the game's clock: 45 turns of 60 seconds, so 2700 seconds at most.
    /// </summary>
    const int LongestMatchMinutes = 45;

    [Fact]
    public async Task A_match_is_fought_until_a_Nexus_falls_and_is_in_the_history_before_the_next_one_begins()
    {
        await using var game = await WholeGame.Start();
        var player = await game.Open();
        await game.OpenLobby(player, TeamMode.Solo);
        await EnterMatch(game, player);
        var match = game.Room.gameplayManager!;

        // The player stays at his fountain, so the stand-in has to break a whole lane.
        for (var minute = 0; minute < LongestMatchMinutes && match.gameState != GameplayManager.GameState.End; minute++) await game.Pass(60);
        // True if exactly one Nexus has fallen. If the time ran out with both standing, this
        // fails.
        Assert.True(match.blueNexus!.IsDead != match.redNexus!.IsDead);
        await game.Until(() => player.IsOpen("match/result"));
        player.Strike(Key.Enter);
        player.Strike(Key.Enter);
        player.ClickOn("Main menu");
        await game.Until(() => player.IsOpen("front/menu") && !player.IsOpen("front/wait") && player.Facade.CurrentPoolingID == "");

        player.Click("playerInformationManager");
        await game.Shows("front/profile", player);
        player.ClickOn("Match history");
        await game.Until(() => player.Reads("DEFEAT"));
        player.Strike(Key.Escape);

        await game.Shows("front/menu", player);
        await game.OpenLobby(player, TeamMode.Solo);
        await EnterMatch(game, player);
        // Room expects a single room on the server, so this also shows that the first one has been
        // cleared away.
        Assert.NotSame(match, game.Room.gameplayManager);
    }

    static async Task EnterMatch(WholeGame game, ShownClient player)
    {
        // The selection is listed twice because, with no hero clicked, it takes one Enter to
        // choose and another to confirm.
        foreach (var screen in (string[])["front/lobby", "front/match-found", "front/hero-selection", "front/hero-selection"])
        {
            await game.Shows(screen, player);
            player.Strike(Key.Enter);
        }
        await game.Shows("front/match-loading", player);
        await game.Until(() => !player.IsOpen("front/match-loading"));
    }
}
