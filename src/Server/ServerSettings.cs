using System.Net;
using System.Net.Sockets;
using System.Text.Json.Serialization;
using Tidehold.Engine;
using Tidehold.Engine.Content;
using Tidehold.Engine.Net;
using Tidehold.Game.Net;
using Tidehold.Server.Agones;

namespace Tidehold.Server;

/// <summary>How a game server is run: a file's settings, then what the start options say otherwise.</summary>
public sealed record ServerSettings
{
    /// <summary>The key is no start option, since other users of the machine can read those.</summary>
    public const string KeyVariable = "TIDEHOLD_SERVER_KEY";

    public ushort Port { get; init; } = Network.DefaultPort;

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

    internal static string? KeyFromEnvironment => Environment.GetEnvironmentVariable(KeyVariable) is { Length: > 0 } key ? key : null;

    public static ServerSettings Read(CommandLine arguments)
    {
        var stored = arguments.Option("settings") is { } file ? ReadFile(file) : new ServerSettings();
        var isInFleet = arguments.Flag("agones");
        var ticketlessSize = arguments.Number<int>("ticketless");
        var settings = new ServerSettings
        {
            Port = arguments.Number<ushort>("port") ?? stored.Port,
            Listen = arguments.Option("listen") ?? (isInFleet ? IPAddress.Any.ToString() : stored.Listen),
            Rooms = stored.Rooms with
            {
                Ticketless = ticketlessSize != null || stored.Rooms.Ticketless,
                TeamSize = ticketlessSize ?? stored.Rooms.TeamSize,
                Observers = arguments.Flag("observers") || stored.Rooms.Observers,
            },
            IdleMinutes = arguments.Number<double>("idle-minutes") ?? stored.IdleMinutes,
            Backend = ReadBackend(arguments, stored.Backend),
            Agones = isInFleet ? AgonesSettings.FromEnvironment() : null,
        };
        arguments.RefuseRest();
        if (!IPAddress.TryParse(settings.Listen, out var listen) || listen.AddressFamily != AddressFamily.InterNetwork)
            throw new ArgumentException($"--listen is an IPv4 address such as 0.0.0.0, not '{settings.Listen}'.");
        // Throws for a team size that no match has.
        _ = settings.Rooms.TeamType;
        return settings;
    }

    static BackendSettings? ReadBackend(CommandLine arguments, BackendSettings? stored)
    {
        if ((arguments.Option("backend") ?? stored?.Url) is not { } url) return null;
        return new BackendSettings
        {
            Url = BackendSettings.BaseUrlOf(url) ?? throw new ArgumentException($"--backend is an http or https address, not '{url}'."),
            Name = arguments.Option("name") ?? stored?.Name ?? BackendSettings.DefaultName,
            Key = KeyFromEnvironment ?? stored?.Key ?? throw new ArgumentException($"--backend needs the server's key in {KeyVariable}."),
        };
    }

    static ServerSettings ReadFile(string file)
    {
        var folder = new ContentFolder(Path.GetDirectoryName(Path.GetFullPath(file))!);
        var settings = folder.Read<ServerSettings>(Path.GetFileName(file));
        folder.ThrowIfWrong();
        return settings!;
    }
}
