/*
 * Maps posting and reading, which go through Conversations, and the socket on which
 * ChatConnections pushes new messages to the client.
 */
namespace Tidehold.Services;

static class ChatEndpoints
{
    public static void MapChat(this IEndpointRouteBuilder api)
    {
        api.MapPost("/chat/send", (Player me, ChatPost post, Conversations conversations) => conversations.Post(me, post));

        api.MapGet("/chat/retrieve", (Player me, MessageChannel channel, string key, int seqNo, int n, Conversations conversations) =>
            new { messages = conversations.Read(me, channel, key, seqNo, n) });
    }

    /// <summary>The WebSocket endpoint, which has no JSON envelope.</summary>
    public static void MapChatConnection(this IEndpointRouteBuilder app) => app.MapGet("/api/v1/chat/ws",
        async (Player me, HttpContext context, ChatConnections connections, Sessions sessions, IHostApplicationLifetime lifetime) =>
        {
            Refusal.Unless(context.WebSockets.IsWebSocketRequest, "This is a WebSocket.");
            var token = Player.TokenOf(context.Request);
            // The request lasts as long as the connection, since Serve returns only when it
            // closes. Find asks the database again, whereas Player.Of would repeat the answer it
            // stored for this request and miss a session that has ended since.
            await connections.Serve(me.ID, token, context.WebSockets.AcceptWebSocketAsync, () => sessions.Find(token) != null, lifetime.ApplicationStopping);
        });
}
