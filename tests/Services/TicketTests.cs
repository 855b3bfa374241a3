/*
 * Follows tickets through a backend over its HTTP interface: searching, matching, redeeming a
 * pass, cancelling and clearing away. Each test gets its own backend with two guests, and a
 * listening game server that the backend can reach. Match brings the two guests together; Party,
 * NextPass and Redeem are the steps the tests share. Refusals arrive as RefusedException, which
 * Refused checks by status.
 */
using Dapper;

namespace Tidehold.Services.Tests;

/// <summary>Whose a ticket is, and what its pass is good for.</summary>
public sealed class TicketTests : IAsyncLifetime
{
    const string Search = "/matchmaker/v1/ticket?gameMode=gamemode.rank.1v1", Ongoing = "/matchmaker/v1/match/ongoing";

    readonly TestGameServer server = new();
    TestBackend backend = null!;
    TestPlayer[] players = [];

    /// <summary>
    /// Both names lead to the same listener. The second has room for no players, so matches are
    /// placed on "harbour" and "other" serves as the wrong server.
    /// </summary>
    string[] Settings => [.. server.As("harbour"), .. server.As("other", players: 0)];

    public async ValueTask InitializeAsync()
    {
        backend = await TestBackend.Start(Settings);
        players = await backend.Guests(2);
    }

    public async ValueTask DisposeAsync()
    {
        // The backend goes first, while the game server it asks still listens.
        await backend.DisposeAsync();
        server.Dispose();
    }

    [Fact]
    public async Task A_pass_works_once_on_its_own_server_and_survives_a_restart()
    {
        await Match();
        var pass = await NextPass();
        // The field must take the new backend, as only that one may be disposed. It keeps the
        // folder, so the pass has to come from what was stored.
        backend = await backend.Restart(Settings);

        // Tried first, to show that a refusal at the wrong server doesn't use the pass up.
        await Refused(403, Redeem(pass, "first", at: "other"));
        Assert.Equal(players[0].ID, await Redeem(pass, "first"));
        // The server repeats a request whose reply was lost.
        Assert.Equal(players[0].ID, await Redeem(pass, "first"));
        // The pass is bound to the entry that redeemed it: "first" may repeat, another entry is
        // refused.
        await Refused(403, Redeem(pass, "thief"));
        Assert.Equal(players[0].ID, await Redeem(await NextPass(), "second"));
    }

    [Fact]
    public async Task Nobody_searches_while_his_match_goes_on()
    {
        // Made before the match begins, so that the refusal below concerns the search and not the
        // making of the party.
        var party = await Party(players[0]);
        await Match();

        await Refused(409, players[0].Post(Search));
        await Refused(409, players[0].Post($"{party}/requestmatch"));
    }

    [Fact]
    public async Task A_player_is_never_matched_against_himself()
    {
        var alone = (string)(await players[0].Post(Search))["ticketID"]!;
        // The same player now searches a second time, as a party of one. The later search must
        // cancel the earlier ticket, or the two could fill a 1v1.
        await players[0].Post($"{await Party(players[0])}/requestmatch");

        await backend.Get<Matchmaker>().FindMatches();

        Assert.Null((await players[0].Get(Ongoing))["ticket"]);
        Assert.NotNull((await players[0].Get($"/matchmaker/v1/ticket/{alone}/status"))["canceledAt"]);
    }

    [Fact]
    public async Task Only_members_see_a_partys_ticket()
    {
        var party = await Party(players[0]);
        var ticket = (string)(await players[0].Post($"{party}/requestmatch"))["mmTicket"]!["ticketMatchmakerID"]!;

        Assert.Contains(ticket, (await players[0].Get(party)).ToJsonString());
        // The other player may read the party, but the reply must leave the ticket out.
        Assert.DoesNotContain(ticket, (await players[1].Get(party)).ToJsonString());
    }

    [Fact]
    public async Task The_ticket_of_an_ended_match_leads_nowhere_and_can_be_cancelled()
    {
        await Match();
        var ticket = (await players[0].Get(Ongoing))["ticket"]!;
        var id = (string)ticket["ticketMatchmakerID"]!;
        // Reported with the server's key, since a player doesn't end a match.
        await backend.GameServer.Post("/api/v1/matchplay/matchendabnormally", new AbnormalMatchEndReport((string)ticket["matchID"]!, 2000, "over"));

        var known = await backend.GameServer.Get($"/api/v1/matchplay/mmticket?ticketIDs={Uri.EscapeDataString($"[\"{id}\"]")}");
        Assert.Null(known["tickets"]![0]!["matchID"]);
        // No assertion is needed: Put throws if the backend refuses.
        await players[0].Put($"/matchmaker/v1/ticket/{id}/cancel");
    }

    [Fact]
    public async Task The_tickets_of_a_busy_hour_go_bit_by_bit_and_faster_than_new_ones_come()
    {
        var database = backend.Get<Database>();
        // Leaves 100 cancelled tickets with times at the very start of the clock, each with a
        // member row, long before the backend's present time.
        await database.Write(db => db.Execute("""
            WITH RECURSIVE old(i) AS (SELECT 1 UNION ALL SELECT i + 1 FROM old WHERE i < 100)
            INSERT INTO tickets (id, gameMode, createdAt, canceledAt) SELECT i, '', 1, 2 FROM old;
            INSERT INTO ticketMembers (userID, ticketID) SELECT 'gone', id FROM tickets;
            """));

        await players[0].Post(Search);
        // One search adds a ticket, making 101, so between 3 and 41 old ones must have gone: more
        // than came, yet not all at once.
        Assert.InRange(Count(), 60, 98);
        for (var i = 0; i < 50; i++) await players[0].Post(Search);

        // The 51 searches leave their own 51 tickets and none of the 100 old ones. The player's
        // replaced tickets are still recent and stay.
        Assert.Equal(51, Count());
        Assert.Equal(0, database.Read(db => db.ExecuteScalar<int>("SELECT count(*) FROM ticketMembers WHERE userID = 'gone'")));

        int Count() => database.Read(db => db.ExecuteScalar<int>("SELECT count(*) FROM tickets"));
    }

    async Task Match()
    {
        // The mode is 1v1, so these two searches are enough for a match.
        foreach (var player in players) await player.Post(Search);
        await backend.FindMatch(players[0].ID);
    }

    async Task<string> NextPass() => (string)(await players[0].Get(Ongoing))["ticket"]!["pass"]!;

    async Task<string> Redeem(string pass, string entry, string at = "harbour") =>
        (string)(await backend.GameServer.Post($"/director/v1/gameserver/{at}/entry", new PassRedemption(pass, entry)))["holder"]!["userID"]!;

    /// <summary>
    /// Returns the path of the new party, to which callers add such as "/requestmatch".
    /// </summary>
    static async Task<string> Party(TestPlayer leader) =>
        $"/matchmaker/v1/ticketpooling/{(await leader.Post("/matchmaker/v1/ticketpooling?gameMode=gamemode.rank.1v1"))["pooling"]!["id"]}";

    /// <summary>
    /// The request is already running when it is passed in; the lambda only awaits it. Success
    /// fails the test as much as another status does.
    /// </summary>
    static async Task Refused(int status, Task request) => Assert.Equal(status, (await Assert.ThrowsAsync<RefusedException>(() => request)).Status);
}
