using Raylib_cs;
using Tidehold.Client.Drawing;
using Tidehold.Client.Models;
using Tidehold.Client.World;
using Tidehold.Engine;
using Tidehold.Engine.Ground;
using Tidehold.Engine.Views;
using Tidehold.Engine.Widgets;
using Image = Raylib_cs.Image;

namespace Tidehold.Client.Window;

/// <summary>
/// The native window. A frame is drawn from the ground up: ground, the layers' ground signs, units,
/// the layers' effects, and last the layers' widgets in screen pixels.
/// </summary>
public sealed class GameWindow : IDisposable
{
    /// <summary>Below this the smallest texts can't be read.</summary>
    const int MinWidth = 960, MinHeight = 540;

    /// <summary>Minimised it runs on, as the match does.</summary>
    const ConfigFlags Played = ConfigFlags.ResizableWindow | ConfigFlags.VSyncHint | ConfigFlags.AlwaysRunWindow;

    public static readonly Raylib_cs.Color Background = new(16, 29, 43, 255);

    /// <summary>Null when the player chose.</summary>
    readonly QualityChoice? choice;

    readonly FrameView view = new();
    readonly AntiAliasing antiAliasing;
    readonly FramePacer pacer = new();
    readonly DisplayAwake awake = new();
    Canvas? still;

    public GameWindow(WindowOptions options, ModelLibrary models)
    {
        Raylib.SetTraceLogLevel(TraceLogLevel.Warning);
        var (width, height) = options.Size ?? (Screens.DesignWidth, Screens.DesignHeight);
        Raylib.SetConfigFlags(ConfigFlags.HiddenWindow | (options.Hidden ? 0 : Played));
        WindowOpening.Open(width, height, "Tidehold");
        Raylib.SetExitKey(KeyboardKey.Null);
        if (!options.Hidden)
        {
            if (options.Size == null) (width, height) = ScreenFit.Place();
            Raylib.SetWindowMinSize(Math.Min(MinWidth, width), Math.Min(MinHeight, height));
            Raylib.ClearWindowState(ConfigFlags.HiddenWindow);
            if (options.Splash is { } splash) Splash.Show(splash);
        }
        view.Size = new Vector2(width, height);
        // A hidden window takes single pictures: speed doesn't matter.
        choice = options.Quality == null && !options.Hidden ? new QualityChoice() : null;
        view.Quality = options.Quality ?? choice?.Current ?? Quality.Full;
        antiAliasing = new AntiAliasing();
        World = new WorldPainter(models);
    }

    /// <summary>Draws the scenes of a peer.</summary>
    public WorldPainter World { get; }

    /// <summary>What draws beside the world's own things, in this order.</summary>
    public List<IFrameLayer> Layers { get; } = [];

    /// <summary>False while screens cover all of the world: it is then not drawn.</summary>
    public bool ShowsWorld { get; set; } = true;

    public FrameView View => view;

    /// <summary>Draw calls and triangles of the last frame. Whatever draws, counts here.</summary>
    public DrawCount Count { get; } = new();

    /// <summary>The inner size of the open window, in pixels.</summary>
    public static Vector2 Size => new(Raylib.GetScreenWidth(), Raylib.GetScreenHeight());

    /// <summary>Seconds that the frame before took.</summary>
    public float Delta => pacer.Delta;

    public bool WantsToClose => Raylib.WindowShouldClose();

    /// <summary>The world needs neither smoothing nor scaling, and is drawn straight into the frame.</summary>
    bool IsWorldOnScreen => view is { Quality: Quality.Plain, WorldScale: 1 };

    /// <summary>One frame on the screen: what the peer's camera sees of its scenes, and the layers. Nothing is drawn while it is minimised.</summary>
    public void Draw(Peer peer, float seconds)
    {
        var display = peer.State<DisplayState>();
        choice?.Limit((Quality)Math.Min(display.QualityCeiling, (int)Quality.Full), display.TargetFrameRate);
        view.Quality = choice?.Current ?? view.Quality;
        awake.Step(seconds);
        Step(peer, seconds);
        if (Raylib.IsWindowMinimized())
        {
            pacer.Skip(display.TargetFrameRate);
            return;
        }
        var hasWorld = Prepare(peer, Size);
        pacer.Begin();
        // The off-screen passes have changed the viewport.
        Rlgl.Viewport(0, 0, Raylib.GetRenderWidth(), Raylib.GetRenderHeight());
        DrawFrame(hasWorld);
        var work = pacer.Present(display.TargetFrameRate);
        // Menus and loading say nothing about a fight.
        if (hasWorld && display.IsMapPainted()) choice?.Add(work);
    }

