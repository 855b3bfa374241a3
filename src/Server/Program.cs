/*
 * Runs a game server until its loop ends and returns its ExitCode, which a failed Listen sets to
 * 1.
 */
using Tidehold.Engine;
using Tidehold.Engine.Content;
using Tidehold.Game;
using Tidehold.Server;

return CommandLine.Run(args, static arguments =>
{
    var settings = ServerSettings.Read(arguments);
    using var server = new GameServer(new GameData(ContentFolder.Find()), settings);
    if (server.Start()) new ServerLoop(server).Run(settings.IdleMinutes);
    return server.ExitCode ?? 0;
});
