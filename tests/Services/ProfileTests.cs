/*
 * Covers what players keep on the backend: their profile, their presence and their item builds.
 * Each test writes as one player and reads back as another or from the service itself, so it sees
 * what was stored and who may see it. Refused changes surface as RefusedException.
 */
namespace Tidehold.Services.Tests;

public sealed class ProfileTests
{
    [Fact]
    public async Task Players_change_their_profile_and_find_each_other_by_name()
    {
        await using var backend = await TestBackend.Start();
        var (me, other) = (await backend.Guest(), await backend.Guest());

        await me.Put("/api/v1/me/profile", new ProfileChange(icon: 8, name: "Marlin"));
        // A change carries just the fields that are given. The icon and the name from the first
        // one have to survive the second.
        await me.Put("/api/v1/me/profile", new ProfileChange(customText: "Ahoy, \"mates\" 🌊"));

        // The name is found although its case differs, and the unknown one is left out of the
        // answer instead of failing the request.
        var names = Uri.EscapeDataString("""["marlin", "Nobody"]""");
        var found = Assert.Single((await other.Get($"/api/v1/user/profile/batchget/bynames?names={names}"))["profiles"]!.AsArray())!;
        Assert.Equal((me.ID, 8, "Ahoy, \"mates\" 🌊", "1"),
            ((string)found["userID"]!, (int)found["icon"]!, (string)found["customText"]!, (string)found["level"]!));
        // Names are compared without regard to case here too, so two players can't differ by
        // capitals alone.
        var taken = await Assert.ThrowsAsync<RefusedException>(() => other.Put("/api/v1/me/profile", new ProfileChange(name: "MARLIN")));
        Assert.Equal("Somebody else has this name.", taken.Message);
    }

    [Fact]
    public async Task A_player_who_vanishes_is_offline_after_a_minute_but_not_while_the_chat_is_open()
    {
        await using var backend = await TestBackend.Start();
        var players = await backend.Guests(2);
        foreach (var player in players) await player.Put("/api/v1/me/presence", new PresenceChange(TDHUserPresenceType.Playing, "In match"));
        // Only the first player has a chat open; apart from that both do the same.
        using var chat = await backend.Listen(players[0]);

        backend.Time.Advance(TimeSpan.FromSeconds(50));
        Assert.Equal([301, 301], players.Select(Presence));
        // That makes 120 seconds of silence in all. The open chat speaks for the first player,
        // while the second drops from 301 to 201.
        backend.Time.Advance(TimeSpan.FromSeconds(70));
        Assert.Equal([301, 201], players.Select(Presence));

        // The function shares its name with the service, but a type argument is looked up among
        // types, so the two don't clash.
        int Presence(TestPlayer player) => (int)backend.Get<Presence>().Of(player.ID)!.presence;
    }

    [Fact]
    public async Task Three_builds_a_hero_are_kept_and_nothing_that_the_game_does_not_know()
    {
        await using var backend = await TestBackend.Start();
        var (me, other) = (await backend.Guest(), await backend.Guest());
        var hero = (string)(await me.Get("/api/v1/hero/"))["heroes"]![0]!["id"]!;
        var items = (await me.Get("/api/v1/item/"))["items"]!.AsArray().Select(item => (string)item!["id"]!).ToList();
        // The count would fall short if two items shared an ID or one were missing from the list.
        Assert.Equal(backend.Get<Catalogue>().Items.Count, items.Distinct().Count());

        TDHItemSet[] sets = [new() { order = 0, itemID = items[3] }, new() { order = 1 }];
        await me.Put("/api/v1/me/itembuild", new ItemBuildChange(hero, 2, "Storm", sets));

        var build = Assert.Single((await me.Get($"/api/v1/me/itembuild?heroID={hero}"))["itemBuilds"]!.AsArray())!;
        // The text is compared as a whole, so the names and order of the fields count, and an
        // empty place must stay in the list as null.
        Assert.Equal($$"""{"slot":2,"name":"Storm","itemSets":[{"order":0,"itemID":"{{items[3]}}"},{"order":1,"itemID":null}]}""", build.ToJsonString());
        // Builds belong to one player, so the same hero shows none for another.
        Assert.Empty((await other.Get($"/api/v1/me/itembuild?heroID={hero}"))["itemBuilds"]!.AsArray());

        // Slots run from 1 to 3, so 0 and 4 miss on either side. The others have an unknown hero
        // or item, a missing name or list, a place of 6, or a name of 41 letters.
        foreach (var wrong in new ItemBuildChange[]
        {
            new("nobody", 1, "", []), new(hero, 0, "", []), new(hero, 4, "", []), new(hero, 1, null, []), new(hero, 1, "", null),
            new(hero, 1, "", [new() { itemID = "anchor" }]), new(hero, 1, "", [new() { order = 6 }]), new(hero, 1, new string('x', 41), []),
        })
            await Assert.ThrowsAsync<RefusedException>(() => me.Put("/api/v1/me/itembuild", wrong));
    }
}
