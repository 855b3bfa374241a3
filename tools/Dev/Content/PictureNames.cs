/*
 * Compares the name and file of each picture with the names and literals in the programs, the
 * texts in all JSON files and the items' pictures. Any equal text counts as use, even if it has
 * nothing to do with pictures.
 */
using System.Text.Json;
using Tidehold.Engine.Content;
using Tidehold.Engine.Widgets;
using Tidehold.Game.Catalogue;

namespace Tidehold.Dev.Content;

/// <summary>Finds pictures that nothing shows.</summary>
static class PictureNames
{
    public static void Check(ContentFolder content, PictureKeys pictures, GameCatalogue catalogue)
    {
        var files = Directory.EnumerateFiles(content.Root, "*.json", SearchOption.AllDirectories);
        HashSet<string> used =
        [
            .. UsedNames.InPrograms(), .. files.SelectMany(static file => TextsIn(UsedNames.Read(file))), .. catalogue.Items.Select(static item => item.Picture()),
        ];
        // Of a name that is put together, as "medal-1", the program holds the beginning.
        var beginnings = used.Where(static name => name.EndsWith('-') && char.IsLetter(name[0])).ToList();

        // A literal "medal-" covers "medal-1" and "medal-2" alike, whether or not the program ever
        // puts both together.
        foreach (var (name, file) in pictures.Files)
            if (!used.Contains(name) && !used.Contains(file) && !beginnings.Exists(name.StartsWith)) content.Report(file, "", "nothing shows this picture");
    }

    /// <summary>
    /// Only values are taken, at any depth; the names of properties don't count as use.
    /// </summary>
    static IEnumerable<string> TextsIn(JsonElement json) => json.ValueKind switch
    {
        JsonValueKind.String => [json.GetString()!],
        JsonValueKind.Object => json.EnumerateObject().SelectMany(static entry => TextsIn(entry.Value)),
        JsonValueKind.Array => json.EnumerateArray().SelectMany(TextsIn),
        _ => [],
    };
}
