/*
 * Tests chat from the sending of a message to its reading, its storage and its form in bytes. The
 * tests that need a server start their own TestBackend, sign up guests, send through Say or a
 * direct post, and check what open connections hear and what Numbers reads back. A connection has
 * to be open before a message is sent to hear it, while Numbers asks for what was stored. The
 * package test works on bytes alone.
 */
using Tidehold.API;

namespace Tidehold.Services.Tests;

public sealed class ChatTests
{
    [Fact]
    public async Task A_private_message_reaches_both_and_is_read_again_by_number()
    {
        await using var backend = await TestBackend.Start();
        var players = await backend.Guests(3);
        var (me, friend, stranger) = (players[0], players[1], players[2]);
        await me.Befriend(friend);
        using var meHears = await backend.Listen(me);
        using var friendHears = await backend.Listen(friend);

        // The refused message uses up no number: the first wave after it still gets number 1.
        Assert.Equal("Only friends can write to each other.", (await Assert.ThrowsAsync<RefusedException>(() => Say(stranger, me, "Buy gold"))).Message);
        for (var i = 1; i <= 3; i++) await Say(i % 2 == 0 ? friend : me, i % 2 == 0 ? me : friend, $"wave {i} 🌊");

        foreach (var hears in new[] { meHears, friendHears })
            for (var i = 1; i <= 3; i++)
            {
                // Both connections hear 1, 2 and 3 in this order, so a sender gets his own
                // messages back as well.
                var package = await hears.Next();
                Assert.Equal((MessageChannel.Private, i, $"wave {i} 🌊"), (package.Channel, package.MessageNumber, package.Message));
            }

        // Ordinal order of the two IDs gives both players the same key, whoever of them builds it.
        var key = string.Join('-', new[] { me.ID, friend.ID }.Order(StringComparer.Ordinal).Prepend("private"));
        // Numbers come newest first. From 0 begins at the newest, so two of three are 3 and 2;
        // from 2 begins with number 2 itself and goes down.
        Assert.Equal([3, 2], await Numbers(me, key, 0, 2));
        Assert.Equal([2, 1], await Numbers(friend, key, 2, 10));
        Assert.Equal(403, (await Assert.ThrowsAsync<RefusedException>(() => Numbers(stranger, key, 0, 10))).Status);
        // Adding one's own ID to the key must not open the conversation to a third player.
        Assert.Equal(403, (await Assert.ThrowsAsync<RefusedException>(() => Numbers(stranger, $"{key}-{stranger.ID}", 0, 10))).Status);
    }

    [Fact]
    public async Task A_party_talks_among_itself()
    {
        await using var backend = await TestBackend.Start();
        var players = await backend.Guests(3);
        var id = (string)(await players[0].Post("/matchmaker/v1/ticketpooling?gameMode=gamemode.rank.5v5"))["pooling"]!["id"]!;
        await players[1].Put($"/matchmaker/v1/ticketpooling/{id}/join");
        // Listening begins after the join, so the first package heard is the chat message and not
        // the notice of the join.
        using var hears = await backend.Listen(players[1]);

        await players[0].Post("/api/v1/chat/send", new ChatPost(MessageChannel.Lobby, null, "Dragon now"));

        var package = await hears.Next();
        Assert.Equal((MessageChannel.Lobby, players[0].ID, id, "Dragon now"), (package.Channel, package.Sender, package.LobbyID, package.Message));
        await Assert.ThrowsAsync<RefusedException>(() => players[2].Post("/api/v1/chat/send", new ChatPost(MessageChannel.Lobby, null, "Let me in")));
        await Assert.ThrowsAsync<RefusedException>(() => players[2].Get($"/api/v1/chat/retrieve?channel=2&key=lobby-{id}&seqNo=0&n=10"));
    }

    [Fact]
    public async Task The_newest_hundred_messages_of_a_conversation_are_kept()
    {
        await using var backend = await TestBackend.Start("--Limits:WriteBurst=1000");
        var players = await backend.Guests(2);
        await backend.MakeFriends(players[0], players[1]);

        for (var i = 1; i <= 105; i++) await Say(players[i % 2], players[1 - i % 2], $"wave {i}");

        var key = ConversationKeys.Private(players[0].ID, players[1].ID);
        // Of 1 to 105 the oldest five are gone, which leaves 105 down to 6 and nothing at or below
        // 5.
        Assert.Equal(Enumerable.Range(6, 100).Reverse(), await Numbers(players[0], key, 0, 100));
        Assert.Empty(await Numbers(players[0], key, 5, 10));
    }

    [Fact]
    public async Task Of_one_player_only_the_newest_eight_connections_stay()
    {
        await using var backend = await TestBackend.Start();
        var player = await backend.Guest();
        var connections = backend.Get<ChatConnections>();
        using var first = await backend.Listen(player);

        // Faster than closed ones leave the list.
        var crowd = new List<TestChat>();
        // Five rounds of seven at once make 35 connections, 37 with first and last, so 29 have to
        // go, the oldest among them.
        for (var i = 0; i < 5; i++) crowd.AddRange(await Task.WhenAll(Enumerable.Range(0, 7).Select(_ => backend.Listen(player))));
        using var last = await backend.Listen(player);

        await first.Broken();
        // Closed connections leave the list with some delay, so the count is awaited rather than
        // read once.
        await Patience.Until(() => connections.CountOf(player.ID) == 8);
        connections.PushEvent([player.ID], "ahoy");
        Assert.Equal("ahoy", await last.NextText());
        foreach (var chat in crowd) chat.Dispose();
    }

    [Fact]
    public void A_package_is_little_endian_lengths_and_texts_and_a_cut_one_is_refused()
    {
        var bytes = new MessagePackage { Channel = MessageChannel.Private, MessageNumber = 7, Sender = "a", Receiver = "b", Message = "hi" }.ToBytes();
        // One byte of channel, four of number, then each text behind its length in four bytes. A
        // text that was not set still takes its length, 00000000.
        Assert.Equal("03" + "07000000" + "01000000" + "61" + "01000000" + "62" + "00000000" + "02000000" + "6869", Convert.ToHexString(bytes));

        var read = new MessagePackage();
        read.FromByte(bytes);
        Assert.Equal("[P-a->b] [Seq:7]: hi", read.DebugString());
        // Every cut from 0 to 24 of the 25 bytes must be refused, the empty input included.
        for (var length = 0; length < bytes.Length; length++)
            Assert.Throws<InvalidDataException>(() => new MessagePackage().FromByte(bytes.AsSpan(0, length)));
        // Byte 0 is the channel. With 5 in it the package is still read, and DebugString falls
        // back to the bare text.
        bytes[0] = 5;
        read.FromByte(bytes);
        Assert.Equal("hi", read.DebugString());
    }

    static Task Say(TestPlayer me, TestPlayer other, string text) =>
        me.Post("/api/v1/chat/send", new ChatPost(MessageChannel.Private, other.ID, text));

    /// <summary>
    /// The order of the answer is kept as it came, since the tests check it. Channel 3 is Private,
    /// the same 03 as in the package.
    /// </summary>
    static async Task<List<int>> Numbers(TestPlayer player, string key, int from, int count) =>
        [.. (await player.Get($"/api/v1/chat/retrieve?channel=3&key={key}&seqNo={from}&n={count}"))["messages"]!.AsArray().Select(message => (int)message!["no"]!)];
}
