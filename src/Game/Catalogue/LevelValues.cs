using System.Text.Json;
using System.Text.Json.Serialization;

namespace Tidehold.Game.Catalogue;

/// <summary>One number of a skill. In content it is a plain number, or a list with an entry for each level.</summary>
[JsonConverter(typeof(Converter))]
public sealed class LevelValues(params float[] values)
{
    public int Count => values.Length;

    /// <summary>The value at a level counted from 0; beyond the list, its last.</summary>
    public float this[int index] => values[Math.Min(index, values.Length - 1)];

    sealed class Converter : JsonConverter<LevelValues>
    {
        public override LevelValues Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options)
        {
            if (reader.TokenType == JsonTokenType.Number) return new(reader.GetSingle());
            return JsonSerializer.Deserialize<float[]>(ref reader, options) is { Length: > 0 } list ? new(list) : throw new JsonException();
        }

        public override void Write(Utf8JsonWriter writer, LevelValues value, JsonSerializerOptions options) => throw new NotSupportedException();
    }
}
