using System.Text.Json;
using System.Text.Json.Serialization;

namespace Tidehold.Engine.Content;

/// <summary>A position is written as [x, y, z], or as [x, z] on the ground.</summary>
sealed class Vector3Converter : JsonConverter<Vector3>
{
    public override Vector3 Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options)
    {
        if (reader.TokenType != JsonTokenType.StartArray) throw new JsonException("a place is [x, y, z] or [x, z]");
        Span<float> numbers = stackalloc float[3];
        var count = 0;
        while (reader.Read() && reader.TokenType != JsonTokenType.EndArray)
        {
            if (count == 3) throw new JsonException("a place has at most three numbers");
            numbers[count++] = reader.GetSingle();
        }
        return count switch
        {
            2 => new Vector3(numbers[0], 0, numbers[1]),
            3 => new Vector3(numbers[0], numbers[1], numbers[2]),
            _ => throw new JsonException("a place is [x, y, z] or [x, z]"),
        };
    }

    public override void Write(Utf8JsonWriter writer, Vector3 value, JsonSerializerOptions options)
    {
        writer.WriteStartArray();
        writer.WriteNumberValue(value.X);
        writer.WriteNumberValue(value.Y);
        writer.WriteNumberValue(value.Z);
        writer.WriteEndArray();
    }
}
