namespace Tidehold.Services;

/// <summary>Ends a backend on a player's own machine once nobody has needed it for a while.</summary>
sealed class Idleness(Settings settings, ChatConnections chat, TimeProvider time, IHostApplicationLifetime life) : BackgroundService
{
    static readonly TimeSpan interval = TimeSpan.FromSeconds(20);

    long lastRequest = time.GetTimestamp();

    public void Note() => Interlocked.Exchange(ref lastRequest, time.GetTimestamp());

    protected override async Task ExecuteAsync(CancellationToken stopping)
    {
        if (settings.IdleMinutes is not { } minutes) return;
        do await Task.Delay(interval, time, stopping);
        while (chat.Count > 0 || time.GetElapsedTime(Interlocked.Read(ref lastRequest)).TotalMinutes < minutes);
        life.StopApplication();
    }
}
