namespace Tidehold.Game.Net;

/// <summary>Server: what one player may say in a match, and how often.</summary>
public sealed class ChatRules
{
    public const int MostLetters = 100;

    /// <summary>The one refusal that can meet an honest player.</summary>
    public const string Flood = "comes in a flood";

    /// <summary>Lines stand for five seconds, five at a time: even who writes without end leaves room for others.</summary>
    readonly Allowance messages = new(burst: 5, seconds: 2);

    /// <summary>Why a message is dropped; null lets it pass and counts it.</summary>
    public string? Refusal(string message, double now)
    {
        if (message.Length > MostLetters) return "is too long";
        if (message.Any(char.IsControl)) return "holds control characters";
        return messages.Take(now) ? null : Flood;
    }
}
