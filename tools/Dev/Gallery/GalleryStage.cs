using Tidehold.Client.Effects;
using Tidehold.Client.Models;
using Tidehold.Client.Window;
using Tidehold.Client.World.Land;
using Tidehold.Engine.Content;
using Tidehold.Engine.Effects;
using Tidehold.Engine.Views;

namespace Tidehold.Dev.Gallery;

/// <summary>Where a subject builds what it wants to show: a peer with a scene and a camera, and the window.</summary>
public sealed class GalleryStage : IDisposable
{
    /// <summary>How far from the hero the camera of a match stands, and how steeply it looks down, in degrees.</summary>
    public const float MatchDistance = 28.1f, MatchPitch = 51.5f;

    readonly CameraView camera;
    readonly List<IFrameLayer> layers = [];

    public GalleryStage(GameWindow window, ContentFolder content, ModelLibrary models, EffectPlayer effects)
    {
        (Window, Content, Models) = (window, content, models);
        Peer.State<EffectStage>().Player = effects;
        camera = Peer.Run(() => Scene.Create("Camera", made => made.Add<CameraView>())).Get<CameraView>()!;
        LookAt(Vector3.Zero);
    }

    public GameWindow Window { get; }
    public ContentFolder Content { get; }
    public ModelLibrary Models { get; }
    public Peer Peer { get; } = new("gallery");
    public Scene Scene => Peer.Scenes.Active;

    /// <summary>The moments that a picture shows unless others are asked for, in seconds.</summary>
    public float[] Moments { get; set; } = [0.3f];

    /// <summary>How long the subject takes, for a film of it.</summary>
    public float Length { get; set; } = 1;

    /// <summary>Draws with the frame, as long as the stage stands: widgets.</summary>
    public void Add(IFrameLayer layer)
    {
        layers.Add(layer);
        Window.Layers.Add(layer);
    }

    /// <summary>Looks at a place as in a match; a smaller distance or angle shows it larger.</summary>
    public void LookAt(Vector3 place, float distance = MatchDistance, float pitch = MatchPitch, float fieldOfView = 36)
    {
        var (up, back) = MathF.SinCos(float.DegreesToRadians(pitch));
        LookFrom(place + new Vector3(0, up, -back) * distance, place, fieldOfView);
    }

    public void LookFrom(Vector3 eye, Vector3 place, float fieldOfView, float? farClip = null)
    {
        camera.FarClip = farClip ?? camera.FarClip;
        camera.FieldOfView = fieldOfView;
        camera.Object.Position = eye;
        camera.Object.Forward = place - eye;
    }

    /// <summary>Shows the map under all that stands on the stage.</summary>
    public void ShowLand(Landscape land)
    {
        while (true)
        {
            Window.World.Show(land, Fraction.Blue, Window.Count);
            if (Window.World.HasLand) return;
            Thread.Sleep(5);
        }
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

    /// <summary>Lets time pass, a frame after the other.</summary>
    public void Step(float seconds)
    {
        Peer.Frame(seconds);
        Window.Step(Peer, seconds);
    }

    public void Dispose()
    {
        foreach (var layer in layers)
        {
            Window.Layers.Remove(layer);
            (layer as IDisposable)?.Dispose();
        }
        Peer.Dispose();
    }
}
