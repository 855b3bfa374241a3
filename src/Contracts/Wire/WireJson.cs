using System.Text.Json;

namespace Tidehold.Model;

/// <summary>How records become JSON and back, on both sides: names as declared, found in any letter case.</summary>
public static class WireJson
{
    public static readonly JsonSerializerOptions Options = Apply(new JsonSerializerOptions());

    public static JsonSerializerOptions Apply(JsonSerializerOptions options)
    {
        options.IncludeFields = true;
        options.PropertyNamingPolicy = null;
        options.PropertyNameCaseInsensitive = true;
        options.Converters.Add(new API.RFC3339DateTimeConverter());
        return options;
    }
}
