using Tidehold.Client.Drawing;
using Tidehold.Client.Models;

namespace Tidehold.Client.World.Figures;

/// <summary>The models of figures on the graphics card, at each level of detail.</summary>
sealed class FigureMeshes(ModelLibrary models) : IDisposable
{
    /// <summary>For shadows.</summary>
    static readonly Detail rough = new(0.36f);

    static readonly Detail small = new(0.8f), plainHero = new(0.6f), plainSmall = new(0.5f);

    readonly Dictionary<(GameModel, Detail), FigureMesh> meshes = [];

    /// <summary>Has all units built, so that none halts the match when it first appears. Any thread may do it.</summary>
    public void Prepare() => Parallel.ForEach(models.All.Where(model => model.Poses.Count > 0), model =>
    {
        foreach (var detail in (ReadOnlySpan<Detail>)[Detail.Whole, small, plainHero, plainSmall, rough]) models.Mesh(model, detail);
    });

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
