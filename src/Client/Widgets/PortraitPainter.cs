/*
 * Paints a model's portrait by placing it in a small scene of its own, rendering that to an
 * off-screen texture and drawing the result onto the canvas. Paint makes the sitter, updates the
 * figures, has Shoot take the photo and then removes the sitter again. Scene, figures and view are
 * shared by all calls, so they have to come one after another, on the thread that holds the
 * graphics context.
 */
using System.Numerics;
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

/// <summary>Paints heroes and units from their models: the face of who has a head, else the whole thing.</summary>
sealed class PortraitPainter(ModelLibrary models) : IPicturePainter, IDisposable
{
    const float FieldOfView = 24;

    readonly Peer peer = new("portraits");
    readonly FigureSet figures = new(models);
    readonly FigurePainter painter = new(models);
    readonly FrameView view = new();

    /// <param name="name">The model's name.</param>
    public void Paint(string name, SKCanvas canvas, int width, int height)
    {
        // An unknown name leaves the canvas as it was.
        if (models.Find(name) is not { } model) return;
        var sitter = peer.Run(() => peer.Scenes.Active.Create(name, made =>
        {
            made.Rotation = Turn.Yaw(200);
            made.Add(new ModelView { Model = name, Side = ViewSide.Own, IsHero = true });
        }));
        figures.Update(peer, 0);
        // Shown[0] is the sitter only because the scene holds nothing else and was updated just
        // before. At double size, four pixels of the photo make one of the picture, which smooths
        // its edges.
        using var photo = Shoot(figures.Shown[0], models.Mesh(model, Detail.Whole).Height, width * 2, height * 2);
        using var image = SKImage.FromBitmap(photo);
        canvas.DrawImage(image, new SKRect(0, 0, width, height), new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear));
        // Without this, the next call would find the old sitter in the scene beside its own.
        peer.Run(sitter.Remove);
        peer.Frame(0);
    }

    public void Dispose()
    {
        painter.Dispose();
        peer.Dispose();
    }

    /// <summary>Draws at double size beside the window's picture, which may be half drawn, and reads it back.</summary>
    unsafe SKBitmap Shoot(Figure sitter, float height, int width, int rows)
    {
        var isFace = sitter.Model.Anchors.ContainsKey("head");
        // The head's anchor is lowered by 0.42 to aim at the face; a model without one is aimed at
        // half its height.
        var middle = isFace ? sitter.Anchor("head") - new Vector3(0, 0.42f, 0) : new Vector3(0, height / 2, 0);
        var extent = isFace ? 1.5f : height * 1.1f;
        view.Size = new Vector2(width, rows);
        // Dividing by 360 and not 180 gives half the angle: an extent of 1.5 puts the camera 0.75
        // / tan 12°, about 3.5, away.
        var distance = extent / 2 / MathF.Tan(FieldOfView * MathF.PI / 360);
        view.Camera.Look(middle + new Vector3(0, extent * 0.25f, -distance), middle, (float)width / rows, FieldOfView, near: 0.1f);

        // Kept so that drawing to the window can go on where it stopped.
        var before = Rlgl.GetActiveFramebuffer();
        var (beforeWidth, beforeHeight) = (Rlgl.GetFramebufferWidth(), Rlgl.GetFramebufferHeight());
        var target = Raylib.LoadRenderTexture(width, rows);
        Rlgl.EnableFramebuffer(target.Id);
        Rlgl.Viewport(0, 0, width, rows);
        Rlgl.ClearColor(0, 0, 0, 0);
        Rlgl.ClearScreenBuffers();
        Rlgl.EnableDepthTest();
        Rlgl.EnableDepthMask();
        painter.Draw([sitter], view, new WorldLight(), new DrawCount());
        Rlgl.DisableDepthTest();

        var pixels = Raylib.LoadImageFromTexture(target.Texture);
        // The texture's rows are read from the bottom up, the bitmap's run from the top down.
        Raylib.ImageFlipVertical(ref pixels);
        var photo = new SKBitmap(width, rows, SKColorType.Rgba8888, SKAlphaType.Premul);
        new Span<byte>(pixels.Data, width * rows * 4).CopyTo(photo.GetPixelSpan());
        // Image and texture lie outside managed memory, so no garbage collection would free them.
        Raylib.UnloadImage(pixels);
        Raylib.UnloadRenderTexture(target);
        Rlgl.EnableFramebuffer(before);
        Rlgl.Viewport(0, 0, beforeWidth, beforeHeight);
        return photo;
    }
}
