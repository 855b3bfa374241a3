using System.Text.Json;
using System.Text.Json.Serialization;

namespace Tidehold.Engine.Content;

/// <summary>A colour is written as "#RRGGBB", or "#RRGGBBAA" with alpha.</summary>
sealed class ColorConverter : JsonConverter<Color>
{
    public override Color Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options) =>
        reader.TokenType == JsonTokenType.String && Color.TryParse(reader.GetString(), out var color)
            ? color
            : throw new JsonException("a colour is \"#RRGGBB\" or \"#RRGGBBAA\"");

    public override void Write(Utf8JsonWriter writer, Color value, JsonSerializerOptions options) =>
        writer.WriteStringValue(value.ToString());
}
