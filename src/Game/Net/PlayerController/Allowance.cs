namespace Tidehold.Game.Net;

/// <summary>Server: how often a player may put something on the screens of others: so often at once, after that once in so many seconds.</summary>
public sealed class Allowance(int burst, double seconds)
{
    double left = burst, countedAt;

    /// <summary>False when he has had his share for now.</summary>
    public bool Take(double now)
    {
        left = Math.Min(burst, left + (now - countedAt) / seconds);
        countedAt = now;
        if (left < 1) return false;
        left--;
        return true;
    }
}
