/*
 * Walks parsed JSON alongside the serializer's type metadata and reports mistakes with the key
 * path that leads to them. Check recurses through objects, dictionaries and arrays; CheckValue
 * tries everything else by deserializing it. Findings leave only through the report callback, and
 * ContentFolder.Read builds the record only if there were none.
 */
using System.Text.Json;
using System.Text.Json.Serialization.Metadata;

namespace Tidehold.Engine.Content;

/// <summary>
/// Validates a file's keys against its record type. The JSON reader stops at the first mistake;
/// a designer wants to see all of them.
/// </summary>
static class ContentShape
{
    public static void Check(JsonElement value, JsonTypeInfo type, string key, Action<string, string> report)
    {
        // A value whose JSON shape doesn't fit its type fails the when clause and falls to the
        // default case, where the trial deserialization reports it. Types with their own
        // converter, such as vectors and colours, also go there.
        switch (type.Kind)
        {
            case JsonTypeInfoKind.Object when value.ValueKind == JsonValueKind.Object:
                CheckObject(value, type, key, report);
                break;
            case JsonTypeInfoKind.Dictionary when value.ValueKind == JsonValueKind.Object:
                var seen = new HashSet<string>();
                foreach (var entry in value.EnumerateObject())
                {
                    if (!seen.Add(entry.Name)) report(Below(key, entry.Name), "stands here twice");
                    // Only declared enum names pass, in any letter case; a number as key is
                    // reported.
                    if (type.KeyType is { IsEnum: true } keys && !Enum.GetNames(keys).Contains(entry.Name, StringComparer.OrdinalIgnoreCase))
                        report(Below(key, entry.Name), $"is not a {keys.Name}");
                    Check(entry.Value, Element(type), Below(key, entry.Name), report);
                }
                break;
            case JsonTypeInfoKind.Enumerable when value.ValueKind == JsonValueKind.Array:
                var index = 0;
                // The position becomes part of the path: a key count in the second entry of waves
                // is reported as waves[1].count.
                foreach (var entry in value.EnumerateArray()) Check(entry, Element(type), $"{key}[{index++}]", report);
                break;
            default:
                CheckValue(value, type, key, report);
                break;
        }
    }

    static void CheckObject(JsonElement value, JsonTypeInfo declared, string key, Action<string, string> report)
    {
        // Without a known subtype there is no list of keys to compare with, so the object's
        // contents are left unchecked after Kind's report.
        if (Kind(value, declared, key, report) is not { } type) return;
        var kindKey = declared.PolymorphismOptions?.TypeDiscriminatorPropertyName;
        var seen = new HashSet<string>();
        foreach (var entry in value.EnumerateObject())
        {
            var below = Below(key, entry.Name);
            if (!seen.Add(entry.Name)) report(below, "stands here twice");
            // The discriminator isn't among the subtype's properties and would otherwise be
            // reported as unknown.
            if (entry.Name == kindKey) continue;
            // The match is case-sensitive, so a misspelt required key gives two reports: one as
            // unknown and one as missing.
            var property = type.Properties.FirstOrDefault(p => p.Name == entry.Name);
            // A null under a known key counts as present and isn't checked here. The final
            // Deserialize in ContentFolder.Read applies the nullable annotations.
            if (property == null)
                report(below, $"is not a key here; known are {string.Join(", ", type.Properties.Select(p => p.Name))}");
            else if (entry.Value.ValueKind != JsonValueKind.Null)
                Check(entry.Value, type.Options.GetTypeInfo(property.PropertyType), below, report);
        }
        foreach (var property in type.Properties)
            if (property.IsRequired && !seen.Contains(property.Name))
                report(Below(key, property.Name), "is missing");
    }

    /// <summary>The subtype of a polymorphic record that the file names.</summary>
    static JsonTypeInfo? Kind(JsonElement value, JsonTypeInfo type, string key, Action<string, string> report)
    {
        // A type that isn't polymorphic is its own result. Otherwise a missing discriminator is
        // treated as an empty name and reported if no subtype has it.
        if (type.PolymorphismOptions is not { } options) return type;
        var name = value.TryGetProperty(options.TypeDiscriminatorPropertyName, out var named) ? named.ToString() : "";
        foreach (var kind in options.DerivedTypes)
            if (name == kind.TypeDiscriminator as string) return type.Options.GetTypeInfo(kind.DerivedType);
        report(Below(key, options.TypeDiscriminatorPropertyName), $"is one of {string.Join(", ", options.DerivedTypes.Select(k => k.TypeDiscriminator))}, not '{name}'");
        return null;
    }

    static void CheckValue(JsonElement value, JsonTypeInfo type, string key, Action<string, string> report)
    {
        try
        {
            // The result is thrown away; only whether it throws matters.
            value.Deserialize(type);
        }
        catch (Exception e) when (e is JsonException or InvalidOperationException or FormatException)
        {
            report(key, $"{value.GetRawText()} is not a {type.Type.Name}");
        }
    }

    /// <summary>
    /// A collection without a known element type is checked as JsonElement, which accepts any JSON
    /// value.
    /// </summary>
    static JsonTypeInfo Element(JsonTypeInfo type) =>
        type.Options.GetTypeInfo(type.ElementType ?? typeof(JsonElement));

    /// <summary>
    /// The root's key is empty, so top-level names get no leading dot.
    /// </summary>
    static string Below(string key, string name) => key.Length == 0 ? name : $"{key}.{name}";
}
