/*
 * Renders models to images that can be kept and painted later. Render sets up a sitter in a scene
 * of its own, points the camera at the face or at the whole body, and hands the finished image to
 * the caller; the static Paint then only scales such an image onto a canvas. Shoot does the
 * off-screen drawing for both views and relies on the camera being set before. Scene, figures and
 * view are shared, so one Render has to end before the next, on the thread with the graphics
 * context.
 */
using Raylib_cs;
using SkiaSharp;
using Tidehold.Client.Drawing;
using Tidehold.Client.Models;
using Tidehold.Client.Window;
using Tidehold.Client.World;
using Tidehold.Client.World.Figures;
using Tidehold.Engine;
using Tidehold.Engine.Views;

namespace Tidehold.Client.Widgets;

/// <summary>Renders pictures of heroes and units from their models: "Tazia", or "tower:foe" in the enemy's colours.</summary>
sealed class PortraitStudio : IDisposable
{
    const string Foe = ":foe";
    const float Facing = 188;

    readonly ModelLibrary models;
    readonly Peer peer = new("portraits");
    readonly FigureSet figures;
    readonly FigureMeshes meshes;
    readonly FigurePainter painter;
    readonly FrameView view = new() { Quality = Quality.Full };

    public PortraitStudio(ModelLibrary models)
    {
        this.models = models;
        figures = new FigureSet(models);
        meshes = new FigureMeshes(models);
        painter = new FigurePainter(meshes);
    }

