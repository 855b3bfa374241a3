/*
 * Reads a 2D point through a float array, whose pattern accepts exactly two numbers; null or any
 * other length throws a JsonException.
 */
using System.Text.Json;

namespace Tidehold.Engine.Content;

/// <summary>A 2D point is written as [x, y].</summary>
sealed class Vector2Converter : ShortForm<Vector2>
{
    public override Vector2 Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options) =>
        JsonSerializer.Deserialize<float[]>(ref reader, options) is [var x, var y]
            ? new Vector2(x, y)
            : throw new JsonException("a point is [x, y]");
}
