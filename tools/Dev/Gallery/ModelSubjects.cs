using Tidehold.Client.Models;
using Tidehold.Engine.Ground;

namespace Tidehold.Dev.Gallery;

/// <summary>Every model alone, and in each of its actions.</summary>
static class ModelSubjects
{
    public static void AddTo(Gallery gallery, ModelLibrary models)
    {
        foreach (var model in models.All)
        {
            gallery.Add(model.Name, "models", stage => ShowAlone(stage, model));
            foreach (var (action, _) in model.Poses)
                gallery.Add($"{model.Name} {action}", $"actions/{model.Name}", stage => ShowAction(stage, model, action));
        }
    }

    static void ShowAlone(GalleryStage stage, GameModel model)
    {
        stage.Show(model.Name, Vector3.Zero);
        var height = stage.Models.Mesh(model, Detail.Whole).Height;
        stage.LookAt(new Vector3(0, height / 2, 0), 4 + Extent(stage, model) * 2, 20);
    }

    /// <summary>As it is seen in a match, for films.</summary>
    static void ShowAction(GalleryStage stage, GameModel model, string action)
    {
        stage.Show(model.Name, Vector3.Zero, action, yaw: 140);
        var height = stage.Models.Mesh(model, Detail.Whole).Height;
        stage.LookAt(new Vector3(0, height * 0.4f, 0), 3 + Extent(stage, model) * 1.5f);
        stage.Length = model.Find(action)!.Length;
    }

    /// <summary>The height that the picture must have room for: wings and tails reach further than heads.</summary>
    static float Extent(GalleryStage stage, GameModel model) =>
        stage.Models.Mesh(model, Detail.Whole).Vertices.Max(vertex => MathF.Max(vertex.Position.Y, vertex.Position.OnGround().Length() * 1.25f));
}
