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
/// A peer's log. What outsiders can cause goes through <see cref="Outside"/>, which stops repeating itself.
/// </summary>
public sealed class Log(string peer, Action<LogLevel, string>? sink = null)
{
    /// <summary>The environment variable that names the least level, as "debug". The programs that a client starts inherit it.</summary>
    public const string LevelVariable = "TIDEHOLD_LOG_LEVEL";

    const int LinesPerKind = 20;

    readonly Action<LogLevel, string> sink = sink ?? ((level, text) => ToConsole(peer, level, text));
    readonly Dictionary<string, int> cappedLines = [];

    public LogLevel Least { get; set; } =
        Enum.TryParse<LogLevel>(Environment.GetEnvironmentVariable(LevelVariable), ignoreCase: true, out var level) ? level : LogLevel.Info;

    public void Debug(string text) => Write(LogLevel.Debug, text);
    public void Info(string text) => Write(LogLevel.Info, text);
    public void Warning(string text) => Write(LogLevel.Warning, text);
    public void Error(string text) => Write(LogLevel.Error, text);

    /// <summary>A step that failed and was ended; everything else goes on.</summary>
    public void Failure(string step, Exception e) => Error($"{step} failed: {e}");

    /// <summary>Something wrong that came from outside; each kind is logged a bounded number of times.</summary>
    public void Outside(string kind, string text) => Capped(LogLevel.Warning, kind, text);

    /// <summary>Something that may happen every frame; each kind is logged a bounded number of times.</summary>
    public void Capped(LogLevel level, string kind, string text)
    {
        var lines = cappedLines[kind] = cappedLines.GetValueOrDefault(kind) + 1;
        if (lines <= LinesPerKind) Write(level, $"{kind}: {text}");
        if (lines == LinesPerKind) Write(level, $"{kind}: further ones are not logged");
    }

    void Write(LogLevel level, string text)
    {
        if (level >= Least) sink(level, text);
    }

    static void ToConsole(string peer, LogLevel level, string text)
    {
        var writer = level == LogLevel.Error ? Console.Error : Console.Out;
        writer.WriteLine($"{WallClock.Now:yyyy-MM-dd HH:mm:ss.fff} {peer} {level.ToString().ToLowerInvariant()}: {text}");
    }
}
