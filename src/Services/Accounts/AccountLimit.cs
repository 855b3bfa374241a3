using System.Threading.RateLimiting;

namespace Tidehold.Services;

/// <summary>Counts the tries at one account, from wherever they come.</summary>
sealed class AccountLimit(Settings settings) : IDisposable
{
    readonly PartitionedRateLimiter<string> tries = PartitionedRateLimiter.Create<string, string>(login =>
        RateLimitPartition.GetTokenBucketLimiter(login.ToLowerInvariant(),
            _ => Limits.Bucket(settings.Limits.AccountBurst, settings.Limits.AccountPerMinute)));

    public void Knock(string login)
    {
        using var lease = tries.AttemptAcquire(login);
        if (!lease.IsAcquired) throw Limits.Refuse();
    }

    public void Dispose() => tries.Dispose();
}
