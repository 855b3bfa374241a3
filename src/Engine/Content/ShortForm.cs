using System.Text.Json;
using System.Text.Json.Serialization;

namespace Tidehold.Engine.Content;

/// <summary>Reads a value that content writes in a short form of its own. The game never writes content.</summary>
public abstract class ShortForm<T> : JsonConverter<T>
{
    public sealed override void Write(Utf8JsonWriter writer, T value, JsonSerializerOptions options) =>
        throw new NotSupportedException();
}
