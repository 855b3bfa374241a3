/*
 * Renders a scene in a hidden window and writes it out as JPEG files. Run finds a place on the map
 * and the directions from it, then has Photograph set up two stages: the great towers alone, and
 * the land with the Nexus and the props. Each gives one cut-out per entry of views, in that order,
 * so the same index joins a skyline, a ground and a camera for BackdropPainting.Compose. The title
 * view also yields the intro's sea and towers, and the menu view a blurred copy.
 */
using SkiaSharp;
using Tidehold.Client.Drawing;
using Tidehold.Client.Effects;
using Tidehold.Client.Models;
using Tidehold.Client.Window;
using Tidehold.Client.World.Land;
using Tidehold.Dev.Gallery;
using Tidehold.Engine.Content;
using Tidehold.Engine.Ground;
using Tidehold.Game.Simulation.Maps;

namespace Tidehold.Dev.Pictures;

/// <summary>
/// <c>backdrops</c>: photographs the middle lane from the ground, with a Nexus on it and a sky and a skyline of great towers behind it, into the
/// pictures that the menus stand on. Run it after a change to the map or its models.
/// </summary>
static class BackdropsCommand
{
    /// <summary>
    /// Photographs are 3840 by 2160 and shrink to half when composed, which softens the hard edges
    /// of the cut-outs.
    /// </summary>
    const int Width = 1920, Height = 1080, Oversampling = 2, JpegQuality = 88;
    const float AlongTheLane = 48;

    /// <summary>The ground before the Nexus is cleared of the map's walls: the menus' heroes stand there.</summary>
    const float CausewayHalfWidth = 5, CausewayLength = 25;

    /// <summary>Across and beyond the Nexus, and how many times their size.</summary>
    static readonly (float Across, float Beyond, float Size)[] greatTowers =
        [(-44, 46, 4.4f), (-30, 58, 4.2f), (-13, 42, 4.8f), (15, 44, 5), (32, 60, 4.2f), (43, 44, 4.4f)];

    /// <summary>On both sides of the lane.</summary>
    static readonly (string Model, float Across, float Beyond, float Size)[] props =
    [
        ("tower", 7.5f, 1, 1.2f), ("banner", 4.2f, -4, 0.9f), ("banner", 5.2f, -9, 1), ("tree", 11, -2, 1.3f), ("tree", 14, 4, 1.5f),
        ("ruin", 8.5f, -8, 1), ("bush", 6.2f, -13, 1), ("grass", 4.6f, -15.5f, 1.2f), ("grass", 5.4f, -14.5f, 1.3f),
    ];

    static readonly View[] views =
    [
        new("title", Across: 0, EyeHeight: 2.2f, Distance: 25, LooksAtHeight: 3.9f, FieldOfView: 40),
        new("menu", Across: 0, EyeHeight: 1.75f, Distance: 22, LooksAtHeight: 2.8f, FieldOfView: 34),
        new("lobby", Across: 1.6f, EyeHeight: 2.6f, Distance: 22, LooksAtHeight: 0.8f, FieldOfView: 34),
    ];

