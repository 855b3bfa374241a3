namespace Tidehold.Services;

/// <summary>What an operator sets: in appsettings.json, in the environment or on the command line.</summary>
public sealed class Settings
{
    /// <summary>Where the database and the outbox are.</summary>
    public string Data { get; set; } = Path.Combine(
        Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify), "tidehold", "backend");

    /// <summary>The game's content folder; by default the one beside or above the program.</summary>
    public string? Content { get; set; }

    /// <summary>The address under which clients reach the backend, when it is not the one they asked.</summary>
    public string? PublicUrl { get; set; }

    /// <summary>Minutes without a request after which the backend ends by itself. Null for a hosted one.</summary>
    public double? IdleMinutes { get; set; }

    /// <summary>The reverse proxies whose forwarded headers are trusted: addresses or networks.</summary>
    public List<string> Proxies { get; set; } = [];

    /// <summary>For a backend on a player's own machine: stand-ins may count who waits, and anybody may meet anybody.</summary>
    public bool StandIns { get; set; }

    public MailSettings Mail { get; set; } = new();
    public LimitSettings Limits { get; set; } = new();

    /// <summary>The game servers that get matches, by name.</summary>
    public Dictionary<string, GameServerSettings> GameServers { get; set; } = [];

    /// <summary>Where more game servers come from when those have no room. Null without a cluster.</summary>
    public FleetSettings? Fleet { get; set; }

    /// <summary>Throws for settings with which the backend would start but never work.</summary>
    public void Check()
    {
        if (Fleet is null or { Name.Length: > 0, Namespace.Length: > 0, Key.Length: > 0, Players: >= GameModes.LargestMatch }) return;
        throw new InvalidDataException($"Fleet needs a Name, a Namespace, a Key, and room for at least {GameModes.LargestMatch} Players.");
    }
}
