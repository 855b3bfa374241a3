/*
 * Reads a layer's spawn key, a pair of form and measure, into a value; layers without the key get
 * the default value, a point of measure 0.
 */
using System.Text.Json;
using System.Text.Json.Serialization;
using Tidehold.Engine.Content;

namespace Tidehold.Engine.Effects;

/// <summary>Where the particles of a layer begin: all in one point, or on a shape of some measure, written ["ring", 1.5].</summary>
[JsonConverter(typeof(Reader))]
public readonly record struct SpawnShape(SpawnShape.Form Kind, float Measure)
{
    /// <summary>
    /// Point must stay first, as the default value takes the form numbered 0.
    /// </summary>
    public enum Form { Point, Ring, Disc, Ball, Line, Arc }

    sealed class Reader : ShortForm<SpawnShape>
    {
        public override SpawnShape Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options)
        {
            if (reader.TokenType == JsonTokenType.StartArray && reader.Read() && reader.TokenType == JsonTokenType.String
                && Enum.TryParse<Form>(reader.GetString(), ignoreCase: true, out var kind)
                && reader.Read() && reader.TokenType == JsonTokenType.Number)
            {
                var measure = reader.GetSingle();
                // The list must end here, so ["ring", 1.5, 2] falls through to the exception.
                if (reader.Read() && reader.TokenType == JsonTokenType.EndArray) return new SpawnShape(kind, measure);
            }
            throw new JsonException("a shape and its measure: [\"ring\", 1.5]");
        }
    }
}
