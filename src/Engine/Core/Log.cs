namespace Tidehold.Engine;

/// <summary>The severity of a log line.</summary>
public enum LogLevel
{
    Debug,
    Info,
    Warning,
    Error,
}

/// <summary>
/// A peer's log. Nobody can forge a line in it or make it grow without bound: texts are escaped and cut, and whatever can
/// repeat is capped per minute.
/// </summary>
public sealed class Log(string peer, Action<LogLevel, string>? sink = null)
{
    /// <summary>The environment variable that names the least level, as "debug". The programs that a client starts inherit it.</summary>
    public const string LevelVariable = "TIDEHOLD_LOG_LEVEL";

    const int LinesPerKind = 20, InfoLines = 600;
    const int LongestOutsideText = 300, LongestText = 8000;

    readonly Action<LogLevel, string> sink = sink ?? ((level, text) => ToConsole(peer, level, text));
    readonly Dictionary<string, int> cappedLines = [];
    double secondsIntoMinute;

    public LogLevel Least { get; set; } =
        Enum.TryParse<LogLevel>(Environment.GetEnvironmentVariable(LevelVariable), ignoreCase: true, out var level) ? level : LogLevel.Info;

    public void Debug(string text) => Write(LogLevel.Debug, text);
    public void Warning(string text) => Write(LogLevel.Warning, text);
    public void Error(string text) => Write(LogLevel.Error, text);

    /// <summary>All of these share one wide cap, since clients cause them by coming and going.</summary>
    public void Info(string text)
    {
        if (IsUnderCap(LogLevel.Info, "Info lines", InfoLines)) Write(LogLevel.Info, text);
    }

    /// <summary>A step that threw and was ended; everything else goes on. Capped per step.</summary>
    public void Failure(string step, Exception e) => Capped(LogLevel.Error, $"{step} failed", e.ToString());

    /// <summary>Bad input from outside. Capped per kind.</summary>
    public void Outside(string kind, string text) => Capped(LogLevel.Warning, kind, LogText.Cut(text, LongestOutsideText));

    /// <summary>Something that may happen every frame: only the first lines of its kind are logged in each minute.</summary>
    public void Capped(LogLevel level, string kind, string text)
    {
        if (IsUnderCap(level, kind, LinesPerKind)) Write(level, $"{kind}: {text}");
    }

    /// <summary>Lets the peer's time pass; each minute the caps start again.</summary>
    internal void Advance(double seconds)
    {
        if ((secondsIntoMinute += seconds) < TimeSpan.SecondsPerMinute) return;
        secondsIntoMinute = 0;
        cappedLines.Clear();
    }

    bool IsUnderCap(LogLevel level, string kind, int cap)
    {
        var lines = cappedLines[kind] = cappedLines.GetValueOrDefault(kind) + 1;
        if (lines == cap + 1) Write(level, $"{kind}: further ones are not logged in this minute");
        return lines <= cap;
    }

    void Write(LogLevel level, string text)
    {
        if (level >= Least) sink(level, LogText.Escape(LogText.Cut(text, LongestText), keepsLines: level is LogLevel.Error or LogLevel.Debug));
    }

    static void ToConsole(string peer, LogLevel level, string text)
    {
        var writer = level == LogLevel.Error ? Console.Error : Console.Out;
        writer.WriteLine($"{WallClock.Now:yyyy-MM-dd HH:mm:ss.fff} {peer} {level.ToString().ToLowerInvariant()}: {text}");
    }
}
