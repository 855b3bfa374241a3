using Tidehold.Client.Drawing;
using Tidehold.Client.Models;

namespace Tidehold.Client.World.Figures;

/// <summary>The models of figures on the graphics card, each as fine as it was asked for.</summary>
sealed class FigureMeshes(ModelLibrary models) : IDisposable
{
    /// <summary>For shadows.</summary>
    static readonly Detail rough = new(0.36f);

    static readonly Detail small = new(0.8f), plainHero = new(0.6f), plainSmall = new(0.5f);

    readonly Dictionary<(GameModel, Detail), FigureMesh> meshes = [];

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
