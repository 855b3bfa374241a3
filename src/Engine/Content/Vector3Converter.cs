/*
 * Reads the numbers straight from the reader into a stack buffer, then lets their count and the
 * token that ended the loop decide the result.
 */
using System.Text.Json;

namespace Tidehold.Engine.Content;

/// <summary>A position is written as [x, y, z], or as [x, z] on the ground.</summary>
sealed class Vector3Converter : ShortForm<Vector3>
{
    public override Vector3 Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options)
    {
        Span<float> numbers = stackalloc float[3];
        var count = 0;
        if (reader.TokenType == JsonTokenType.StartArray)
            while (reader.Read() && reader.TokenType == JsonTokenType.Number && count < numbers.Length) numbers[count++] = reader.GetSingle();
        // A fourth number stops the loop before EndArray and so throws; [4, 7] becomes (4, 0, 7).
        return (reader.TokenType, count) switch
        {
            (JsonTokenType.EndArray, 2) => new Vector3(numbers[0], 0, numbers[1]),
            (JsonTokenType.EndArray, 3) => new Vector3(numbers),
            _ => throw new JsonException("a position is [x, y, z] or [x, z]"),
        };
    }
}
