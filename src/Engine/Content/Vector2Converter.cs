using System.Text.Json;
using System.Text.Json.Serialization;

namespace Tidehold.Engine.Content;

/// <summary>A 2D point is written as [x, y].</summary>
sealed class Vector2Converter : JsonConverter<Vector2>
{
    public override Vector2 Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options)
    {
        var numbers = JsonSerializer.Deserialize<float[]>(ref reader, options);
        return numbers is [var x, var y] ? new Vector2(x, y) : throw new JsonException("a place is [x, y]");
    }

    public override void Write(Utf8JsonWriter writer, Vector2 value, JsonSerializerOptions options) =>
        JsonSerializer.Serialize(writer, new[] { value.X, value.Y }, options);
}
