/*
 * Checks what a player typed and returns the text to store, or refuses it with a message. Name and
 * Email trim first and return the trimmed text; Password keeps spaces, which count towards its
 * length.
 */
using System.Text.RegularExpressions;

namespace Tidehold.Services;

/// <summary>What names, e-mail addresses and passwords may look like.</summary>
static partial class AccountRules
{
    /// <summary>
    /// Accounts.LogIn also uses the two longest lengths, to bound what it looks up and hashes.
    /// </summary>
    public const int ShortestName = 3, LongestName = 20, ShortestPassword = 8, LongestPassword = 128, LongestEmail = 254;

    /// <summary>A name has no "@": so a log-in can tell it from an e-mail address.</summary>
    public static string Name(string? text)
    {
        text = text?.Trim();
        // Length counts after trimming: " Al " has two characters and is refused, as is null.
        Refusal.Unless(text is { Length: >= ShortestName and <= LongestName } && NamePattern().IsMatch(text),
            $"A name has {ShortestName} to {LongestName} letters, digits, +, - or _.");
        return text;
    }

    public static string Email(string? text)
    {
        text = text?.Trim();
        Refusal.Unless(text is { Length: <= LongestEmail } && EmailPattern().IsMatch(text), "This is not an e-mail address.");
        return text;
    }

    public static string Password(string? text)
    {
        Refusal.Unless(text is { Length: >= ShortestPassword and <= LongestPassword },
            $"A password has {ShortestPassword} to {LongestPassword} characters.");
        return text;
    }

    [GeneratedRegex(@"^[A-Za-z0-9+_-]+\z")]
    private static partial Regex NamePattern();

    [GeneratedRegex(@"^[^\s@<>,;:""()\\]+@[^\s@<>,;:""()\\]+\.[^\s@<>,;:""()\\]+\z")]
    private static partial Regex EmailPattern();
}