    /// <summary>Advances animations and effects without drawing.</summary>
    public void Step(Peer peer, float seconds)
    {
        view.Delta = seconds;
        view.Time += seconds;
        World.Update(peer, view);
        for (var i = 0; i < Layers.Count; i++) Layers[i].Step(view);
    }

    /// <summary>One frame as a picture of the window's size. The caller unloads it.</summary>
    public Image TakePicture(Peer peer)
    {
        SharpenGround(peer);
        var image = Raylib.LoadImageFromTexture(DrawStill(peer).Picture);
        Raylib.ImageFlipVertical(ref image);
        Raylib.ImageFormat(ref image, PixelFormat.UncompressedR8G8B8);
        return image;
    }

    public static void Save(Image picture, string file)
    {
        if (!Raylib.ExportImage(picture, file)) throw new IOException($"The picture {file} can't be written.");
    }

    public void SavePicture(Peer peer, string file)
    {
        var image = TakePicture(peer);
        Save(image, file);
        Raylib.UnloadImage(image);
    }

    /// <summary>Paints the ground in view at once, which otherwise takes many frames after the camera has jumped.</summary>
    internal void SharpenGround(Peer peer)
    {
        if (Look(peer, new Vector2(Raylib.GetScreenWidth(), Raylib.GetScreenHeight()))) World.SharpenGround(view, Count);
    }

    /// <summary>Draws one frame off screen, and waits for it.</summary>
    internal Canvas DrawStill(Peer peer)
    {
        still ??= new Canvas(Raylib.GetScreenWidth(), Raylib.GetScreenHeight());
        var hasWorld = Prepare(peer, new Vector2(still.Width, still.Height));
        still.Begin();
        Raylib.ClearBackground(Background);
        DrawFrame(hasWorld);
        still.End();
        still.Await();
        return still;
    }

    public void Dispose()
    {
        foreach (var layer in Layers.OfType<IDisposable>()) layer.Dispose();
        World.Dispose();
        still?.Dispose();
        antiAliasing.Dispose();
        Raylib.CloseWindow();
    }

    /// <summary>Looks through the peer's camera and paints whatever the frame will need. Says whether there is a camera.</summary>
    internal bool Prepare(Peer peer, Vector2 size)
    {
        Count.Clear();
        if (!Look(peer, size)) return false;
        World.Prepare(view, Count);
        view.WorldScale = peer.State<DisplayState>().ResolutionFactor / DisplayState.NativeFactor;
        if (IsWorldOnScreen) return true;

        antiAliasing.Begin(view);
        Raylib.ClearBackground(Background);
        DrawWorld();
        antiAliasing.End();
        return true;
    }

    bool Look(Peer peer, Vector2 size)
    {
        view.Size = size;
        if (!ShowsWorld || peer.Find<CameraView>() is not { } camera) return false;
        var eye = camera.Object.Position;
        view.Camera.Look(eye, eye + camera.Object.Forward, size.X / size.Y, camera.FieldOfView, far: camera.FarClip);
        view.Grey = camera.Grey;
        view.Focus = view.Camera.ToGround(size / 2, size).OnGround();
        return true;
    }

    void DrawFrame(bool hasWorld)
    {
        if (hasWorld)
        {
            if (IsWorldOnScreen) DrawWorld();
            else antiAliasing.Show(view, Count);
        }
        Rlgl.SetBlendMode(BlendMode.AlphaPremultiply);
        Rlgl.DisableBackfaceCulling();
        for (var i = 0; i < Layers.Count; i++) Layers[i].DrawOnScreen(view);
        Rlgl.DrawRenderBatchActive();
        Rlgl.EnableBackfaceCulling();
        Rlgl.SetBlendMode(BlendMode.Alpha);
    }

    void DrawWorld()
    {
        Rlgl.SetBlendMode(BlendMode.AlphaPremultiply);
        Rlgl.EnableDepthTest();
        Rlgl.DisableBackfaceCulling();
        World.DrawLand(view, Count);
        Rlgl.DisableDepthMask();
        for (var i = 0; i < Layers.Count; i++) Layers[i].DrawOnGround(view);
        Rlgl.EnableDepthMask();
        World.DrawFigures(view, Count);
        Rlgl.DisableDepthMask();
        for (var i = 0; i < Layers.Count; i++) Layers[i].DrawInWorld(view);
        World.DrawCrowd(view, Count);
        Rlgl.EnableDepthMask();
        Rlgl.DisableDepthTest();
    }
}
