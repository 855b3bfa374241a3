/*
 * Checks how a game server's settings are put together from command line and file, and that a bad
 * option is refused with a message naming it.
 */
using Tidehold.Server;

namespace Tidehold.Services.Tests;

public sealed class ServerSettingsTests : IDisposable
{
    readonly string file = Path.GetTempFileName();

    public void Dispose() => File.Delete(file);

    [Fact]
    public void Options_go_before_the_file_and_the_backends_address_loses_its_last_slash()
    {
        File.WriteAllText(file, """{ "port": 7000, "idleMinutes": 3, "backend": { "url": "http://one", "name": "harbour", "key": "k" } }""");

        // The options override single values, not whole sections: port 7001 replaces 7000 and the
        // address is replaced, while idleMinutes and the backend's name still come from the file.
        var settings = ServerSettings.Read(new CommandLine(["--settings", file, "--port", "7001", "--backend", "https://two:7778/"]));

        Assert.Equal(7001, settings.Port);
        Assert.Equal(3, settings.IdleMinutes);
        Assert.Equal(("https://two:7778", "harbour"), (settings.Backend!.Url, settings.Backend.Name));
    }

    /// <summary>
    /// In the second row the next word is itself an option, so it isn't taken as the port.
    /// 99999999999 is too large for a 32-bit integer, and the last address lacks its scheme.
    /// </summary>
    [Theory]
    [InlineData("--port 70000", "--port")]
    [InlineData("--port --observers", "--port needs a value")]
    [InlineData("--ticketless 99999999999", "--ticketless")]
    [InlineData("--idle-minutes soon", "--idle-minutes")]
    [InlineData("--listen everywhere", "--listen")]
    [InlineData("--backend play.example.org:7778", "--backend is an http or https address")]
    public void An_option_that_cannot_work_is_named(string words, string named) =>
        Assert.Contains(named, Assert.Throws<ArgumentException>(() => ServerSettings.Read(new CommandLine(words.Split(' ')))).Message);
}
