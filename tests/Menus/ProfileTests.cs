/*
 * Drives the profile, match history, profile editor and ranking screens as a player would, and
 * compares what they show with what the backend holds. A test enters the menu as a MenuPlayer,
 * prepares other players through the API or the database, then clicks, types and reads widgets.
 * Failures and late replies are staged through me.Line, which refuses or holds the requests that
 * its properties name. The last test needs no screen and checks PlayedMatch by itself.
 */
using Dapper;
using Tidehold.Engine.Widgets;
using Tidehold.Game.Ui.Front;

namespace Tidehold.Menus.Tests;

public sealed class ProfileTests : IAsyncLifetime
{
    /// <summary>
    /// The test framework makes a new instance for each test, so each has its own server and
    /// backend, and no players or ratings left by another test can show up in the ranking.
    /// </summary>
    readonly TestGameServer server = new();
    TestBackend backend = null!;

    public async ValueTask InitializeAsync() => backend = await TestBackend.Start(server.As("harbour"));

    public async ValueTask DisposeAsync()
    {
        // The backend was started with this server's settings, so it stops first.
        await backend.DisposeAsync();
        server.Dispose();
    }

    [Fact]
    public async Task A_match_is_found_in_the_history_and_its_details_lead_to_the_other_player()
    {
        using var me = await MenuPlayer.Enter(backend);
        var other = await backend.Guest();
        await other.Put("/api/v1/me/profile", new ProfileChange(name: "Tarn", customText: "<color=#FF0000>hi</color>"));
        var (tazia, club) = (me.Facade.heroSkuToHeroID["hero.tazia"], me.Facade.itemSkuToItemID["item.club"]);
        var end = DateTime.UtcNow;
        // The length of 3665 seconds is 1 hour, 1 minute and 5 seconds, which the history must
        // show as 1:01:05. Kills and deaths are deliberately unequal, 2 and 9 against 3 and 10, so
        // that the details can tell a sum of kills from a sum of the other side's deaths.
        await backend.GameServer.Post("/api/v1/matchplay/matchend", new MatchEndReport("long", "BlueTeam", [], end.AddSeconds(-3665), end,
        [
            new MatchPlayUserStat { userID = other.ID, heroID = tazia, killCount = 2, deathCount = 10, spell = 99 },
            new MatchPlayUserStat { userID = me.Api.ID, heroID = tazia, win = true, winMVP = true, killCount = 9, deathCount = 3, assistCount = 12, spell = 2, items = ["unknown", club] },
        ]));

        me.Click("playerInformationManager");
        await me.Sees("Tazia");
        Assert.Equal(["Tazia", "100%"], me.Lines("topThreeHero"));
        me.ClickOn("Match history");
        await me.Sees("VICTORY");
        Assert.Equal(["9", "/", "3", "/", "12"], me.Lines("score"));
        Assert.Equal("1:01:05", me.Text("gameTime"));
        // An item ID that the client doesn't know keeps its slot and leaves it empty: the club
        // stays second of six instead of moving up.
        Assert.Equal([null, "item-club", null, null, null, null], me.Widget<Image>("items").Parent!.Children.Select(slot => ((Image)slot).Picture));

        // The second round closes the details and opens them again, which would reveal rows or
        // sums left over from the first.
        for (var opening = 0; opening < 2; opening++)
        {
            if (opening > 0) me.Strike(Key.Escape);
            me.Click("matchHistoryContent");
            await me.Sees("Tarn");
            // Each side has lost one hero more than the other's heroes have killed.
            Assert.Equal(("10", "3"), (me.Text("teamKill"), me.Text("opponentKill")));
            Assert.Equal("spell-flicker", me.Widget<Image>("spellPic").Picture);
        }
        me.ClickOn("Tarn");
        Assert.True(me.IsOpen("front/other-profile") && !me.IsOpen("front/match-details"));
        Assert.Equal(Text.Plain("<color=#FF0000>hi</color>"), me.Text("playerDescription"));

        // The request fails first and succeeds next. The second click needs the button to be there
        // still, so a refusal must not use it up; after success it must be gone.
        me.Line.Refused = "request/create";
        me.ClickOn("Add friend");
        await me.IsRefused();
        me.Line.Refused = null;
        me.ClickOn("Add friend");
        Assert.False(me.IsSeen("addFriendBtn"));
    }

    [Fact]
    public async Task A_late_reply_for_one_player_does_not_reach_the_next_one_and_a_failed_list_says_so()
    {
        using var me = await MenuPlayer.Enter(backend);
        var first = await backend.Guest();
        // The first player's history reply is held back until the own profile has replaced his.
        // Released then, it must not fill the screen that now belongs to somebody else.
        me.Line.Held = $"history?userID={first.ID}";
        me.Do(() => me.Menu.OnOpenOtherPlayerProfile(new TDHUserProfile { userID = first.ID, icon = 99 }));

        me.Line.Refused = "history";
        me.Do(() => me.Menu.OnOpenOtherPlayerProfile(me.Profile));
        me.Line.Release.SetResult();
        await me.Sees("No hero played yet.");
        await me.Sees("Online");

        Assert.False(me.IsSeen("addFriendBtn"));
        me.ClickOn("Match history");
        Assert.Equal([$"This could not be loaded. {FaultyLine.Reason}"], me.Lines("matchHistory"));
    }

