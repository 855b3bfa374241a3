namespace Tidehold.Game.Backend;

/// <summary>Where a client finds its backend, and where it keeps its copy of what the backend stores.</summary>
/// <param name="Url">Scheme, host and port of every service until discovery names another, and of the account pages.</param>
public sealed record BackendOptions(string Url)
{
    public bool EnableServiceDiscovery { get; init; }

    /// <summary>The player's folder for this backend. Without one the builds are not kept.</summary>
    public string? DataFolder { get; init; }

    /// <summary>
    /// For a client on the game server's own machine: where it reaches that server, as "address:port". A ticket may name the
    /// router's address instead, which few routers lead back inside.
    /// </summary>
    public string? GameServer { get; init; }

    /// <summary>
    /// Whether a discovered service may be used. Behind a proxy that doesn't tell it of HTTPS the backend names plain
    /// addresses, to which a client would send its token in the clear.
    /// </summary>
    public bool Allows(string serviceUrl) => IsEncrypted(serviceUrl) || !IsEncrypted(Url);

    /// <summary>Starts the backend's programs if they run on this machine and are gone. The start-up waits for it.</summary>
    public Func<Task> StartPrograms { get; init; } = static () => Task.CompletedTask;

    static bool IsEncrypted(string url) => url.StartsWith("https:", StringComparison.OrdinalIgnoreCase);
}
