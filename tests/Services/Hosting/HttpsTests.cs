/*
 * Runs the backend behind a certificate of its own and reaches it in two ways. A client whose
 * handler accepts the certificate must get through sign-up, chat and matchmaking, and the game's
 * own client, which was not told of it, must refuse.
 */
using System.Net.WebSockets;
using Tidehold.API;

namespace Tidehold.Services.Tests.Hosting;

public sealed class HttpsTests : IAsyncLifetime
{
    readonly TestCertificate certificate = new();
    TestBackend backend = null!;

    /// <summary>
    /// Port 0 lets the system choose a free port, so tests have to take the address from
    /// backend.Url.
    /// </summary>
    public async ValueTask InitializeAsync() => backend = await TestBackend.Start(["--urls", "https://127.0.0.1:0", .. certificate.Settings]);

    public async ValueTask DisposeAsync()
    {
        await backend.DisposeAsync();
        certificate.Dispose();
    }

    [Fact]
    public async Task A_player_logs_in_chats_and_searches_over_https()
    {
        using var http = new HttpClient(certificate.TrustingHandler()) { BaseAddress = new Uri(backend.Url) };
        var (one, other) = (await TestPlayer.SignUp(http), await TestPlayer.SignUp(http));
        await one.Befriend(other);
        var socket = new ClientWebSocket();
        socket.Options.SetRequestHeader("x-session-token", other.Token);
        // Passing the HttpClient makes the socket connect through its handler, and so accept the
        // test certificate too. Without it the handshake would use the system's trust alone.
        await socket.ConnectAsync(new Uri($"{backend.Url.Replace("https", "wss")}/api/v1/chat/ws"), http, TestContext.Current.CancellationToken);
        using var chat = new TestChat(socket);

        await one.Post("/api/v1/chat/send", new ChatPost(MessageChannel.Private, other.ID, "ahoy"));

        Assert.Equal("ahoy", await chat.NextText());
        Assert.NotNull((await one.Post("/matchmaker/v1/ticket?gameMode=gamemode.rank.1v1"))["ticketID"]);
        // Discovery must hand out the https address, or players would be sent on to one that does
        // not answer.
        Assert.Equal(backend.Url, (string)(await one.Get("/api/v1/servicediscovery/discover?serviceName=tdh.chatservice"))["entry"]!["serviceURL"]!);
    }

    [Fact]
    public async Task The_game_refuses_a_certificate_that_it_cannot_trust()
    {
        using var game = new GameClient(backend.Url);

        var reply = await game.Ask<Service.SignUpAsGuestResponse>(game.Service.SignUpAsGuest);

        // The refusal arrives as a reply with an error message, not as an exception, so a caller
        // has to look at isNetworkError.
        Assert.True(reply.isNetworkError);
        Assert.Contains("certificate", reply.errorMsg);
    }
}
