/*
 * Builds a plain-text mail and, depending only on whether a host is set, writes it into the outbox
 * folder or sends it over SMTP, where a failure reaches the caller as an exception.
 */
using MailKit.Net.Smtp;
using MimeKit;

namespace Tidehold.Services;

/// <summary>Sends mails through the configured server, or puts them into the outbox folder, where a developer finds them.</summary>
sealed class Mailer(Settings settings, DataFolder folder, ILogger<Mailer> log)
{
    public async Task Send(string to, string subject, string text)
    {
        var mail = new MimeMessage { Subject = subject, Body = new TextPart("plain") { Text = text } };
        mail.From.Add(MailboxAddress.Parse(settings.Mail.From));
        mail.To.Add(new MailboxAddress(null, to));

        if (settings.Mail.Host == null)
        {
            Directory.CreateDirectory(folder.Outbox);
            var file = Path.Combine(folder.Outbox, $"{DateTime.Now:yyyy-MM-dd HH.mm.ss} {Secret.ID()}");
            await mail.WriteToAsync(file);
            // The suffix comes only after the write has finished, so a file that ends in .eml
            // holds a whole mail.
            File.Move(file, $"{file}.eml");
            log.LogWarning("No mail server is configured: a mail was put into {Folder}", folder.Outbox);
            return;
        }

        using var smtp = new SmtpClient();
        await smtp.ConnectAsync(settings.Mail.Host, settings.Mail.Port);
        if (settings.Mail.User != null)
        {
            // Connecting without a security option can leave the connection unencrypted, so this
            // check has to come before the password is sent.
            if (!smtp.IsSecure) throw new InvalidOperationException("The mail server offers no encryption, so it doesn't get our password.");
            await smtp.AuthenticateAsync(settings.Mail.User, settings.Mail.Password ?? "");
        }
        await smtp.SendAsync(mail);
        await smtp.DisconnectAsync(quit: true);
    }
}
