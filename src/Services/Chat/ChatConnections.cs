using System.Collections.Concurrent;
using System.Net.WebSockets;
using Tidehold.API;

namespace Tidehold.Services;

/// <summary>The open chat connections by player; a player may have several.</summary>
sealed class ChatConnections(Presence presence)
{
    const int MostPerPlayer = 8;

    readonly ConcurrentDictionary<string, ChatConnection[]> open = new();

    /// <param name="accept">Answers the client. He is listed before: what is pushed from then on reaches him.</param>
    public async Task Serve(string userID, string sessionToken, Func<Task<WebSocket>> accept, Func<bool> isSessionValid, CancellationToken stopping)
    {
        var connection = new ChatConnection(sessionToken);
        // Whoever is listening is online.
        presence.Connect(userID);
        var all = open.AddOrUpdate(userID, [connection], (_, others) => [.. others, connection]);
        foreach (var old in all.SkipLast(MostPerPlayer)) old.Close();
        try
        {
            using var socket = await accept();
            // The session may have ended since the request was authenticated.
            if (isSessionValid()) await connection.Listen(socket, stopping);
        }
        finally
        {
            Remove(userID, connection);
            presence.Disconnect(userID);
        }
    }

    public void Push(IEnumerable<string> userIDs, MessagePackage package)
    {
        byte[]? bytes = null;
        foreach (var userID in userIDs)
            if (open.TryGetValue(userID, out var connections))
                foreach (var connection in connections)
                    connection.Send(bytes ??= package.ToBytes());
    }

    public void PushEvent(IEnumerable<string> userIDs, string text) =>
        Push(userIDs, new MessagePackage { Channel = MessageChannel.System, Message = text });

    public int Count => open.Count;

    public int CountOf(string userID) => open.GetValueOrDefault(userID, []).Length;

    public bool IsListening(string userID) => open.ContainsKey(userID);

    /// <summary>Whether the player has a window open besides the one that asks.</summary>
    public bool IsListeningElsewhere(string userID, string sessionToken) =>
        open.TryGetValue(userID, out var connections) && connections.Any(connection => !connection.IsOf(sessionToken));

    public void Close(string userID)
    {
        if (open.TryRemove(userID, out var connections))
            foreach (var connection in connections)
                connection.Close();
    }

    void Remove(string userID, ChatConnection connection)
    {
        while (open.TryGetValue(userID, out var connections))
        {
            ChatConnection[] rest = [.. connections.Where(other => other != connection)];
            if (rest.Length == 0 ? open.TryRemove(new(userID, connections)) : open.TryUpdate(userID, rest, connections)) return;
        }
    }
}
