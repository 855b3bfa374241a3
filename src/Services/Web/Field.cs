namespace Tidehold.Services;

/// <summary>An input of a form.</summary>
sealed record Field(string Name, string Label, string Icon, string Type = "text", string Autocomplete = "off", int Longest = 254)
{
    public static readonly Field
        PlayerName = new("name", "User name", "user", Autocomplete: "username", Longest: AccountRules.LongestName),
        Email = new("email", "E-mail", "mail", "email", "email", AccountRules.LongestEmail),
        NewPassword = new("password", "Password", "lock", "password", "new-password", AccountRules.LongestPassword),
        Code = new("code", "Code from the mail", "mail", Autocomplete: "one-time-code", Longest: 20);
}