    public static int Run(CommandLine arguments)
    {
        var content = ContentFolder.Find();
        var folder = arguments.Option("out") ?? content.PathOf("pictures");
        arguments.RefuseRest();
        var models = new ModelLibrary(content);
        var map = BattleMap.Read(content);
        // Has to come before the first use of map, which is taken as not null from here on.
        content.ThrowIfWrong();
        // The scene stands around a point 48 along the line from Blue's Nexus to Red's, not around
        // either of them.
        var ahead = Vector3.Normalize(map!.Red.Base.Nexus.At - map.Blue.Base.Nexus.At);
        var nexus = map.Blue.Base.Nexus.At + ahead * AlongTheLane;
        // Level, at right angles to ahead, and of length 1 as long as both Nexuses stand equally
        // high.
        var right = Vector3.Cross(Vector3.UnitY, ahead);

        using var window = new GameWindow(new WindowOptions((Width * Oversampling, Height * Oversampling), Hidden: true, Quality.Good), models);
        var skylines = Photograph(stage =>
        {
            foreach (var (across, beyond, size) in greatTowers) stage.Show("tower", nexus + right * across + ahead * beyond).Size = size;
        });
        var grounds = Photograph(stage =>
        {
            stage.ShowLand(new Landscape(map, IsOnCauseway));
            stage.Show("nexus", nexus, yaw: 225);
            // Mirrors the props: the tower at 7.5 stands at -7.5 and at 7.5. A negative Beyond
            // lies on the camera's side of the Nexus.
            foreach (var side in (int[])[-1, 1])
                foreach (var (model, across, beyond, size) in props)
                    stage.Show(model, nexus + right * side * across + ahead * beyond, yaw: 225).Size = size;
        });
        for (var i = 0; i < views.Length; i++)
        {
            using var picture = BackdropPainting.Compose(skylines[i], grounds[i], views[i].Horizon, Width, Height);
            Save(picture, views[i].Name);
            // The same skyline and horizon as the title picture, so the towers stand at the same
            // spots in both.
            if (views[i].Name == "title") SaveIntroStages(skylines[i], views[i].Horizon);
            if (views[i].Name != "menu") continue;
            using var calm = BackdropPainting.Blur(picture);
            Save(calm, "calm");
        }
        return 0;

        bool IsOnCauseway(Vector2 place)
        {
            var offset = place.AtHeight(0) - nexus;
            // The limits themselves are outside: a place 3 across and 10 before the Nexus is on
            // the causeway, one level with the Nexus is not.
            return MathF.Abs(Vector3.Dot(offset, right)) < CausewayHalfWidth && Vector3.Dot(offset, ahead) is > -CausewayLength and < 0;
        }

        SKBitmap[] Photograph(Action<GalleryStage> setUp)
        {
            using var stage = new GalleryStage(window, content, models, new EffectPlayer());
            setUp(stage);
            return Array.ConvertAll(views, view =>
            {
                // Eye and target shift sideways together, so the camera looks along the lane and
                // Distance is measured on the level, as Horizon assumes. The farthest great tower
                // stands about 91 from the eye, well within the far clip.
                stage.LookFrom(nexus + right * view.Across - ahead * view.Distance + Vector3.UnitY * view.EyeHeight,
                    nexus + right * view.Across + Vector3.UnitY * view.LooksAtHeight, view.FieldOfView, farClip: 150);
                stage.Step(0.1f);
                return BackdropPainting.CutOut(window.TakePicture(stage.Peer));
            });
        }

        void SaveIntroStages(SKBitmap skyline, float horizon)
        {
            using var sea = BackdropPainting.Compose(skyline: null, ground: null, horizon, Width, Height);
            using var towers = BackdropPainting.Compose(skyline, ground: null, horizon, Width, Height);
            Save(sea, "sea");
            Save(towers, "towers");
        }

        void Save(SKImage picture, string name)
        {
            using var jpeg = picture.Encode(SKEncodedImageFormat.Jpeg, JpegQuality);
            // Overwrites an older picture but creates no folder: it must exist already.
            File.WriteAllBytes(Path.Combine(folder, $"backdrop-{name}.jpg"), jpeg.ToArray());
        }
    }

    /// <summary>
    /// Horizon follows from the camera's tilt, with FieldOfView as the vertical angle. For the
    /// title, (3.9 - 2.2) / 25 is 0.068; divided by tan 20°, 0.364, that is 0.187, and half of it
    /// puts the horizon at 0.593, below the middle. The lobby looks down and gets 0.366.
    /// </summary>
    sealed record View(string Name, float Across, float EyeHeight, float Distance, float LooksAtHeight, float FieldOfView)
    {
        /// <summary>As a share of the picture's height, from the top.</summary>
        public float Horizon => 0.5f + (LooksAtHeight - EyeHeight) / Distance / MathF.Tan(float.DegreesToRadians(FieldOfView / 2)) / 2;
    }
}
