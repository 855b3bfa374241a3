using System.Collections.Concurrent;
using System.Text;
using System.Text.Json;

namespace Tidehold.Server.Agones;

/// <summary>The REST interface of the Agones sidecar. Its tasks never fail; the watch runs in the background and fills a queue.</summary>
sealed class SidecarClient(Uri address) : IDisposable
{
    static readonly TimeSpan RequestTimeout = TimeSpan.FromSeconds(5), ReopenPause = TimeSpan.FromSeconds(1);

    static readonly JsonSerializerOptions Json = new(JsonSerializerDefaults.Web) { PropertyNamingPolicy = JsonNamingPolicy.SnakeCaseLower };

    readonly HttpClient http = Client(address, RequestTimeout);
    readonly CancellationTokenSource disposed = new();

    /// <summary>The records that the watch delivered, in order, for the game's thread to take.</summary>
    public ConcurrentQueue<GameServerRecord> Records { get; } = [];

    /// <summary>What went wrong with the watch, for the log.</summary>
    public ConcurrentQueue<string> Problems { get; } = [];

    /// <summary>Whether the sidecar answers. Its record is queued, since the watch may say nothing until the next change.</summary>
    public Task<bool> Connect() => QueueRecord();

    public Task<bool> Ready() => Post("/ready");
    public Task<bool> Health() => Post("/health");
    public Task<bool> Shutdown() => Post("/shutdown");

    /// <summary>The current record; null if the sidecar doesn't give one.</summary>
    public async Task<GameServerRecord?> GameServer()
    {
        try
        {
            return JsonSerializer.Deserialize<GameServerRecord>(await http.GetStringAsync("/gameserver").ConfigureAwait(false), Json);
        }
        catch (Exception e) when (IsTransportFailure(e) || e is JsonException)
        {
            return null;
        }
    }

    /// <summary>Keeps the watch open until this client is disposed.</summary>
    public void WatchGameServer() => Task.Run(async () =>
    {
        while (true)
        {
            try
            {
                await Watch(disposed.Token);
                Problems.Enqueue("the sidecar closed it; reopening");
            }
            catch (Exception e) when (IsTransportFailure(e))
            {
                Problems.Enqueue($"it broke ({e.Message}); reopening");
            }
            await Task.Delay(ReopenPause, disposed.Token);
            // A change may have been missed meanwhile.
            await QueueRecord();
        }
    });

    public void Dispose()
    {
        disposed.Cancel();
        http.Dispose();
    }

    async Task Watch(CancellationToken stop)
    {
        // The sidecar may hold back even the headers until something changes, so this request has no timeout.
        using var endless = Client(address, Timeout.InfiniteTimeSpan);
        using var lines = new StreamReader(await endless.GetStreamAsync("/watch/gameserver", stop));
        await QueueRecord();
        while (await lines.ReadLineAsync(stop) is { } line)
        {
            if (Parse(line) is { } record) Records.Enqueue(record);
            else if (line.Length > 0) Problems.Enqueue($"a line is no record: {line}");
        }
    }

    async Task<bool> QueueRecord()
    {
        if (await GameServer().ConfigureAwait(false) is not { } record) return false;
        Records.Enqueue(record);
        return true;
    }

    static GameServerRecord? Parse(string line)
    {
        try
        {
            return JsonSerializer.Deserialize<WatchLine>(line, Json)?.Result is { Status: not null } record ? record : null;
        }
        catch (JsonException)
        {
            return null;
        }
    }

    async Task<bool> Post(string path)
    {
        try
        {
            using var body = new StringContent("{}", Encoding.UTF8, "application/json");
            using var reply = await http.PostAsync(path, body).ConfigureAwait(false);
            return reply.IsSuccessStatusCode;
        }
        catch (Exception e) when (IsTransportFailure(e))
        {
            return false;
        }
    }

    static HttpClient Client(Uri address, TimeSpan timeout) =>
        new(new SocketsHttpHandler { UseProxy = false }) { BaseAddress = address, Timeout = timeout };

    static bool IsTransportFailure(Exception e) => e is HttpRequestException or IOException or OperationCanceledException or ObjectDisposedException;

    sealed record WatchLine(GameServerRecord? Result);
}
