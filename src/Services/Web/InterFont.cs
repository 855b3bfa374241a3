/*
 * Unpacks all files from the package's resource at the first call of Open and keeps them in
 * memory. Each caller gets a stream of its own over the shared bytes, or null for an unknown name.
 */
using System.Reflection;
using System.Text;

namespace Tidehold.Services;

/// <summary>The game's typeface. Its package keeps the files in one resource, behind a list of their names and places.</summary>
static class InterFont
{
    static readonly Lazy<Dictionary<string, byte[]>> files = new(Read);

    public static Stream? Open(string file) => files.Value.TryGetValue($"/Assets/{file}", out var bytes) ? new MemoryStream(bytes) : null;

    static Dictionary<string, byte[]> Read()
    {
        using var resource = Assembly.Load("Avalonia.Fonts.Inter").GetManifestResourceStream("!AvaloniaResources")!;
        using var reader = new BinaryReader(resource, Encoding.UTF8);
        // The first number is the length of what follows up to the files, whose places count from
        // there: with 100, they begin at byte 104.
        var start = reader.ReadInt32() + sizeof(int);
        reader.ReadInt32();
        var places = new (string Name, int At, int Length)[reader.ReadInt32()];
        for (var i = 0; i < places.Length; i++) places[i] = (reader.ReadString(), reader.ReadInt32(), reader.ReadInt32());
        return places.ToDictionary(place => place.Name, place =>
        {
            resource.Position = start + place.At;
            return reader.ReadBytes(place.Length);
        });
    }
}
