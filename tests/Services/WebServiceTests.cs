/*
 * Checks what a GameClient makes of a backend that answers badly, refuses or is missing, and of
 * calls that must not be sent. Where an answer is needed, Answer plays the backend: it serves one
 * connection on a loopback listener with raw bytes and returns the request for checking. It is
 * started before the client's call and awaited only after it, since it can't finish until a
 * request comes.
 */
using System.Net;
using System.Net.Sockets;
using System.Text;
using Tidehold.API;

namespace Tidehold.Services.Tests;

/// <summary>Servers that answer anything at all.</summary>
public sealed class WebServiceTests
{
    /// <summary>
    /// An answer cut short counts as a network error with status 0, even though its first line said
    /// 200, while one whose promised bytes all arrive keeps its status. The redirect must stay a
    /// 302: following it would lead to port 1 and end as a network error.
    /// </summary>
    [Theory]
    [InlineData("", 0, true)]
    [InlineData("HTTP/1.1 200 OK\r\nContent-Length: 500\r\n\r\n{\"success\":", 0, true)]
    [InlineData("HTTP/1.1 502 Bad Gateway\r\nContent-Length: 6\r\n\r\n<html>", 502)]
    [InlineData("HTTP/1.1 200 OK\r\nContent-Length: 0\r\n\r\n", 200)]
    [InlineData("HTTP/1.1 200 OK\r\nContent-Length: 2\r\n\r\n[]", 200)]
    [InlineData("HTTP/1.1 200 OK\r\nContent-Length: 34\r\n\r\n{\"success\": true,\"statusCode\": 200}", 200)]
    [InlineData("HTTP/1.1 200 OK\r\nContent-Length: 55\r\n\r\n{\"success\": true,\"statusCode\": 200,\"data\":{\"heroes\":7}}", 200)]
    [InlineData("HTTP/1.1 302 Found\r\nLocation: http://127.0.0.1:1/\r\nContent-Length: 0\r\n\r\n", 302)]
    public async Task Whatever_comes_back_is_one_failed_reply(string answer, int status, bool isNetworkError = false)
    {
        using var listener = new TcpListener(IPAddress.Loopback, 0);
        listener.Start();
        using var client = new GameClient($"http://{listener.LocalEndpoint}");
        var answering = Answer(listener, answer);

        var reply = await client.Ask<Service.ListHeroesResponse>(client.Service.ListHeroes);

        await answering;
        Assert.Equal((false, status, isNetworkError), (reply.success, reply.statusCode, reply.isNetworkError));
        Assert.False(string.IsNullOrEmpty(reply.errorMsg));
        Assert.Null(reply.heroes);
    }

    [Theory]
    [InlineData("")]
    [InlineData("http://127.0.0.1:1")]
    [InlineData("nonsense://")]
    public async Task A_backend_that_is_not_there_is_one_failed_reply(string host)
    {
        using var client = new GameClient(host);

        var reply = await client.Ask<Service.GetMyProfileResponse>(client.Service.GetMyProfile);

        Assert.True(reply.isNetworkError);
        Assert.Equal(0, reply.statusCode);
    }

    [Fact]
    public async Task A_refusal_tells_all_that_the_backend_said_and_passes_the_error_handlers_first()
    {
        // The envelope holds a list of heroes, yet the reply's must stay null, because the backend
        // refused.
        const string envelope = """{"success":false,"errors":"No.","statusCode":400,"eID":"e7","data":{"heroes":[]}}""";
        using var listener = new TcpListener(IPAddress.Loopback, 0);
        listener.Start();
        using var client = new GameClient($"http://{listener.LocalEndpoint}");
        var seen = new List<string?>();
        // The handler answers with completion(false), and the reply must still reach the caller of
        // Ask.
        client.Peer.Run(() => WebService.firstTierErrHandlers.Add((resp, completion, _) =>
        {
            seen.Add(resp.errorTrackID);
            completion(false);
        }));
        // The Length counts characters, which fits Content-Length only while the envelope is pure
        // ASCII.
        var answering = Answer(listener, $"HTTP/1.1 400 Bad Request\r\nContent-Length: {envelope.Length}\r\n\r\n{envelope}");

        var reply = await client.Ask<Service.ListHeroesResponse>(client.Service.ListHeroes);

        var request = await answering;
        Assert.DoesNotContain("x-client-version", request);
        Assert.Equal((false, "No.", 400, "e7", false), (reply.success, reply.errorMsg, reply.statusCode, reply.errorTrackID, reply.isNetworkError));
        Assert.Null(reply.heroes);
        Assert.Equal(["e7"], seen);
    }

