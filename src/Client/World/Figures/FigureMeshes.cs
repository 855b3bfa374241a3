using System.Collections.Concurrent;
using Tidehold.Client.Drawing;
using Tidehold.Client.Models;

namespace Tidehold.Client.World.Figures;

/// <summary>The models of figures on the graphics card, at each level of detail.</summary>
sealed class FigureMeshes(ModelLibrary models) : IDisposable
{
    /// <summary>For shadows.</summary>
    static readonly Detail rough = new(0.36f);

    static readonly Detail small = new(0.8f), plainHero = new(0.6f), plainSmall = new(0.5f);

    static readonly Detail[] details = [Detail.Whole, small, plainHero, plainSmall, rough];

    readonly ConcurrentQueue<GameModel> built = new();
    readonly Dictionary<(GameModel, Detail), FigureMesh> meshes = [];

    /// <summary>Has all units built, so that none halts the match when it first appears. Any thread may do it.</summary>
    public void Prepare() => Parallel.ForEach(models.All.Where(model => model.Poses.Count > 0), MeshWork.Loop, model =>
    {
        foreach (var detail in details) models.Mesh(model, detail);
        built.Enqueue(model);
    });

    /// <summary>Uploads one of the prepared models. Called once a frame, it is through before a match begins.</summary>
    public void UploadNext()
    {
        if (!built.TryDequeue(out var model)) return;
        foreach (var detail in details) Get(model, detail);
    }

    public FigureMesh Of(Figure figure, Quality quality) => Get(figure.Model, (quality, figure.View.IsHero) switch
    {
        (Quality.Plain, true) => plainHero,
        (Quality.Plain, false) => plainSmall,
        (_, true) => Detail.Whole,
        _ => small,
    });

    public FigureMesh ShadowOf(Figure figure) => Get(figure.Model, rough);

    public void Dispose()
    {
        foreach (var mesh in meshes.Values) mesh.Dispose();
    }

    FigureMesh Get(GameModel model, Detail detail)
    {
        if (!meshes.TryGetValue((model, detail), out var mesh)) meshes[(model, detail)] = mesh = new FigureMesh(models.Mesh(model, detail));
        return mesh;
    }
}
