/*
 * Tests friend requests from asking to accepting, rejecting and asking again. Ask, Requests and
 * FriendsOf go through the web interface as the player who is passed in, so that both sides of a
 * request can be compared. Most steps build on the state that earlier ones left, so their order
 * matters. The backend's clock is moved by hand where a wait has to pass.
 */
using Dapper;

namespace Tidehold.Services.Tests;

public sealed class FriendTests
{
    [Fact]
    public async Task A_request_makes_friends_once_it_is_accepted_by_the_one_who_was_asked()
    {
        await using var backend = await TestBackend.Start();
        var players = await backend.Guests(3);
        var (me, friend, stranger) = (players[0], players[1], players[2]);

        await Ask(me, friend);
        // Asking twice is no error and leaves one request, which has the same ID in both players'
        // lists.
        await Ask(me, friend);
        var request = Assert.Single(await Requests(friend, "incoming"));
        Assert.Equal(request, Assert.Single(await Requests(me, "sent")));
        // Only the one who was asked may answer: the sender can not accept his own request, and a
        // third player can not reject it.
        await Assert.ThrowsAsync<RefusedException>(() => me.Post($"/api/v1/me/friend/request/{request}/accept"));
        await Assert.ThrowsAsync<RefusedException>(() => stranger.Post($"/api/v1/me/friend/request/{request}/reject"));
        await friend.Post($"/api/v1/me/friend/request/{request}/accept");

        Assert.Equal([friend.ID], await FriendsOf(me));
        Assert.Equal([me.ID], await FriendsOf(friend));
        Assert.Empty(await Requests(me, "sent"));
        Assert.Equal("You are friends already.", (await Assert.ThrowsAsync<RefusedException>(() => Ask(friend, me))).Message);
    }

    [Fact]
    public async Task Two_who_ask_each_other_are_friends_and_a_rejected_player_waits_a_day_before_he_asks_again()
    {
        await using var backend = await TestBackend.Start();
        var players = await backend.Guests(3);

        await Ask(players[0], players[1]);
        // Asking back counts as accepting, so no answer to the first request is needed.
        await Ask(players[1], players[0]);
        Assert.Equal([players[1].ID], await FriendsOf(players[0]));

        await Ask(players[0], players[2]);
        await players[2].Post($"/api/v1/me/friend/request/{(await Requests(players[2], "incoming"))[0]}/reject");
        Assert.Empty(await Requests(players[0], "sent"));
        // Right after the rejection the same question is a conflict; exactly one day later it is
        // allowed.
        Assert.Equal(409, (await Assert.ThrowsAsync<RefusedException>(() => Ask(players[0], players[2]))).Status);
        backend.Time.Advance(TimeSpan.FromDays(1));
        await Ask(players[0], players[2]);
        Assert.Single(await Requests(players[2], "incoming"));

        await players[2].Post($"/api/v1/me/friend/request/{(await Requests(players[2], "incoming"))[0]}/reject");
        // The wait binds the one who was rejected. The one who rejected him may ask at once.
        await Ask(players[2], players[0]);
        Assert.Single(await Requests(players[0], "incoming"));
    }

    [Fact]
    public async Task The_newest_request_comes_first_however_many_strangers_have_asked()
    {
        await using var backend = await TestBackend.Start();
        var (me, friend) = (await backend.Guest(), await backend.Guest());
        // Written straight into the table, which saves 600 sign-ups; these senders have no
        // accounts.
        await backend.Get<Database>().Write(db => db.Execute(
            "INSERT INTO friendRequests (id, fromUserID, toUserID, status) VALUES (@id, @id, @me, 101)",
            Enumerable.Range(0, 600).Select(number => new { id = $"stranger {number}", me = me.ID })));

        await Ask(friend, me);

        // With limit 0 the list is cut at 500 of the 601 requests. The friend asked last and must
        // come first, or the cut could hide him.
        var requests = (await me.Get("/api/v1/me/friend/request/list/incoming?skip=0&limit=0"))["friendRequests"]!.AsArray();
        Assert.Equal((500, friend.ID), (requests.Count, (string)requests[0]!["fromUserID"]!));
    }

    static Task Ask(TestPlayer me, TestPlayer other) => me.Post("/api/v1/me/friend/request/create", new FriendRequestCreation(other.ID));

    /// <summary>
    /// The word in which, incoming or sent, becomes part of the path and picks the side from which
    /// requests are seen.
    /// </summary>
    static async Task<List<string>> Requests(TestPlayer me, string which) =>
        [.. (await me.Get($"/api/v1/me/friend/request/list/{which}?skip=0&limit=0"))["friendRequests"]!.AsArray().Select(request => (string)request!["id"]!)];

    static async Task<List<string>> FriendsOf(TestPlayer me) =>
        [.. (await me.Get("/api/v1/me/friend"))["friendIDs"]!.AsArray().Select(id => (string)id!)];
}