    [Fact]
    public async Task Values_can_not_change_what_is_asked()
    {
        using var listener = new TcpListener(IPAddress.Loopback, 0);
        listener.Start();
        using var client = new GameClient($"http://{listener.LocalEndpoint}");
        client.Peer.Run(() => TDHSession.SaveSessionToken("token"));
        var answering = Answer(listener, "");

        // Unescaped, the slash would add a path segment, the question mark would start the query,
        // the ampersand another parameter, and the hash would cut off the rest. Answer has nothing
        // to send here, so only the request is checked, not the reply.
        await client.Ask<BaseWSResponse>(back => client.Service.KickUserOutOfMMTicketPooling("1/join?", "a&b=c#d é", back));

        var request = await answering;
        Assert.StartsWith("PUT /matchmaker/v1/ticketpooling/1%2Fjoin%3F/kick?userID=a%26b%3Dc%23d%20%C3%A9 HTTP/1.1", request);
        Assert.Contains("x-session-token: token", request);
        Assert.Contains("x-client-version: 1.0", request);
        Assert.EndsWith("\r\n\r\n{}", request);
    }

    [Fact]
    public void What_makes_no_sense_is_not_sent()
    {
        using var client = new GameClient("http://127.0.0.1:1");
        // The messages must match exactly, so these exceptions can't carry a parameter name, which
        // .NET would append to the text.
        foreach (var (text, call) in new (string, Action)[]
        {
            ("email is required", () => client.Service.LoginWithEmail("", "", null)),
            ("password is required", () => client.Service.LoginWithEmail("a", null, null)),
            ("password is required", () => client.Service.LoginWithUsername("a", "", null)),
            ("if name is specified, it could not be empty", () => client.Service.UpdateMyProfileInfo(null, "", null, null)),
            ("invalid board type: 7", () => client.Service.GetLeaderboard((LeaderboardType)7, 1, 1, null)),
            ("recipient is required, when use Private channel", () => client.Chat.PostMessage(MessageChannel.Private, "", "hi", null)),
            ("apiHostURL could not be empty", () => client.Service.setAPIHostURL("")),
        })
            Assert.Equal(text, Assert.ThrowsAny<ArgumentException>(() => client.Peer.Run(call)).Message);
    }

    /// <summary>Takes one request, answers and hangs up.</summary>
    static async Task<string> Answer(TcpListener listener, string answer)
    {
        using var connection = await listener.AcceptTcpClientAsync();
        // A second try must not wait for an answer.
        listener.Stop();
        var stream = connection.GetStream();
        var buffer = new byte[4096];
        var request = Encoding.UTF8.GetString(buffer, 0, await stream.ReadAsync(buffer));
        // The body of a POST or PUT may arrive after the head, so one more read fetches it when
        // the text doesn't yet end in a brace. A body with another ending would leave this read
        // waiting.
        if (request.StartsWith("P") && !request.EndsWith("}")) request += Encoding.UTF8.GetString(buffer, 0, await stream.ReadAsync(buffer));
        // An empty answer writes nothing. Closing the connection on return is what ends an answer
        // shorter than its Content-Length.
        await stream.WriteAsync(Encoding.UTF8.GetBytes(answer));
        return request;
    }
}
