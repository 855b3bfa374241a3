using Tidehold.Engine;
using Tidehold.Engine.Content;
using Tidehold.Game;
using Tidehold.Server;
using Tidehold.Server.Bench;

var arguments = new CommandLine(args);
try
{
    if (arguments.Next() == "bench") return BenchCommand.Run();
    var settings = ServerSettings.Read(arguments);
    using var server = new GameServer(new GameData(ContentFolder.Find()), settings);
    if (!server.Start()) return 1;
    server.Peer.Log.Info($"Listening on port {settings.Port}");
    ServerLoop.Run(server, settings.IdleMinutes);
    return 0;
}
catch (Exception e) when (e is ArgumentException or FormatException or InvalidDataException or IOException)
{
    Console.Error.WriteLine(e.Message);
    return 1;
}
