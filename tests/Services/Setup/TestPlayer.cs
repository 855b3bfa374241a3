/*
 * Makes JSON calls to the backend as a guest, an anonymous caller or a game server, depending on
 * whether Token or Key is set. Get, Post and Put go through Ask, which unwraps the data or throws
 * RefusedException; Send returns the envelope for tests that look at the refusal itself. The
 * HttpClient belongs to the caller and is shared among players.
 */
using System.Net.Http.Json;
using System.Text;
using System.Text.Json.Nodes;

namespace Tidehold.Services.Tests;

/// <summary>Somebody who asks the backend for things.</summary>
public sealed record TestPlayer(HttpClient Http, string? Token = null, string ID = "")
{
    /// <summary>
    /// Sent as x-admin-key when set; a game server's calls carry it in place of a session token.
    /// </summary>
    public string? Key { get; init; }

    public static async Task<TestPlayer> SignUp(HttpClient http)
    {
        // Signing up needs no token, so a nameless player asks, and the reply gives the token and
        // ID of the real one.
        var data = await new TestPlayer(http).Post("/api/v1/auth/signup/guest");
        return new TestPlayer(http, (string)data["sessionToken"]!, (string)data["userID"]!);
    }

    /// <summary>Two who ask each other are friends.</summary>
    public async Task Befriend(TestPlayer other)
    {
        // The first request only asks; the second, in the other direction, completes the
        // friendship.
        await Post("/api/v1/me/friend/request/create", new FriendRequestCreation(other.ID));
        await other.Post("/api/v1/me/friend/request/create", new FriendRequestCreation(ID));
    }

    public Task<JsonNode> Get(string path) => Ask(HttpMethod.Get, path, null);
    public Task<JsonNode> Post(string path, object? body = null) => Ask(HttpMethod.Post, path, body);
    public Task<JsonNode> Put(string path, object? body = null) => Ask(HttpMethod.Put, path, body);

    /// <summary>What stands under "data"; a refusal fails the test with its text.</summary>
    async Task<JsonNode> Ask(HttpMethod method, string path, object? body)
    {
        var reply = await Send(method, path, body);
        return (bool)reply["success"]! ? reply["data"]! : throw new RefusedException((int)reply["statusCode"]!, (string)reply["errors"]!);
    }

    /// <summary>The whole envelope. A text is sent as it stands.</summary>
    public async Task<JsonNode> Send(HttpMethod method, string path, object? body)
    {
        var request = new HttpRequestMessage(method, path);
        if (Token != null) request.Headers.Add("x-session-token", Token);
        if (Key != null) request.Headers.Add("x-admin-key", Key);
        // Lets a test send malformed JSON. Other bodies are serialized, and null becomes an empty
        // object except on GET, which then has no content.
        if (body is string text) request.Content = new StringContent(text, Encoding.UTF8, "application/json");
        else if (method != HttpMethod.Get) request.Content = JsonContent.Create(body ?? new { }, options: WireJson.Options);
        using var reply = await Http.SendAsync(request);
        var envelope = JsonNode.Parse(await reply.Content.ReadAsStringAsync())!;
        // The status stands both in the HTTP reply and in the envelope, and each call checks that
        // they agree.
        Assert.Equal((int)reply.StatusCode, (int)envelope["statusCode"]!);
        return envelope;
    }
}
