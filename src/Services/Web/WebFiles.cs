/*
 * Finds a file among the assembly's resources by its exact name under Web/ and streams it with the
 * type that belongs to its extension.
 */
namespace Tidehold.Services;

/// <summary>The pages' style, pictures and fonts, all embedded resources.</summary>
static class WebFiles
{
    /// <summary>
    /// A resource with another extension would make the lookup in Get throw, so its type must be
    /// added here along with the file.
    /// </summary>
    static readonly IReadOnlyDictionary<string, string> types = new Dictionary<string, string>
    {
        [".css"] = "text/css; charset=utf-8",
        [".svg"] = "image/svg+xml",
        [".jpg"] = "image/jpeg",
        [".otf"] = "font/otf",
    };

    public static IResult Get(string file, HttpResponse response)
    {
        var content = typeof(WebFiles).Assembly.GetManifestResourceStream($"Web/{file}");
        if (content == null) throw Refusal.Missing("There is nothing here.");
        response.Headers.CacheControl = "max-age=86400";
        return Results.Stream(content, types[Path.GetExtension(file)]);
    }
}
