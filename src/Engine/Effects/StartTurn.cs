/*
 * Lets JSON give the angle as a bare number, kept as degrees, or as the string "any", which sets
 * IsAny and leaves Degrees at 0.
 */
using System.Text.Json;
using System.Text.Json.Serialization;
using Tidehold.Engine.Content;

namespace Tidehold.Engine.Effects;

/// <summary>A particle's first angle: a number of degrees, or "any".</summary>
[JsonConverter(typeof(Reader))]
public readonly record struct StartTurn(float Degrees, bool IsAny = false)
{
    sealed class Reader : ShortForm<StartTurn>
    {
        public override StartTurn Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options)
        {
            if (reader.TokenType == JsonTokenType.Number) return new StartTurn(reader.GetSingle());
            // Any other text, such as "north", ends in a JsonException.
            return reader.ValueTextEquals("any") ? new StartTurn(0, IsAny: true) : throw new JsonException("degrees or \"any\"");
        }
    }
}
