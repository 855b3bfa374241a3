using System.Threading.RateLimiting;
using Microsoft.AspNetCore.RateLimiting;
using Tidehold.Engine.Net;

namespace Tidehold.Services;

/// <summary>Rate limits, counted by player or by address: never by a text that the caller makes up.</summary>
static class Limits
{
    /// <summary>For log-ins, sign-ups and the account pages: counted by address.</summary>
    public const string Login = "login";

    /// <summary>For what each client outside a match asks once a second: requests over the limit are queued, not refused.</summary>
    public const string Polls = "polls";

    /// <summary>Marks what is on the way into a match: each player has an allowance for it that no neighbour can use up.</summary>
    public static readonly object WayIn = new();

    const string TooOften = "Too many tries. Wait a moment, then try again.";

    public static void Set(RateLimiterOptions options, LimitSettings settings)
    {
        var writesOfPlayer = PartitionedRateLimiter.Create<HttpContext, string>(context =>
            !HttpMethods.IsGet(context.Request.Method) && Player.Of(context) is { } player
                && !context.RequestServices.GetRequiredService<FreeAnswers>().TryTake(player.ID)
                ? RateLimitPartition.GetTokenBucketLimiter(player.ID, _ => Bucket(settings.WriteBurst, settings.WritesPerMinute))
                : RateLimitPartition.GetNoLimiter(""));
        var ownWrites = PartitionedRateLimiter.Create<string, string>(userID =>
            RateLimitPartition.GetTokenBucketLimiter(userID, _ => Bucket(settings.OwnWriteBurst, settings.OwnWritesPerMinute)));
        var writesOfAddress = PartitionedRateLimiter.Create<HttpContext, string>(context =>
            !HttpMethods.IsGet(context.Request.Method) && Player.Of(context) is { } player
                && !(context.GetEndpoint()?.Metadata.Contains(WayIn) == true && ownWrites.AttemptAcquire(player.ID).IsAcquired)
                ? RateLimitPartition.GetTokenBucketLimiter(AddressOf(context), _ => Bucket(settings.AddressWriteBurst, settings.AddressWritesPerMinute))
                : RateLimitPartition.GetNoLimiter(""));
        options.GlobalLimiter = PartitionedRateLimiter.CreateChained(writesOfPlayer, writesOfAddress);
        options.AddPolicy(Login, context => RateLimitPartition.GetTokenBucketLimiter(
            AddressOf(context),
            _ => Bucket(settings.AddressBurst, settings.AddressPerMinute)));
        options.AddPolicy(Polls, context => RateLimitPartition.GetTokenBucketLimiter(
            Player.Of(context)?.ID ?? AddressOf(context),
            _ => new TokenBucketRateLimiterOptions
            {
                TokenLimit = settings.PollBurst,
                TokensPerPeriod = 1,
                ReplenishmentPeriod = TimeSpan.FromMinutes(1) / settings.PollsPerMinute,
                QueueLimit = 16,
            }));
        options.OnRejected = (context, _) => new ValueTask(
            Envelope.Refuse(context.HttpContext, StatusCodes.Status429TooManyRequests, TooOften));
    }

    public static string AddressOf(HttpContext context) =>
        context.Connection.RemoteIpAddress is { } address ? CustomerAddress.Of(address).ToString() : "";

    public static Refusal Refuse() => new(TooOften, StatusCodes.Status429TooManyRequests);

    public static TokenBucketRateLimiterOptions Bucket(int burst, int perMinute) => new()
    {
        TokenLimit = burst,
        TokensPerPeriod = 1,
        ReplenishmentPeriod = TimeSpan.FromMinutes(1) / perMinute,
        QueueLimit = 0,
    };
}
