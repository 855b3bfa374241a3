namespace Tidehold.Services;

static class Clock
{
    /// <summary>The time as the database stores it: milliseconds since 1970, UTC.</summary>
    public static long NowMilliseconds(this TimeProvider time) => time.GetUtcNow().ToUnixTimeMilliseconds();
}
