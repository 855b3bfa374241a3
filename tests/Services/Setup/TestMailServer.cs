/*
 * Plays an SMTP server for a single connection and keeps each line the client says. Receiving
 * starts in the constructor, and Mail completes when the client ends its mail or hangs up, so a
 * test sends first and then awaits Mail.
 */
using System.Net;
using System.Net.Sockets;

namespace Tidehold.Services.Tests;

/// <summary>Takes one mail, as mail servers do.</summary>
public sealed class TestMailServer : IDisposable
{
    readonly TcpListener listener = new(IPAddress.Loopback, 0);

    public TestMailServer()
    {
        // Port 0 becomes a real port only here, so Settings can be read only after this.
        listener.Start();
        Mail = Receive();
    }

    public string[] Settings => ["--Mail:Host=127.0.0.1", $"--Mail:Port={((IPEndPoint)listener.LocalEndpoint).Port}"];

    /// <summary>Everything that was said up to the end of the mail.</summary>
    public Task<string> Mail { get; }

    public void Dispose() => listener.Dispose();

    async Task<string> Receive()
    {
        using var connection = await listener.AcceptTcpClientAsync();
        using var reader = new StreamReader(connection.GetStream());
        await using var writer = new StreamWriter(connection.GetStream()) { AutoFlush = true, NewLine = "\r\n" };
        // In SMTP the server speaks first; a client waits for this greeting.
        await writer.WriteLineAsync("220 harbour");
        var heard = new List<string>();
        while (await reader.ReadLineAsync() is { } line)
        {
            heard.Add(line);
            // A lone dot ends the text of a mail.
            if (line == ".")
            {
                await writer.WriteLineAsync("250 taken");
                break;
            }
            // From DATA on the lines are the mail itself and get no reply; before it each command
            // is answered with 250.
            if (line == "DATA") await writer.WriteLineAsync("354 go on");
            else if (!heard.Contains("DATA")) await writer.WriteLineAsync("250 harbour");
        }
        return string.Join('\n', heard);
    }
}
