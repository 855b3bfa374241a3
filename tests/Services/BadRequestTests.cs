/*
 * Sends requests that the backend must refuse and checks that each gets a proper answer. Most go
 * through a TestPlayer and are judged by the envelope; a bad charset needs a hand-made content
 * type, and the oversized request a bare socket. The tests share one backend, so a request that
 * brought it down would spoil the others as well.
 */
using System.Net;
using System.Net.Http.Headers;
using System.Net.Sockets;
using System.Text;

namespace Tidehold.Services.Tests;

public sealed class BadRequestTests(SharedBackend shared) : IClassFixture<SharedBackend>
{
    /// <summary>
    /// The rows cover unknown paths, wrong methods, broken or empty JSON, JSON of the wrong kind,
    /// and values that are missing, malformed or out of range.
    /// </summary>
    [Theory]
    [InlineData("GET", "/")]
    [InlineData("GET", "/api/v1/no/such/thing")]
    [InlineData("DELETE", "/api/v1/me/profile")]
    [InlineData("PUT", "/api/v1/me/profile", "{\"icon\": ")]
    [InlineData("PUT", "/api/v1/me/profile", "{\"icon\": 99}")]
    [InlineData("PUT", "/api/v1/me/profile", "{\"icon\": \"three\"}")]
    [InlineData("PUT", "/api/v1/me/profile", "")]
    [InlineData("PUT", "/api/v1/me/profile", "null")]
    [InlineData("PUT", "/api/v1/me/profile", "[]")]
    [InlineData("PUT", "/api/v1/me/presence", "{\"presence\": 7}")]
    [InlineData("PUT", "/api/v1/me/presence", "{}")]
    [InlineData("GET", "/api/v1/user/'; DROP TABLE players; --/profile")]
    [InlineData("GET", "/api/v1/user/profile/batchget/bynames?names=Marlin")]
    [InlineData("GET", "/api/v1/user/profile/batchget/bynames?names=[null]")]
    [InlineData("GET", "/api/v1/user/profile/batchget/bynames")]
    [InlineData("POST", "/api/v1/me/friend/request/create", "{}")]
    [InlineData("POST", "/api/v1/chat/send", "{\"channel\": 3, \"msg\": \"hello\"}")]
    [InlineData("POST", "/api/v1/chat/send", "{\"channel\": 1, \"msg\": \"hello\"}")]
    [InlineData("POST", "/api/v1/chat/send", "{\"channel\": 99, \"msg\": \"pooling.kicked|1|2\"}")]
    [InlineData("GET", "/api/v1/chat/retrieve?channel=3&key=private&seqNo=-1&n=5000")]
    [InlineData("GET", "/api/v1/chat/ws")]
    [InlineData("GET", "/api/v1/matchstat/leaderboard/gold?startRank=1&count=10")]
    [InlineData("GET", "/api/v1/matchstat/leaderboard/mmr?startRank=0&count=10")]
    [InlineData("GET", "/api/v1/matchstat/leaderboard/mmr?startRank=99999999999999&count=10")]
    [InlineData("POST", "/matchmaker/v1/ticket?gameMode=chess")]
    [InlineData("POST", "/matchmaker/v1/ticketpooling?gameMode=")]
    [InlineData("PUT", "/matchmaker/v1/ticketpooling/1/join", "{}")]
    [InlineData("POST", "/api/v1/auth/login/email", "{}")]
    public async Task Whatever_is_asked_the_answer_is_an_envelope_with_a_sentence(string method, string path, string? body = null)
    {
        // A guest for each row, so that no row depends on what another did to its player.
        var player = await shared.Backend.Guest();

        // Send returns the envelope of a refusal too, where Get and Post would throw.
        var envelope = await player.Send(new HttpMethod(method), path, body);

        Assert.False((bool)envelope["success"]!);
        // A status of 500 or more fails, since the fault lies with the request and must not
        // surface as an error of the server.
        Assert.InRange((int)envelope["statusCode"]!, 400, 499);
        Assert.False(string.IsNullOrWhiteSpace((string)envelope["errors"]!));
        // Get throws when it is refused, so this shows that session and backend still work after
        // the bad request.
        await player.Get("/api/v1/me/profile");
    }

    [Theory]
    [InlineData("/forgetpassword", "application/x-www-form-urlencoded")]
    [InlineData("/api/v1/auth/login/email", "application/json")]
    public async Task An_unknown_charset_is_refused(string path, string type)
    {
        using var body = new StringContent("{}");
        // Replaces the header that StringContent set by itself, which names a charset that exists.
        body.Headers.ContentType = new MediaTypeHeaderValue(type, "nope");

        var reply = await shared.Backend.Http.PostAsync(path, body, TestContext.Current.CancellationToken);

        Assert.Equal(HttpStatusCode.UnsupportedMediaType, reply.StatusCode);
    }

    /// <summary>Its body never follows: who still sends while he is refused may see a broken connection instead of the answer.</summary>
    [Fact]
    public async Task A_request_of_a_megabyte_is_refused_unread()
    {
        var (backend, player) = (shared.Backend.Http.BaseAddress!, await shared.Backend.Guest());
        // HttpClient would send the body along, so the head is written to a socket by hand.
        using var connection = new TcpClient(backend.Host, backend.Port);
        // Announces 1 << 20 = 1,048,576 bytes and ends with the blank line that closes the head.
        var head = $"PUT /api/v1/me/profile HTTP/1.1\r\nHost: {backend.Authority}\r\nx-session-token: {player.Token}\r\nContent-Type: application/json\r\nContent-Length: {1 << 20}\r\n\r\n";
        await connection.GetStream().WriteAsync(Encoding.ASCII.GetBytes(head), TestContext.Current.CancellationToken);

        using var answer = new StreamReader(connection.GetStream());
        // The status must arrive on the strength of Content-Length alone. A server that first
        // waited for the body would leave this read hanging.
        Assert.StartsWith("HTTP/1.1 413", await answer.ReadLineAsync(TestContext.Current.CancellationToken));
    }
}
