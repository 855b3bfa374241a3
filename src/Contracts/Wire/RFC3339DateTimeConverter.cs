/*
 * Joins the JSON serializer to the date format in Utility; WireJson registers it for all its reads
 * and writes.
 */
using System.Text.Json;
using System.Text.Json.Serialization;

namespace Tidehold.API;

/// <summary>Dates travel as local time with its offset, to the millisecond.</summary>
public sealed class RFC3339DateTimeConverter : JsonConverter<DateTime>
{
    public override DateTime Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options)
    {
        try
        {
            return Utility.ParseRFC3339Datetime(reader.GetString() ?? "");
        }
        catch (Exception e) when (e is FormatException or InvalidOperationException)
        {
            // Both bad text and a token that isn't a string, on which GetString throws
            // InvalidOperationException, reach callers as JsonException.
            throw new JsonException("This is not a date.", e);
        }
    }

    public override void Write(Utf8JsonWriter writer, DateTime value, JsonSerializerOptions options) =>
        writer.WriteStringValue(Utility.FormatRFC3339DateTime(value));
}
