using System.Net.WebSockets;
using System.Text.RegularExpressions;
using Dapper;
using Microsoft.AspNetCore.Builder;
using Microsoft.Extensions.DependencyInjection;
using Microsoft.Extensions.Time.Testing;

namespace Tidehold.Services.Tests;

/// <summary>A real backend on a free port with a folder of its own. Its clock moves only when told to.</summary>
public sealed class TestBackend : IAsyncDisposable
{
    public const string ServerKey = "the-harbour-master";

    readonly WebApplication app;

    TestBackend(WebApplication app, string data, FakeTimeProvider time) => (this.app, Data, Time) = (app, data, time);

    public string Data { get; }
    public FakeTimeProvider Time { get; }
    public string Url => app.Urls.First();
    public HttpClient Http { get; private init; } = null!;

    internal T Get<T>() where T : notnull => app.Services.GetRequiredService<T>();

    public static Task<TestBackend> Start(params string[] settings) =>
        Start(Directory.CreateTempSubdirectory("backend").FullName, new FakeTimeProvider(DateTimeOffset.UtcNow), settings);

    /// <summary>Stops this backend and starts another on its folder and port. Dispose only the new one.</summary>
    public async Task<TestBackend> Restart(params string[] settings)
    {
        var url = Url;
        await app.StopAsync();
        await app.DisposeAsync();
        return await Start(Data, Time, ["--urls", url, .. settings]);
    }

    static async Task<TestBackend> Start(string data, FakeTimeProvider time, string[] settings)
    {
        var app = Backend.Build(["--urls", $"http://127.0.0.1:{FreePort.Find()}", "--data", data, .. settings], time);
        await app.StartAsync();
        return new TestBackend(app, data, time) { Http = new HttpClient { BaseAddress = new Uri(app.Urls.First()) } };
    }

    public Task<TestPlayer> Guest() => TestPlayer.SignUp(Http);

    public Task<TestPlayer[]> Guests(int count) => Task.WhenAll(Enumerable.Range(0, count).Select(_ => Guest()));

    /// <summary>Without requests of theirs, which would count against their limits.</summary>
    public Task MakeFriends(TestPlayer one, TestPlayer other) => Get<Database>().Write(db =>
        db.Execute("INSERT INTO friends (userID, friendID) VALUES (@one, @other), (@other, @one)", new { one = one.ID, other = other.ID }));

    /// <summary>Lets the matchmaker look until the player has a match. On a busy machine a game server may answer it too late.</summary>
    public Task FindMatch(string userID) => Patience.Until(() => MatchOf(userID) != null, Get<Matchmaker>().FindMatches, "a match");

    /// <summary>The match that a player is in, or on his way to.</summary>
    public string? MatchOf(string userID) => Get<Tickets>().Ongoing(new Player(userID)).Ticket?.matchID;

    /// <summary>Calls that a game server makes.</summary>
    public TestPlayer GameServer => new(Http) { Key = ServerKey };

    public async Task<TestChat> Listen(TestPlayer player)
    {
        var socket = new ClientWebSocket();
        socket.Options.SetRequestHeader("x-session-token", player.Token);
        await socket.ConnectAsync(new Uri(Url.Replace("http", "ws") + "/api/v1/chat/ws"), CancellationToken.None);
        return new TestChat(socket);
    }

    public async Task<string> Page(string path, params (string, string)[] form)
    {
        var reply = form.Length == 0
            ? await Http.GetAsync(path)
            : await Http.PostAsync(path, new FormUrlEncodedContent(form.Select(field => KeyValuePair.Create(field.Item1, field.Item2))));
        return await reply.Content.ReadAsStringAsync();
    }

    /// <summary>The hidden field of a page.</summary>
    public static string Hidden(string page, string name) => Regex.Match(page, $"name=\"{name}\" value=\"([^\"]*)\"").Groups[1].Value;

    public async ValueTask DisposeAsync()
    {
        Http.Dispose();
        await app.StopAsync();
        await app.DisposeAsync();
        Directory.Delete(Data, recursive: true);
    }
}
