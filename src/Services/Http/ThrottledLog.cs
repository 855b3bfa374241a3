namespace Tidehold.Services;

/// <summary>For warnings that would repeat every second: each text is logged once a minute, and only a few different ones.</summary>
sealed class ThrottledLog<T>(ILogger<T> log, TimeProvider time)
{
    const int TextsPerMinute = 20;

    readonly HashSet<string> logged = [];
    long minuteStart;

    public void Warning(string text)
    {
        lock (logged)
        {
            if (logged.Count == 0 || time.GetElapsedTime(minuteStart).TotalMinutes >= 1)
            {
                logged.Clear();
                minuteStart = time.GetTimestamp();
            }
            if (logged.Count < TextsPerMinute && logged.Add(text)) log.LogWarning("{Text}", text);
        }
    }
}
