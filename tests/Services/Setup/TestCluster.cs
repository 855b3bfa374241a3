/*
 * Plays both sides of Agones that the code under test speaks to, from a single web application and
 * a single State. A game server posts its calls to the sidecar address and follows its record on
 * the watch; the backend asks for an allocation at the HTTPS address. State goes from Scheduled to
 * Ready, Allocated or Shutdown, by these calls or by a test's ChangeState. Calls keeps what was
 * posted, in order.
 */
using System.Collections.Concurrent;
using System.Text.Json;
using System.Text.Json.Nodes;
using System.Threading.Channels;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Hosting;
using Microsoft.AspNetCore.Http;
using Microsoft.Extensions.Logging;
using Tidehold.Server.Agones;

namespace Tidehold.Services.Tests;

/// <summary>A double of Agones with one game server: its sidecar over HTTP, and the cluster's allocation call over HTTPS.</summary>
public sealed class TestCluster : IAsyncDisposable
{
    public const string ServerName = "tidehold-abc12", Token = "the-service-account";

    readonly TestCertificate certificate = new();
    /// <summary>
    /// Unbounded, so a test can write lines before anybody watches; they wait here until the watch
    /// is read.
    /// </summary>
    readonly Channel<string?> watch = Channel.CreateUnbounded<string?>();
    readonly Uri sidecar = new($"http://127.0.0.1:{FreePort.Find()}"), api = new($"https://127.0.0.1:{FreePort.Find()}");
    readonly WebApplication app;

    public TestCluster()
    {
        // The backend gets this folder as its service account, so the token must lie here before
        // it makes an allocation.
        File.WriteAllText(Path.Combine(certificate.Folder, "token"), Token);
        // Both addresses belong to one application. A shutdown timeout of 0 keeps a watch that is
        // still open from holding up the end of a test.
        var builder = WebApplication.CreateSlimBuilder(["--urls", $"{sidecar};{api}", "--shutdownTimeoutSeconds=0", .. certificate.Settings]);
        // Without the usual watch for a renewed certificate, which can block a start for ever.
        builder.WebHost.UseKestrelHttpsConfiguration().ConfigureKestrel((context, server) => server.Configure(context.Configuration.GetSection("Kestrel")));
        builder.Logging.ClearProviders();
        app = builder.Build();
        app.MapGet("/gameserver", () => Record);
        app.MapGet("/watch/gameserver", Watch);
        // Takes a single path segment, such as "/ready" or "/health"; the longer allocation path
        // below can't fall into it.
        app.MapPost("/{call}", Answer);
        app.MapPost("/apis/allocation.agones.dev/v1/namespaces/games/gameserverallocations", Allocate);
    }

    /// <summary>
    /// Null gives a record and an allocation with an empty list of ports.
    /// </summary>
    public long? Port { get; set; } = FreePort.Find();
    public string State { get; private set; } = "Scheduled";
    public bool RefusesReady { get; set; }

    /// <summary>Answers allocations in the cluster's place.</summary>
    public Func<Task<IResult>>? OnAllocation { get; set; }

    /// <summary>What was posted: "ready", "health", "shutdown" or "allocation".</summary>
    public ConcurrentQueue<string> Calls { get; } = [];

    public string[] BackendSettings =>
    [
        "--Fleet:Name=tidehold", "--Fleet:Namespace=games", $"--Fleet:Key={TestBackend.ServerKey}", "--Fleet:Players=10",
        $"--Fleet:ApiUrl={api}", $"--Fleet:ServiceAccount={certificate.Folder}",
    ];

    object[] Ports => Port == null ? [] : [new { name = "default", port = Port }];

    /// <summary>
    /// Built anew at each read, so it shows the State and Port of that moment.
    /// </summary>
    string Record => JsonSerializer.Serialize(new
    {
        object_meta = new { name = ServerName, uid = "1234-5678", generation = "0" },
        status = new { state = State, address = "127.0.0.1", ports = Ports, players = (object?)null },
    });

    public Task Start() => app.StartAsync();

    public AgonesSettings ServerSettings(string config)
    {
        var file = Path.Combine(certificate.Folder, "config.json");
        File.WriteAllText(file, config);
        return new AgonesSettings(sidecar, file, TestBackend.ServerKey);
    }

    /// <summary>
    /// State is set before the record is written, so the watch carries the new one. With isWatched
    /// false the change shows only to those who ask for the record.
    /// </summary>
    public void ChangeState(string state, bool isWatched = true)
    {
        State = state;
        if (isWatched) SendOnWatch($$"""{"result":{{Record}}}""");
    }

    /// <summary>Null ends the watch.</summary>
    public void SendOnWatch(string? line) => watch.Writer.TryWrite(line);

    public async ValueTask DisposeAsync()
    {
        // Ends the reading loop of an open watch before the application is taken down.
        watch.Writer.Complete();
        await app.DisposeAsync();
        certificate.Dispose();
    }

    async Task Watch(HttpResponse response, CancellationToken aborted)
    {
        // Without its headers the request would count as open, and the tests' clock stand still.
        await response.Body.FlushAsync(aborted);
        await foreach (var line in watch.Reader.ReadAllAsync(aborted))
        {
            // Ends only this response; the channel stays open, so a client that connects again
            // reads the lines that follow.
            if (line == null) return;
            await response.WriteAsync($"{line}\n", aborted);
        }
    }

    IResult Answer(string call, JsonObject body)
    {
        // Noted before the checks, so a refused "ready" is counted too.
        Calls.Enqueue(call);
        // A body with any field is refused, whatever the call. An empty "ready" is refused only
        // while RefusesReady is set.
        if (body.Count > 0 || call == "ready" && RefusesReady) return Results.BadRequest();
        // A "health" leaves the state alone; "ready" leads to Ready and any other call to
        // Shutdown.
        if (call != "health") ChangeState(call == "ready" ? "Ready" : "Shutdown");
        return Results.Text("{}");
    }

    async Task<IResult> Allocate(HttpRequest request, JsonObject body)
    {
        // The plain HTTP address serves this route too, so the scheme is checked along with the
        // token.
        if (!request.IsHttps || request.Headers.Authorization != $"Bearer {Token}") return Results.Unauthorized();
        // Compared as text, so the order of the fields counts as well as their values.
        if (body.ToJsonString() != """
            {"apiVersion":"allocation.agones.dev/v1","kind":"GameServerAllocation","spec":{"selectors":[{"matchLabels":{"agones.dev/fleet":"tidehold"}}]}}
            """) return Results.BadRequest();
        Calls.Enqueue("allocation");
        // Stands before the look at State, so a test's own answer neither needs a ready server nor
        // changes it.
        if (OnAllocation != null) return await OnAllocation();
        // Having no server to give is no HTTP error: the reply is 201 as for a success, and only
        // its state tells.
        if (State != "Ready") return Results.Json(new { status = new { state = "UnAllocated" } }, statusCode: 201);
        // Before the reply, which reads State and must say Allocated. The watch is thereby told
        // first.
        ChangeState("Allocated");
        return Results.Json(new { status = new { state = State, gameServerName = ServerName, address = "127.0.0.1", ports = Ports } }, statusCode: 201);
    }
}
