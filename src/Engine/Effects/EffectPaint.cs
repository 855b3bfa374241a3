using System.Text.Json;
using System.Text.Json.Serialization;
using Tidehold.Engine.Content;

namespace Tidehold.Engine.Effects;

/// <summary>
/// A pair of colours, written ["#123a8c", "#3FA7FF"]: a shape's dark tones run to the first,
/// its middle ones to the second, its light ones beyond it.
/// </summary>
[JsonConverter(typeof(Reader))]
public readonly record struct EffectPaint(Vector3 Dark, Vector3 Main)
{
    public static EffectPaint Between(EffectPaint from, EffectPaint to, float share) =>
        new(Vector3.Lerp(from.Dark, to.Dark, share), Vector3.Lerp(from.Main, to.Main, share));

    sealed class Reader : ShortForm<EffectPaint>
    {
        public override EffectPaint Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options) =>
            JsonSerializer.Deserialize<string[]>(ref reader, options) is [var dark, var main]
                ? new EffectPaint(Colour(dark), Colour(main))
                : throw new JsonException("a paint is a dark and a main colour");

        static Vector3 Colour(string text) =>
            text.Length == 7 && Color.TryParse(text, out var read)
                ? read.ToVector3()
                : throw new JsonException($"{text} is not a colour like #3FA7FF");
    }
}
