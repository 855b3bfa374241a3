/*
 * Checks the options and the environment first, then builds one Crew and drives its frames on the
 * calling thread until the crew has ended.
 */
using Tidehold.Engine.Content;
using Tidehold.Engine.Storage;
using Tidehold.Game;
using Tidehold.Game.Backend;
using Tidehold.Server;

namespace Tidehold.StandIns;

/// <summary>Fills the empty seats of those who search at a backend, for as long as it runs.</summary>
static class QueueCommand
{
    public static int Run(string backendUrl, CommandLine arguments)
    {
        var folder = arguments.Option("data") ?? throw new ArgumentException("--data names the folder in which the stand-ins keep their accounts.");
        var key = Environment.GetEnvironmentVariable(ServerSettings.KeyVariable)
            ?? throw new ArgumentException($"{ServerSettings.KeyVariable} must hold the key of one of the backend's game servers.");
        var backend = new BackendOptions(backendUrl) { GameServer = arguments.Option("server") };
        arguments.RefuseRest();

        using var crew = new Crew(new GameData(ContentFolder.Find()), backend, key, number => new FileSecretStore(Path.Combine(folder, $"{number + 1}")));
        RealTime.Run(crew.Frame, () => crew.HasEnded);
        return 0;
    }
}
