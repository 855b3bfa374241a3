namespace Tidehold.Services;

/// <summary>An input of a form.</summary>
sealed record Field(string Name, string Label, string Icon, string Type = "text", string Autocomplete = "off", int Longest = 254)
{
    /// <summary>Nobody fills it in: it tells the browser whose password it may store.</summary>
    public bool IsHidden { get; init; }

    public static readonly Field
        PlayerName = new("name", "User name", "user", Autocomplete: "username", Longest: AccountRules.LongestName),
        Email = new("email", "E-mail", "mail", "email", "email", AccountRules.LongestEmail),
        KnownEmail = Email with { Type = "text", Autocomplete = "username", IsHidden = true },
        NewPassword = new("password", "Password", "lock", "password", "new-password", AccountRules.LongestPassword),
        Code = new("code", "Code from the mail", "mail", Autocomplete: "one-time-code", Longest: 20);
}
