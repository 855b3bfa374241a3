using System.Globalization;
using Tidehold.Engine;
using Tidehold.Engine.Content;
using Tidehold.Game.Net;

namespace Tidehold.Server;

/// <summary>How a game server is run: a file's settings, then what the start options say otherwise.</summary>
public sealed record ServerSettings
{
    /// <summary>Not a start option, since others on the machine can read those.</summary>
    public const string KeyVariable = "TIDEHOLD_SERVER_KEY";

    public ushort Port { get; init; } = 7777;
    public RoomSettings Rooms { get; init; } = new();

    /// <summary>Minutes without players after which the server ends by itself. Nothing for one that serves others.</summary>
    public double? IdleMinutes { get; init; }

    /// <summary>Without one nobody comes with a ticket, and results end in the log.</summary>
    public BackendSettings? Backend { get; init; }

    public static ServerSettings Read(CommandLine arguments)
    {
        var settings = arguments.Option("settings") is { } file ? ReadFile(file) : new ServerSettings();
        if (arguments.Option("port") is { } text)
            settings = settings with { Port = ushort.TryParse(text, out var port) ? port : throw new ArgumentException($"--port is a number up to 65535, not '{text}'.") };
        if (arguments.Option("ticketless") is { } size)
            settings = settings with { Rooms = settings.Rooms with { Ticketless = true, TeamSize = int.Parse(size) } };
        if (arguments.Option("idle-minutes") is { } minutes) settings = settings with { IdleMinutes = double.Parse(minutes, CultureInfo.InvariantCulture) };
        if (arguments.Option("backend") is { } url)
            settings = settings with { Backend = new BackendSettings { Url = url, Key = Environment.GetEnvironmentVariable(KeyVariable) } };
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
