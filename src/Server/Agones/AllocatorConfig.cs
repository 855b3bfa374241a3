using System.Text.Json;
using Tidehold.Engine;

namespace Tidehold.Server.Agones;

/// <summary>A fleet server's "config.json". It is logged whole, so it holds no secret.</summary>
public sealed record AllocatorConfig(string DirectorUrl, int ReportIntervalSeconds, double IdleSeconds)
{
    const string UrlKey = "gameServerDirectorURL";
    const string IntervalKey = "reportGameServerResourceUsageIntervalInSeconds";
    const string IdleKey = "noActiveClientConnectionToShutdownThresholdInSeconds";

    /// <summary>The backend gives up a server that is silent for a minute, so a report must be able to fail once.</summary>
    const int LongestInterval = 25;

    /// <summary>Throws an <see cref="InvalidDataException"/> that names the file and what is wrong with it.</summary>
    public static AllocatorConfig Read(string path, Log log)
    {
        log.Info($"{GSAllocatorManager.Prefix} reading config file at path: {path}");
        try
        {
            var text = File.ReadAllText(path);
            log.Info($"{GSAllocatorManager.Prefix} read config file...{text}");
            var config = Parse(JsonElement.Parse(text));
            log.Info($"{GSAllocatorManager.Prefix} parsed and set host: {config.DirectorUrl}");
            return config;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException or JsonException)
        {
            throw new InvalidDataException($"{path}: {e.Message}", e);
        }
    }

    static AllocatorConfig Parse(JsonElement file)
    {
        if (file.ValueKind != JsonValueKind.Object) throw new JsonException("this is no JSON object.");
        if (BackendSettings.BaseUrlOf(Find(UrlKey, JsonValueKind.String)?.GetString()) is not { } url)
            throw new JsonException($"\"{UrlKey}\" must be the backend's http or https address.");
        if (Find(IntervalKey, JsonValueKind.Number) is not { } number || !number.TryGetInt32(out var interval) || interval is < 1 or > LongestInterval)
            throw new JsonException($"\"{IntervalKey}\" must be a whole number from 1 to {LongestInterval}.");
        if (Find(IdleKey, JsonValueKind.Number)?.GetDouble() is not (> 0 and var idle))
            throw new JsonException($"\"{IdleKey}\" must be a number above 0.");
        return new AllocatorConfig(url, interval, idle);

        JsonElement? Find(string key, JsonValueKind kind) => file.TryGetProperty(key, out var value) && value.ValueKind == kind ? value : null;
    }
}
