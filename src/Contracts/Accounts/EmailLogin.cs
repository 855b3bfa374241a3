namespace Tidehold.Model;

/// <summary>A log-in with the account's e-mail address.</summary>
public sealed record EmailLogin(string? email, string? password);
