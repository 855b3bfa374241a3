using System.Reflection.Metadata;
using System.Reflection.Metadata.Ecma335;
using System.Reflection.PortableExecutable;
using System.Text.Json;
using Tidehold.Game;

namespace Tidehold.Dev.Content;

/// <summary>Reads names out of programs and content, so that what nothing names can be found.</summary>
static class UsedNames
{
    /// <summary>The fields and properties, which are bound by name, and the string literals, with which things are looked up.</summary>
    public static IEnumerable<string> InPrograms()
    {
        Type[] programs = [typeof(Peer), typeof(GameData), typeof(Client.Models.ModelLibrary)];
        return programs.SelectMany(static type => In(type.Assembly.Location));
    }

    public static JsonElement Read(string path) => JsonElement.Parse(File.ReadAllBytes(path), new JsonDocumentOptions { CommentHandling = JsonCommentHandling.Skip });

    static List<string> In(string assemblyPath)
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
