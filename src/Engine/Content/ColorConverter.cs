using System.Text.Json;

namespace Tidehold.Engine.Content;

/// <summary>A colour is written as "#RRGGBB", or "#RRGGBBAA" with alpha.</summary>
sealed class ColorConverter : ShortForm<Color>
{
    public override Color Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options) =>
        reader.TokenType == JsonTokenType.String && Color.TryParse(reader.GetString(), out var color)
            ? color
            : throw new JsonException("a colour is \"#RRGGBB\" or \"#RRGGBBAA\"");
}
