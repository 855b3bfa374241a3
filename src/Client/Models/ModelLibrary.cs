using System.Collections.Concurrent;
using Tidehold.Engine.Content;

namespace Tidehold.Client.Models;

/// <summary>All models of the game by name, with their meshes.</summary>
public sealed class ModelLibrary
{
    const string Folder = "models";
    const string LandmarkFolder = "models/landmarks";
    const string EffectFolder = "effects/meshes";
    const string PaintFile = "models/paints.json";

    readonly Dictionary<string, GameModel> models = [];
    readonly ConcurrentDictionary<(string Name, Detail Detail), Lazy<ModelMesh>> meshes = [];
    readonly MeshCache cache = new();

    /// <summary>Reads all model files. Mistakes go to the content's errors.</summary>
    public ModelLibrary(ContentFolder content)
    {
        var shared = new Paints();
        if (content.Read<Dictionary<string, string[]>>(PaintFile) is { } ramps)
            shared = shared.With(ramps, (name, text) => content.Report(PaintFile, name, text));
        Paints = shared;
        var reader = new ModelReader(content, shared);
        foreach (var file in content.Files(Folder).Concat(content.Files(LandmarkFolder)).Concat(content.Files(EffectFolder)))
            if (file != PaintFile && reader.Read(file, NameOf(file)) is { } model)
                models[model.Name] = model;
    }

    /// <summary>The ramps that all models share.</summary>
    public Paints Paints { get; }

    public IReadOnlyCollection<GameModel> All => models.Values;

    /// <summary>By its file's name, as "Orca"; the models that effects throw about stand under "effects/meshes/rock".</summary>
    public GameModel? Find(string name) => models.GetValueOrDefault(name);

    /// <summary>The model's mesh at a detail. The first call builds it or takes it from the disk; any thread may ask.</summary>
    public ModelMesh Mesh(GameModel model, Detail detail) =>
        meshes.TryGetValue((model.Name, detail), out var known) ? known.Value : Build(model, detail);

    ModelMesh Build(GameModel model, Detail detail) =>
        meshes.GetOrAdd((model.Name, detail), _ => new Lazy<ModelMesh>(() => cache.Get(model, detail))).Value;

    static string NameOf(string file) => Path.ChangeExtension(file.StartsWith($"{Folder}/") ? file[(Folder.Length + 1)..] : file, null);
}
