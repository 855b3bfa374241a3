using System.Numerics;
using Tidehold.Client.Models;
using Tidehold.Client.Window;
using Tidehold.Engine;
using Tidehold.Engine.Content;
using Tidehold.Engine.Views;

namespace Tidehold.Client.Gallery;

/// <summary>Where a subject builds what it wants to show: a peer with a scene and a camera, and the window.</summary>
public sealed class GalleryStage
{
    readonly CameraView camera;

    public GalleryStage(GameWindow window, ContentFolder content, ModelLibrary models)
    {
        (Window, Content, Models) = (window, content, models);
        camera = Peer.Run(() => Scene.Create("Camera", made => made.Add<CameraView>())).Get<CameraView>()!;
        LookAt(Vector3.Zero);
    }

    public GameWindow Window { get; }
    public ContentFolder Content { get; }
    public ModelLibrary Models { get; }
    public Peer Peer { get; } = new("gallery");
    public Scene Scene => Peer.Scenes.Active;

    /// <summary>The moment that a picture shows unless another is asked for, in seconds.</summary>
    public float Moment { get; set; } = 0.3f;

    /// <summary>Draws with the frame: effects, widgets.</summary>
    public void Add(IFrameLayer layer) => Window.Layers.Add(layer);

    /// <summary>Looks at a place as in a match; a smaller distance shows it larger.</summary>
    public void LookAt(Vector3 place, float distance = 28.1f, float pitch = 51.5f)
    {
        var (up, back) = MathF.SinCos(pitch * MathF.PI / 180);
        var eye = place + new Vector3(0, up, -back) * distance;
        camera.Object.Position = eye;
        camera.Object.Forward = place - eye;
    }

    /// <summary>Puts a model on the stage that goes through one of its actions.</summary>
    public ModelView Show(string model, Vector3 place, string pose = "idle", float yaw = 180, ViewSide side = ViewSide.Own) =>
        Peer.Run(() => Scene.Create(model, made =>
        {
            made.Position = place;
            made.Rotation = Turn.Yaw(yaw);
            made.Add(new ModelView { Model = model, Pose = pose, Side = side, IsHero = char.IsUpper(model[0]) });
            made.Add(new PosePlayer { Length = Models.Find(model)?.Find(pose)?.Length ?? 1 });
        }).Get<ModelView>()!);
}
