/*
 * Post checks the text, then finds the conversation, numbers the message and deletes old ones in
 * one database write, and pushes the result to the listeners' open connections. Read serves the
 * same table to clients that catch up. Both rely on ConversationKeys: Post builds the key itself,
 * while Read gets it from the client and must check whose it is.
 */
using Tidehold.API;

namespace Tidehold.Services;

/// <summary>What players write to each other and to their party. Messages of one conversation are numbered from 1; only the newest are kept.</summary>
sealed class Conversations(Database database, ChatConnections connections)
{
    /// <summary>As many as can be read at once; a client shows the last ten.</summary>
    const int KeptMessages = 100;

    /// <summary>
    /// Counted in UTF-16 units, so most emoji take two or more.
    /// </summary>
    const int LongestMessage = 500;

    public Task Post(Player me, ChatPost post)
    {
        // Only null characters at the ends go; spaces stay. Trimming comes before the check, so a
        // message of nothing else is refused as empty, as is a missing one.
        var text = post.msg?.Trim('\0');
        Refusal.Unless(text is { Length: > 0 and <= LongestMessage }, $"A message has 1 to {LongestMessage} characters.");
        Refusal.Unless(post.channel is MessageChannel.Lobby or MessageChannel.Private, "Nobody can write there.");

        // Set inside the write, where the party is read, and used by the push that follows.
        string[] listeners = [];
        return database.Write(db =>
        {
            var message = new MessagePackage { Channel = post.channel, Sender = me.ID, Receiver = "", LobbyID = "", Message = text };
            if (post.channel == MessageChannel.Private)
            {
                Refusal.Unless(Friends.Are(db, me.ID, post.receiver), "Only friends can write to each other.", StatusCodes.Status403Forbidden);
                message.Receiver = post.receiver;
                message.MsgKey = ConversationKeys.Private(me.ID, post.receiver!);
                // The sender is included, so that his other windows show the message too.
                listeners = [me.ID, post.receiver!];
            }
            else
            {
                // The party comes from the database and not from the post, so nobody can write to
                // a party he isn't in.
                var party = Party.Of(db, me.ID) ?? throw Refusal.Missing("You are in no party.");
                message.LobbyID = party.ID;
                message.MsgKey = ConversationKeys.Lobby(party.ID);
                listeners = party.Members;
            }
            // The first message finds no maximum and gets 0 + 1 = 1. The newest message is never
            // trimmed below, so the numbers keep rising.
            message.MessageNumber = db.ExecuteScalar<int>("""
                INSERT INTO messages (key, number, channel, sender, receiver, lobbyID, text)
                VALUES (@MsgKey, (SELECT COALESCE(MAX(number), 0) + 1 FROM messages WHERE key = @MsgKey), @Channel, @Sender, @Receiver, @LobbyID, @Message)
                RETURNING number
                """, new { message.MsgKey, message.Channel, message.Sender, message.Receiver, message.LobbyID, message.Message });
            // Number 150 deletes up to 50 and leaves 51 to 150. Up to number 100 the limit is 0 or
            // less and nothing goes.
            db.Execute("DELETE FROM messages WHERE key = @MsgKey AND number <= @last", new { message.MsgKey, last = message.MessageNumber - KeptMessages });
            return message;
        }, message => connections.Push(listeners, message));
    }

    /// <summary>The newest messages first, from a number downwards; 0 means from the end.</summary>
    public List<TDHChatMessage> Read(Player me, MessageChannel channel, string key, int from, int count)
    {
        Refusal.Unless(from >= 0 && count is > 0 and <= KeptMessages, $"1 to {KeptMessages} messages can be read at once.");
        return database.Read(db =>
        {
            // Membership is checked at each read, so whoever leaves a party can no longer read its
            // messages. Other channels are refused.
            Refusal.Unless(channel switch
            {
                MessageChannel.Private => ConversationKeys.IsPrivateOf(key, me.ID),
                MessageChannel.Lobby => Party.Of(db, me.ID) is { } party && key == ConversationKeys.Lobby(party.ID),
                _ => false,
            }, "This conversation is not yours.", StatusCodes.Status403Forbidden);
            // From 20 with a count of 5 gives 20, 19, 18, 17 and 16. The aliases match the columns
            // to the properties of the result.
            return db.Query<TDHChatMessage>("""
                SELECT channel Channel, number MessageNumber, sender Sender, receiver Receiver, lobbyID LobbyID, key MsgKey, text Message
                FROM messages WHERE key = @key AND number <= @from ORDER BY number DESC LIMIT @count
                """, new { key, from = from == 0 ? int.MaxValue : from, count }).AsList();
        });
    }
}
