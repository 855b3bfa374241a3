using System.Text.Json;
using System.Text.Json.Serialization;
using System.Text.Json.Serialization.Metadata;

namespace Tidehold.Engine.Content;

/// <summary>The game's data files, read strictly: every mistake in them is gathered, then reported at once.</summary>
public sealed class ContentFolder(string root)
{
    /// <summary>The environment variable that names the folder for a program that runs elsewhere.</summary>
    public const string Variable = "TIDEHOLD_CONTENT";

    static readonly JsonSerializerOptions options = new()
    {
        TypeInfoResolver = new DefaultJsonTypeInfoResolver(),
        PropertyNamingPolicy = JsonNamingPolicy.CamelCase,
        ReadCommentHandling = JsonCommentHandling.Skip,
        IncludeFields = true,
        RespectNullableAnnotations = true,
        RespectRequiredConstructorParameters = true,
        UnmappedMemberHandling = JsonUnmappedMemberHandling.Disallow,
        Converters = { new JsonStringEnumConverter(JsonNamingPolicy.CamelCase), new Vector3Converter(), new Vector2Converter(), new ColorConverter() },
    };

    readonly List<ContentError> errors = [];
    readonly HashSet<string> filesRead = [];

    public string Root { get; } = root;

    public IReadOnlyList<ContentError> Errors => errors;

    /// <summary>Every file that <see cref="Read{T}"/> was asked for, as it was named then.</summary>
    public IReadOnlySet<string> FilesRead => filesRead;

    /// <summary>The content folder beside the program or above it, as in a checkout.</summary>
    public static ContentFolder Find()
    {
        if (Environment.GetEnvironmentVariable(Variable) is { Length: > 0 } named) return new ContentFolder(named);
        for (var at = new DirectoryInfo(AppContext.BaseDirectory); at != null; at = at.Parent)
            if (File.Exists(Path.Combine(at.FullName, "content", "README.md")))
                return new ContentFolder(Path.Combine(at.FullName, "content"));
        throw new DirectoryNotFoundException(
            $"No folder 'content' beside or above {AppContext.BaseDirectory}: start the game from a checkout, or copy 'content' beside the program.");
    }

    public string PathOf(string file) => Path.Combine(Root, file);

    /// <summary>The files of one kind in a folder, by name, as paths that <see cref="Read{T}"/> takes.</summary>
    public IEnumerable<string> Files(string folder, string pattern = "*.json") => List(folder, full => Directory.EnumerateFiles(full, pattern));

    /// <summary>The folders in a folder, by name, as paths that <see cref="Files"/> takes.</summary>
    public IEnumerable<string> Folders(string folder) => List(folder, Directory.EnumerateDirectories);

    /// <summary>One file as a record, or null after its mistakes went to <see cref="Errors"/>.</summary>
    public T? Read<T>(string file) where T : class
    {
        filesRead.Add(file);
        var before = errors.Count;
        try
        {
            using var stream = File.OpenRead(PathOf(file));
            using var document = JsonDocument.Parse(stream, new JsonDocumentOptions { CommentHandling = JsonCommentHandling.Skip });
            ContentShape.Check(document.RootElement, options.GetTypeInfo(typeof(T)), "", (key, text) => Report(file, key, text));
            if (errors.Count > before) return null;
            return document.RootElement.Deserialize<T>(options) ?? throw new JsonException("holds nothing but null");
        }
        catch (JsonException e)
        {
            Report(file, e.Path?.TrimStart('$', '.') ?? "", e.InnerException?.Message ?? e.Message);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Report(file, "", e.Message);
        }
        return null;
    }

    public void Report(string file, string key, string text) => errors.Add(new ContentError(file, key, text));

    /// <summary>Called once all files are read and all names in them were looked up.</summary>
    public void ThrowIfWrong()
    {
        if (errors.Count > 0)
            throw new InvalidDataException($"The content has {errors.Count} mistakes:\n{string.Join('\n', errors)}");
    }

    IEnumerable<string> List(string folder, Func<string, IEnumerable<string>> entries) => Directory.Exists(PathOf(folder))
        ? entries(PathOf(folder)).Select(path => $"{folder}/{Path.GetFileName(path)}").Order(StringComparer.Ordinal)
        : [];
}
