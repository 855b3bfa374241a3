using System.Collections.Concurrent;

namespace Tidehold.Services;

/// <summary>
/// Whoever is asked may answer for nothing: each question frees one of his next requests from his rate limit. So nobody can
/// use up another player's limit by inviting him.
/// </summary>
sealed class FreeAnswers
{
    readonly ConcurrentDictionary<string, int> left = new();

    public void Add(string userID) => left.AddOrUpdate(userID, 1, static (_, count) => count + 1);

    public bool TryTake(string userID)
    {
        while (left.TryGetValue(userID, out var count))
            if (count == 1 ? left.TryRemove(new(userID, count)) : left.TryUpdate(userID, count - 1, count)) return true;
        return false;
    }
}
