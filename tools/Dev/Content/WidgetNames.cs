/*
 * Gathers all JSON objects from the screens' files and reports those whose name occurs neither in
 * the programs nor as a part that another widget fills or changes.
 */
using System.Text.Json;
using Tidehold.Engine.Content;

namespace Tidehold.Dev.Content;

/// <summary>Finds widget names that nothing uses. Opening a screen can't: a misspelt name just leaves an optional field null.</summary>
static class WidgetNames
{
    public static void Check(ContentFolder content)
    {
        var objects = content.Folders("screens").SelectMany(folder => content.Files(folder))
            .SelectMany(file => ObjectsIn(UsedNames.Read(content.PathOf(file))).Select(json => (File: file, Json: json))).ToList();
        // The names of all screens go into one set, so a name used for one screen counts as used
        // in the others too.
        HashSet<string> used = [.. UsedNames.InPrograms(), .. objects.SelectMany(static found => PartsNamedBy(found.Json))];

        foreach (var (file, json) in objects)
            if (json.TryGetProperty("name", out var name) && name.ValueKind == JsonValueKind.String && !used.Contains($"{name}") && !NeedsNoField(json))
                content.Report(file, $"{name}", "no class binds this name; if only tests use it, add \"unbound\": true");
    }

    /// <summary>
    /// Only the presence of the property matters, not its value: "unbound": false exempts a widget
    /// as well.
    /// </summary>
    static bool NeedsNoField(JsonElement widget) => widget.TryGetProperty("click", out _) || widget.TryGetProperty("unbound", out _);

    /// <summary>
    /// The object itself comes before those nested in it, so widgets are found at any depth, along
    /// with objects that aren't widgets; those without a name drop out in Check.
    /// </summary>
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
}
