using System.Threading.RateLimiting;

namespace Tidehold.Services;

/// <summary>Rate limits for one account. A stranger's wrong passwords lock out his own address, not the owner.</summary>
sealed class AccountLimit(Settings settings) : IDisposable
{
    readonly PartitionedRateLimiter<string> strict = Create(settings.Limits.AccountBurst, settings.Limits.AccountPerMinute);
    readonly PartitionedRateLimiter<string> total = Create(settings.Limits.AccountTotalBurst, settings.Limits.AccountTotalPerMinute);

    public void CountLogin(string login, string address)
    {
        Take(strict, $"{address} {login}");
        Take(total, login);
    }

    /// <summary>Asking for a code, and trying one. There is no total: strangers must not keep the owner from either.</summary>
    public void CountReset(string email, string address) => Take(strict, $"{address} reset {email}");

    public void Dispose()
    {
        strict.Dispose();
        total.Dispose();
    }

    static PartitionedRateLimiter<string> Create(int burst, int perMinute) => PartitionedRateLimiter.Create<string, string>(key =>
        RateLimitPartition.GetTokenBucketLimiter(key.ToLowerInvariant(), _ => Limits.Bucket(burst, perMinute)));

    static void Take(PartitionedRateLimiter<string> limiter, string key)
    {
        using var lease = limiter.AttemptAcquire(key);
        if (!lease.IsAcquired) throw Limits.Refuse();
    }
}
