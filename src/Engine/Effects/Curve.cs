using System.Text.Json;
using System.Text.Json.Serialization;
using Tidehold.Engine.Content;

namespace Tidehold.Engine.Effects;

/// <summary>A value over a lifetime: evenly spaced keys, linearly interpolated. Written as one number or a list.</summary>
[JsonConverter(typeof(Reader))]
public sealed class Curve(params float[] values)
{
    public static readonly Curve Zero = new(0), One = new(1);

    /// <param name="share">How much of the life is over, 0 to 1.</param>
    public float At(float share)
    {
        if (values.Length == 1) return values[0];
        var place = Math.Clamp(share, 0, 1) * (values.Length - 1);
        var step = Math.Min((int)place, values.Length - 2);
        return values[step] + (values[step + 1] - values[step]) * (place - step);
    }

    sealed class Reader : ShortForm<Curve>
    {
        public override Curve Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options)
        {
            if (reader.TokenType == JsonTokenType.Number) return new Curve(reader.GetSingle());
            if (reader.TokenType != JsonTokenType.StartArray) throw new JsonException("a curve is a number or a list of numbers");
            var values = new List<float>();
            while (reader.Read() && reader.TokenType != JsonTokenType.EndArray) values.Add(reader.GetSingle());
            return values.Count > 0 ? new Curve([.. values]) : throw new JsonException("a curve needs a number");
        }
    }
}
