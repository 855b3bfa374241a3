namespace Tidehold.Services;

/// <summary>Ends a backend on a player's own machine once nobody has needed it for a while.</summary>
sealed class Idleness(Settings settings, ChatConnections chat, TimeProvider time, IHostApplicationLifetime life) : BackgroundService
{
    static readonly TimeSpan Interval = TimeSpan.FromSeconds(20);

    long lastRequest = time.GetTimestamp();

    public void Reset() => Interlocked.Exchange(ref lastRequest, time.GetTimestamp());

    /// <summary>Requests with a server's key don't count: they keep coming while nobody plays.</summary>
    public Task Watch(HttpContext context, RequestDelegate next)
    {
        if (!GameServer.IsClaimedBy(context.Request)) Reset();
        return next(context);
    }

    protected override async Task ExecuteAsync(CancellationToken stopping)
    {
        if (settings.IdleMinutes is not { } minutes) return;
        do await Task.Delay(Interval, time, stopping);
        while (chat.Count > 0 || time.GetElapsedTime(Interlocked.Read(ref lastRequest)).TotalMinutes < minutes);
        life.StopApplication();
    }
}
