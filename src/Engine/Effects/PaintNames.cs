/*
 * Lets a layer's paint be written as one name or a list, and hands the reader an array with at
 * least one name either way.
 */
using System.Text.Json;
using System.Text.Json.Serialization;
using Tidehold.Engine.Content;

namespace Tidehold.Engine.Effects;

/// <summary>One paint, or several that follow each other over a particle's life.</summary>
[JsonConverter(typeof(Reader))]
sealed class PaintNames(params string[] names)
{
    public string[] Names { get; } = names;

    sealed class Reader : ShortForm<PaintNames>
    {
        /// <summary>
        /// The list is read as string[], not as PaintNames, so this converter doesn't call itself.
        /// </summary>
        public override PaintNames Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options) =>
            reader.TokenType == JsonTokenType.String ? new PaintNames(reader.GetString()!)
            : JsonSerializer.Deserialize<string[]>(ref reader, options) is { Length: > 0 } names ? new PaintNames(names)
            : throw new JsonException("a paint's name, or a list of them");
    }
}