    [Fact]
    public async Task Icon_greeting_and_name_change_only_when_the_backend_takes_them()
    {
        using var me = await MenuPlayer.Enter(backend);
        await (await backend.Guest()).Put("/api/v1/me/profile", new ProfileChange(name: "Taken"));
        me.Click("playerInformationManager");
        me.ClickOn("Edit");
        var (icons, editor) = (me.Widget<Widget>("icons").Parent!.Children, me.Menu.Scene.Find<BtControllerProfileEdit>()!);

        // Icon 4 can't be chosen here, so the index stays at 0, while icon 8 below is accepted and
        // stored under its place in the list.
        me.Click(icons[4]);
        Assert.Equal(0, editor.profileTempIndex);

        me.Line.Refused = "PUT /api/v1/me/profile";
        me.Click(icons[8]);
        me.Strike(Key.Enter);
        await me.IsRefused();
        me.Type("inputCustomText", "Low tide");
        me.Strike(Key.Enter);
        await me.IsRefused();
        // After both refusals the editor must be back at what the backend still holds: icon 0 and
        // an empty greeting, not the values just tried.
        Assert.Equal((0, 0, ""), (editor.profileTempIndex, me.Profile.icon, me.Widget<TextInput>("inputCustomText").Value));

        me.Line.Refused = null;
        me.Type("inputCustomText", "Low tide");
        me.Click("nameButton");
        await Rename(me, "Taken");
        Assert.Contains("Somebody else has this name.", me.Text("notificationOverlay"));
        // Spaces, the exclamation mark and the accented letter are dropped, while letters, digits,
        // underscore and plus stay, which leaves Abc_9+.
        await Rename(me, " Ab c_9+!é ");
        me.Click(icons[8]);
        me.Strike(Key.Enter);
        await me.Until(() => me.IsOpen("front/profile"));

        // Read from the backend as well as from the screen, since the screen alone could show a
        // change that was not stored.
        var stored = (await me.Api.Get("/api/v1/me/profile"))["profile"]!;
        Assert.Equal(("Abc_9+", "Low tide", 8), ((string)stored["name"]!, (string)stored["customText"]!, (int)stored["icon"]!));
        Assert.Equal(("Abc_9+", "Low tide"), (me.Text("playerName"), me.Text("playerDescription")));
    }

    [Fact]
    public async Task The_ranking_numbers_friends_anew_and_keeps_the_own_row_at_its_foot()
    {
        using var me = await MenuPlayer.Enter(backend);
        var others = await backend.Guests(4);
        await me.Befriend(others[3]);
        int[] mmrs = [109, 108, 40, 5];
        foreach (var (place, other) in others.Index())
            await backend.Get<Services.Database>().Write(db => db.Execute(
                "UPDATE players SET mmr = @mmr, name = @name WHERE userID = @ID", new { mmr = mmrs[place], name = $"P{place}", other.ID }));

        me.Click("rankingCard");
        // Opening the ranking a second time must not list the rows twice.
        me.Strike(Key.Escape);
        me.Click("rankingCard");
        await me.Sees("P3");
        // A row reads place, name, rank and rating. The first three places have no number in text,
        // so P3 is the first to show one, and 109 against 108 tests the border of the top rank.
        Assert.Equal(["", "P0", "Beyonder", "109", "", "P1", "Zenither IV", "108", "", "P2", "Gold IV", "40", "4", "P3", "Bronze II", "5"], me.Lines("list"));
        Assert.Equal("N/A", me.Lines("myRank")[0]);

        me.ClickOn("Friends");
        // Among friends P3 is first, so his 4 gives way to the empty text of a leading place.
        Assert.Equal(["", "P3", "Bronze II", "5"], me.Lines("list"));
        me.ClickOn("Skins");
        Assert.True(me.Reads("Not open yet") && !me.Reads("P3"));
    }

    [Fact]
    public void A_match_without_its_owner_or_with_a_negative_length_shows_nothing_for_them()
    {
        // The match ends an hour before it starts and has no entry for "me", which must give an
        // empty duration and a null owner instead of an exception.
        var match = new PlayedMatch(new MatchPlayHistoryEntry { matchPlay = new MatchPlay { StartedAt = DateTime.UnixEpoch.AddHours(1), EndedAt = DateTime.UnixEpoch } }, "me");
        Assert.Equal((null, ""), (match.Owner, match.Duration));
    }

    /// <summary>
    /// Expects the name input to be open already. The first Enter brings up the question and the
    /// second confirms it; the question also closes when the backend refuses the name, and the
    /// input stays ready for another try.
    /// </summary>
    static async Task Rename(MenuPlayer me, string name)
    {
        me.Type(name);
        me.Strike(Key.Enter);
        Assert.True(me.Reads("Your new name will be"));
        me.Strike(Key.Enter);
        await me.Until(() => !me.Reads("Your new name will be"));
    }
}
