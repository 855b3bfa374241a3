namespace Tidehold.Server;

/// <summary>The backend that a game server belongs to.</summary>
public sealed record BackendSettings
{
    public const string DefaultName = "local";

    public required string Url { get; init; }

    /// <summary>What the backend calls this server.</summary>
    public string Name { get; init; } = DefaultName;

    /// <summary>The secret with which this server authenticates.</summary>
    public string? Key { get; init; }

    /// <summary>An http or https address without its last slash, as paths are appended to it; null for any other text.</summary>
    public static string? BaseUrlOf(string? text) =>
        Uri.TryCreate(text, UriKind.Absolute, out var uri) && uri.Scheme is "http" or "https" ? text.TrimEnd('/') : null;
}
