using System.Globalization;
using System.Net;
using System.Net.Sockets;
using System.Text.Json.Serialization;
using Tidehold.Engine;
using Tidehold.Engine.Content;
using Tidehold.Game.Net;
using Tidehold.Server.Agones;

namespace Tidehold.Server;

/// <summary>How a game server is run: a file's settings, then what the start options say otherwise.</summary>
public sealed record ServerSettings
{
    /// <summary>The key is no start option, since other users of the machine can read those.</summary>
    public const string KeyVariable = "TIDEHOLD_SERVER_KEY";

    public ushort Port { get; init; } = 7777;

    /// <summary>The IPv4 address to listen on; 0.0.0.0 for all.</summary>
    public string Listen { get; init; } = "127.0.0.1";

    public RoomSettings Rooms { get; init; } = new();

    /// <summary>Minutes without players after which the server ends by itself. Null for a hosted one.</summary>
    public double? IdleMinutes { get; init; }

    /// <summary>Without one nobody comes with a ticket, and results end in the log.</summary>
    public BackendSettings? Backend { get; init; }

    /// <summary>Set by --agones: the server is one of a fleet, and takes its port and its backend from there.</summary>
    [JsonIgnore]
    public AgonesSettings? Agones { get; init; }

    public static ServerSettings Read(CommandLine arguments)
    {
        var settings = arguments.Option("settings") is { } file ? ReadFile(file) : new ServerSettings();
        if (arguments.Flag("agones")) settings = settings with { Agones = AgonesSettings.FromEnvironment(), Listen = IPAddress.Any.ToString() };
        if (arguments.Option("port") is { } text)
            settings = settings with { Port = ushort.TryParse(text, out var port) ? port : throw new ArgumentException($"--port is a number up to 65535, not '{text}'.") };
        if (arguments.Option("listen") is { } address) settings = settings with { Listen = address };
        if (arguments.Option("ticketless") is { } size)
            settings = settings with { Rooms = settings.Rooms with { Ticketless = true, TeamSize = int.Parse(size) } };
        if (arguments.Flag("observers")) settings = settings with { Rooms = settings.Rooms with { Observers = true } };
        if (arguments.Option("idle-minutes") is { } minutes) settings = settings with { IdleMinutes = double.Parse(minutes, CultureInfo.InvariantCulture) };
        if (arguments.Option("backend") is { } url) settings = settings with { Backend = (settings.Backend ?? new BackendSettings { Url = url }) with { Url = url } };
        if (settings.Backend is { } backend)
            settings = settings with
            {
                Backend = backend with { Name = arguments.Option("name") ?? backend.Name, Key = Environment.GetEnvironmentVariable(KeyVariable) ?? backend.Key },
            };
        arguments.RefuseRest();
        if (!IPAddress.TryParse(settings.Listen, out var listen) || listen.AddressFamily != AddressFamily.InterNetwork)
            throw new ArgumentException($"--listen is an IPv4 address such as 0.0.0.0, not '{settings.Listen}'.");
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
