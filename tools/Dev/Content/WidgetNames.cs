using System.Reflection.Metadata;
using System.Reflection.Metadata.Ecma335;
using System.Reflection.PortableExecutable;
using System.Text.Json;
using Tidehold.Engine.Content;
using Tidehold.Game;

namespace Tidehold.Dev.Content;

/// <summary>Finds widget names that nothing uses. Opening a screen can't: a misspelt name just leaves an optional field null.</summary>
static class WidgetNames
{
    public static void Check(ContentFolder content)
    {
        var objects = content.Folders("screens").SelectMany(folder => content.Files(folder))
            .SelectMany(file => ObjectsIn(Parse(content.PathOf(file))).Select(json => (File: file, Json: json))).ToList();
        Type[] programs = [typeof(Peer), typeof(GameData), typeof(Client.Models.ModelLibrary)];
        HashSet<string> used = [.. programs.SelectMany(static type => NamesIn(type.Assembly.Location)), .. objects.SelectMany(static found => PartsNamedBy(found.Json))];

        foreach (var (file, json) in objects)
            if (json.TryGetProperty("name", out var name) && name.ValueKind == JsonValueKind.String && !used.Contains($"{name}") && !NeedsNoField(json))
                content.Report(file, $"{name}", "no class binds this name; if only tests use it, add \"unbound\": true");
    }

    static bool NeedsNoField(JsonElement widget) => widget.TryGetProperty("click", out _) || widget.TryGetProperty("unbound", out _);

    static JsonElement Parse(string path) => JsonElement.Parse(File.ReadAllBytes(path), new JsonDocumentOptions { CommentHandling = JsonCommentHandling.Skip });

    static IEnumerable<JsonElement> ObjectsIn(JsonElement json) => json.ValueKind switch
    {
        JsonValueKind.Object => json.EnumerateObject().SelectMany(static entry => ObjectsIn(entry.Value)).Prepend(json),
        JsonValueKind.Array => json.EnumerateArray().SelectMany(ObjectsIn),
        _ => [],
    };

    /// <summary>The parts of its component that a widget fills or changes.</summary>
    static IEnumerable<string> PartsNamedBy(JsonElement widget) => widget.EnumerateObject()
        .Where(static entry => entry is { Name: "with" or "set", Value.ValueKind: JsonValueKind.Object })
        .SelectMany(static entry => entry.Value.EnumerateObject().Select(static part => part.Name));

    /// <summary>An assembly's fields and properties, which are bound by name, and its string literals, with which widgets are looked up.</summary>
    static List<string> NamesIn(string assemblyPath)
    {
        using var file = new PEReader(File.OpenRead(assemblyPath));
        var metadata = file.GetMetadataReader();
        List<string> names =
        [
            .. metadata.FieldDefinitions.Select(field => metadata.GetString(metadata.GetFieldDefinition(field).Name)),
            .. metadata.PropertyDefinitions.Select(property => metadata.GetString(metadata.GetPropertyDefinition(property).Name)),
        ];
        for (var literal = MetadataTokens.UserStringHandle(1); !literal.IsNil; literal = metadata.GetNextHandle(literal))
            names.Add(metadata.GetUserString(literal));
        return names;
    }
}
