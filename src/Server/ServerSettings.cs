using Tidehold.Engine;
using Tidehold.Engine.Content;
using Tidehold.Game.Net;

namespace Tidehold.Server;

/// <summary>How a game server is run: a file's settings, then what the start options say otherwise.</summary>
public sealed record ServerSettings
{
    public ushort Port { get; init; } = 7777;
    public RoomSettings Rooms { get; init; } = new();

    public static ServerSettings Read(CommandLine arguments)
    {
        var settings = arguments.Option("settings") is { } file ? ReadFile(file) : new ServerSettings();
        if (arguments.Option("port") is { } text)
            settings = settings with { Port = ushort.TryParse(text, out var port) ? port : throw new ArgumentException($"--port is a number up to 65535, not '{text}'.") };
        arguments.RefuseRest();
        _ = settings.Rooms.TeamType;
        return settings;
    }

    static ServerSettings ReadFile(string file)
    {
        var folder = new ContentFolder(Path.GetDirectoryName(Path.GetFullPath(file))!);
        var settings = folder.Read<ServerSettings>(Path.GetFileName(file));
        folder.ThrowIfWrong();
        return settings!;
    }
}
