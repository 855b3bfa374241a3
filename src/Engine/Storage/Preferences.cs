using System.Text.Json;

namespace Tidehold.Engine.Storage;

/// <summary>What a player chose, kept from one start to the next. Without a file it lasts as long as the peer.</summary>
public sealed class Preferences(string? file = null)
{
    readonly Dictionary<string, JsonElement> values = Load(file);

    public bool Has(string key) => values.ContainsKey(key);

    public int GetInt(string key, int otherwise = 0) =>
        values.TryGetValue(key, out var value) && value.ValueKind == JsonValueKind.Number && value.TryGetInt32(out var number) ? number : otherwise;

    public void Set(string key, int value) => values[key] = JsonSerializer.SerializeToElement(value);

    /// <summary>Writes the file atomically.</summary>
    public void Flush()
    {
        if (file != null) OwnFile.Write(file, JsonSerializer.SerializeToUtf8Bytes(values));
    }

    static Dictionary<string, JsonElement> Load(string? file)
    {
        if (file == null || !File.Exists(file)) return [];
        try
        {
            return JsonSerializer.Deserialize<Dictionary<string, JsonElement>>(File.ReadAllBytes(file)) ?? [];
        }
        catch (Exception e) when (e is JsonException or IOException or UnauthorizedAccessException)
        {
            // A damaged file costs the player his settings, not the game.
            return [];
        }
    }
}
