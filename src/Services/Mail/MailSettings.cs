namespace Tidehold.Services;

/// <summary>The mail server to send through. Without a host, mails go into a folder.</summary>
public sealed class MailSettings
{
    public string? Host { get; set; }
    public int Port { get; set; } = 587;
    public string? User { get; set; }
    public string? Password { get; set; }
    public string From { get; set; } = "Tidehold <noreply@localhost>";
}