    /// <summary>
    /// Takes null, so that what Render returns for an unknown model can be passed on as it is; the
    /// canvas then stays untouched.
    /// </summary>
    public static void Paint(SKImage? photo, SKCanvas canvas, int width, int height)
    {
        if (photo != null) canvas.DrawImage(photo, new SKRect(0, 0, width, height), new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear));
    }

    /// <returns>Null if there is no such model.</returns>
    public SKImage? Render(string name, int width, int height, bool faceOnly)
    {
        // The ending only chooses the side: "tower:foe" is looked up as "tower" and shown as an
        // enemy.
        var isFoe = name.EndsWith(Foe);
        if (isFoe) name = name[..^Foe.Length];
        if (models.Find(name) is not { } model) return null;
        var sitter = peer.Run(() => peer.Scenes.Active.Create(name, made =>
        {
            made.Rotation = Turn.Yaw(Facing);
            made.Add(new ModelView { Model = name, Side = isFoe ? ViewSide.Enemy : ViewSide.Own, IsHero = true, PoseTime = 0.15f });
        }));
        // The figures learn of the new sitter here. It is the first one shown because each call
        // removes its own at the end.
        figures.Update(peer, 0);
        var figure = figures.Shown[0];
        using var photo = faceOnly ? ShootFace(figure, width, height) : ShootBody(sitter, figure, models.Mesh(model, Detail.Whole).Height, width, height);
        peer.Run(sitter.Remove);
        peer.Frame(0);
        // The caller owns the image, which outlives the photo disposed of on return.
        return SKImage.FromBitmap(photo);
    }

    public void Dispose()
    {
        // The painter draws from the meshes, so it goes before them.
        painter.Dispose();
        meshes.Dispose();
        peer.Dispose();
    }

    SKBitmap ShootFace(Figure figure, int width, int rows)
    {
        LookInTheFace(figure, (float)width / rows);
        return Shoot(figure, width, rows);
    }

    /// <summary>Turns the sitter's weapon towards the camera while it is cut off. A narrow picture is meant to crop.</summary>
    SKBitmap ShootBody(SceneObject sitter, Figure figure, float height, int width, int rows)
    {
        const float DegreesAStep = -12;
        const int MostSteps = 3;
        LookAtAll(height, (float)width / rows);
        // Shoots at 188, 176, 164 and 152 degrees at most. The fourth photo is returned even if it
        // is still cut off, since step is then beyond MostSteps.
        for (var step = 1; ; step++)
        {
            var photo = Shoot(figure, width, rows);
            // The test of the pixels comes last, as it is the slow one and a narrow picture
            // doesn't need it.
            if (step > MostSteps || width < rows || !TouchesASide(photo)) return photo;
            // Only the photo that is returned passes to the caller; a rejected one has to be freed
            // here.
            photo.Dispose();
            sitter.Rotation = Turn.Yaw(Facing + step * DegreesAStep);
            // Brings the new rotation to the figure, which the next Shoot draws.
            figures.Update(peer, 0);
        }
    }

    /// <summary>
    /// Looks at the first and last column only. It relies on Shoot clearing to full transparency,
    /// so that anything visible there belongs to the figure.
    /// </summary>
    static bool TouchesASide(SKBitmap photo) =>
        Enumerable.Range(0, photo.Height).Any(y => photo.GetPixel(0, y).Alpha > 0 || photo.GetPixel(photo.Width - 1, y).Alpha > 0);

    void LookInTheFace(Figure figure, float aspect)
    {
        // The place called head is its highest point, over horns and hats.
        var crown = figure.Model.Anchors["head"].At;
        // The offset takes the crown off again and adds 0.22 upwards, so the aim doesn't rise with
        // a tall hat.
        var face = figure.Anchor("head", new Vector3(0, 0.22f, 0) - crown);
        // A crown above 1.2 gets a wider angle, to bring more of it into the picture.
        view.Camera.Look(face + new Vector3(0.7f, 0.3f, -3.1f), face, aspect, crown.Y > 1.2f ? 28 : 23, near: 0.1f);
    }

    void LookAtAll(float height, float aspect)
    {
        const float FieldOfView = 20;
        // With room above the head for what a hero holds up.
        var middle = new Vector3(0, height * 0.57f, 0);
        // Half the view spans 0.69 of the height, so it reaches from about 0.12 heights below the
        // feet to 1.26 above them. A height of 2 gives a distance of about 7.8.
        var distance = height * 0.69f / MathF.Tan(float.DegreesToRadians(FieldOfView / 2));
        view.Camera.Look(middle + new Vector3(0.15f, 0.25f, -1) * distance, middle, aspect, FieldOfView, near: 0.1f);
    }

    /// <summary>Draws off screen, beside a frame that may be half drawn, and reads it back.</summary>
    unsafe SKBitmap Shoot(Figure sitter, int width, int rows)
    {
        // The view's size has to match the texture made below.
        view.Size = new Vector2(width, rows);
        var before = Rlgl.GetActiveFramebuffer();
        var target = Raylib.LoadRenderTexture(width, rows);
        Rlgl.EnableFramebuffer(target.Id);
        Rlgl.Viewport(0, 0, width, rows);
        Rlgl.ClearColor(0, 0, 0, 0);
        Rlgl.ClearScreenBuffers();
        Rlgl.EnableDepthTest();
        Rlgl.EnableDepthMask();
        painter.Draw([sitter], view, new WorldLight(), new DrawCount());
        // Left off on return, whatever it was before.
        Rlgl.DisableDepthTest();

        var pixels = Raylib.LoadImageFromTexture(target.Texture);
        Raylib.ImageFlipVertical(ref pixels);
        var photo = Bitmaps.Create(width, rows);
        // Copies four bytes for each pixel without a gap between rows, so texture and bitmap must
        // agree in size and layout.
        new Span<byte>(pixels.Data, width * rows * 4).CopyTo(photo.GetPixelSpan());
        Raylib.UnloadImage(pixels);
        Raylib.UnloadRenderTexture(target);
        Rlgl.EnableFramebuffer(before);
        // Rlgl's own framebuffer size is that of the last canvas, not of the frame.
        Rlgl.Viewport(0, 0, Raylib.GetRenderWidth(), Raylib.GetRenderHeight());
        // Now the caller's to dispose of.
        return photo;
    }
}
