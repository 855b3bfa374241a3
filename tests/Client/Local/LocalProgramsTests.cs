namespace Tidehold.Client.Tests;

public sealed class LocalProgramsTests
{
    [Fact]
    public async Task A_second_player_leaves_a_game_alone_that_the_first_has_opened_to_others()
    {
        var data = Directory.CreateTempSubdirectory("programs").FullName;
        var (backend, server) = (FreePort.Find(), FreePort.Find());
        try
        {
            // An address of this machine's own, where the game server then listens alone.
            await new LocalPrograms(data, host: "127.0.0.2", backend, server).Start(replacesOutdated: true);
            var running = Notes();
            await new LocalPrograms(data, host: null, backend, server).Start(replacesOutdated: true);
            Assert.Equal(running, Notes());
        }
        finally
        {
            LocalPrograms.Stop(data);
            Directory.Delete(data, recursive: true);
        }

        string[] Notes() => [.. Directory.GetFiles(Path.Combine(data, "local"), "*.running.json").Order().Select(File.ReadAllText)];
    }
}
