using System.Threading.RateLimiting;
using Microsoft.AspNetCore.RateLimiting;

namespace Tidehold.Services;

/// <summary>Keeps guessers from the door, and clients that ask without a pause at a walking pace.</summary>
static class Limits
{
    /// <summary>For log-ins, sign-ups and the account pages: counted by address.</summary>
    public const string Door = "door";

    /// <summary>For what a searching party asks over and over: each question waits for its turn, none is lost.</summary>
    public const string Polls = "polls";

    const string TooOften = "Too many tries. Wait a moment, then try again.";

    public static void Set(RateLimiterOptions options, LimitSettings settings)
    {
        options.AddPolicy(Door, context => RateLimitPartition.GetTokenBucketLimiter(
            context.Connection.RemoteIpAddress?.ToString() ?? "",
            _ => Bucket(settings.AddressBurst, settings.AddressPerMinute)));
        options.AddPolicy(Polls, context => RateLimitPartition.GetTokenBucketLimiter(
            context.Request.Headers[Player.TokenHeader].ToString(),
            _ => new TokenBucketRateLimiterOptions
            {
                TokenLimit = 8,
                TokensPerPeriod = 1,
                ReplenishmentPeriod = TimeSpan.FromMilliseconds(200),
                QueueLimit = 16,
            }));
        options.OnRejected = (context, _) => new ValueTask(
            Envelope.Refuse(context.HttpContext, StatusCodes.Status429TooManyRequests, TooOften));
    }

    public static Refusal Refuse() => new(TooOften, StatusCodes.Status429TooManyRequests);

    public static TokenBucketRateLimiterOptions Bucket(int burst, int perMinute) => new()
    {
        TokenLimit = burst,
        TokensPerPeriod = 1,
        ReplenishmentPeriod = TimeSpan.FromMinutes(1) / perMinute,
        QueueLimit = 0,
    };
}
