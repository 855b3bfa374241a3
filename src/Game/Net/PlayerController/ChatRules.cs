namespace Tidehold.Game.Net;

/// <summary>Server: what one player may say in a match, and how often.</summary>
public sealed class ChatRules
{
    public const int MostLetters = 100;

    /// <summary>So many messages pass at once; after that, one a second.</summary>
    const double Burst = 5;

    double allowance = Burst, countedAt;

    /// <summary>Why a message is dropped; null lets it pass and counts it.</summary>
    public string? Refusal(string message, double now)
    {
        if (message.Length > MostLetters) return "is too long";
        if (message.Any(char.IsControl)) return "holds control characters";
        allowance = Math.Min(Burst, allowance + now - countedAt);
        countedAt = now;
        if (allowance < 1) return "comes in a flood";
        allowance--;
        return null;
    }
}
