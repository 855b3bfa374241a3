/*
 * Paints backdrops with Skia from photographs of the game's models. CutOut turns a photograph into
 * a bitmap that is transparent wherever the window's background showed. Compose then stacks sky,
 * sun, clouds, skyline and ground, or the sea in the ground's place, from the farthest to the
 * nearest. Positions are shares of the picture, so one horizon value lines up the sky, the haze
 * and the shore. The images returned by Compose and Blur are the caller's to dispose.
 */
using Raylib_cs;
using SkiaSharp;
using Tidehold.Client.Drawing;
using Tidehold.Client.Window;

namespace Tidehold.Dev.Pictures;

/// <summary>What the game's renderer, made for looking down, doesn't draw: a sky, a low sun at the left, and distance.</summary>
static class BackdropPainting
{
    /// <summary>Where the sea begins, so that it covers the feet of the great towers; a share of the height.</summary>
    const float ShoreBelowHorizon = 0.02f;

    const float SunAcross = 0.22f;

    static readonly SKColor warm = new(0xE6, 0xC7, 0x99), cool = new(0x8F, 0xB0, 0xBD);
    static readonly SKSamplingOptions smooth = new(SKFilterMode.Linear, SKMipmapMode.Linear);

    /// <summary>Across and down as shares of the picture, and the width.</summary>
    static readonly (float X, float Y, float Width)[] clouds =
        [(0.05f, 0.06f, 0.16f), (0.3f, 0.1f, 0.15f), (0.5f, 0.3f, 0.15f), (0.13f, 0.27f, 0.14f), (0.78f, 0.28f, 0.12f), (0.93f, 0.13f, 0.14f)];

    /// <summary>The photograph without the window's background. Unloads it.</summary>
    public static unsafe SKBitmap CutOut(Image photo)
    {
        var cut = Bitmaps.Create(photo.Width, photo.Height);
        // Three bytes a pixel: the photograph must be plain RGB, or the loop misreads it. The span
        // points into the photograph's own memory, so the unloading has to wait until the loop is
        // done.
        var from = new ReadOnlySpan<byte>(photo.Data, photo.Width * photo.Height * 3);
        var to = cut.GetPixelSpan();
        var background = GameWindow.Background;
        for (var pixel = 0; pixel < from.Length / 3; pixel++)
        {
            var (r, g, b) = (from[pixel * 3], from[pixel * 3 + 1], from[pixel * 3 + 2]);
            // Only an exact match turns transparent, and a model's pixel of that very colour does
            // too.
            ReadOnlySpan<byte> colour = (r, g, b) == (background.R, background.G, background.B) ? [0, 0, 0, 0] : [r, g, b, 255];
            colour.CopyTo(to[(pixel * 4)..]);
        }
        Raylib.UnloadImage(photo);
        return cut;
    }

    /// <param name="horizon">As a share of the height, from the top.</param>
    /// <param name="ground">Null leaves the open sea.</param>
    public static SKImage Compose(SKBitmap? skyline, SKBitmap? ground, float horizon, int width, int height)
    {
        using var surface = SKSurface.Create(new SKImageInfo(width, height));
        var canvas = surface.Canvas;
        var (all, level) = (new SKRect(0, 0, width, height), horizon * height);
        // Wholly warm over the left quarter, on the sun's side, and wholly cool beyond 70% of the
        // width.
        var haze = SKShader.CreateLinearGradient(new SKPoint(width * 0.25f, 0), new SKPoint(width * 0.7f, 0), [warm, cool], SKShaderTileMode.Clamp);

        Fill(Down([new(0x2B, 0x58, 0x7E), new(0x5E, 0x97, 0xAA), new(0xC4, 0xD2, 0xBC)], [0, horizon * 0.6f, horizon]));
        Fill(Glow(new SKColor(0xFF, 0xE2, 0xA8), 0.33f));
        using (var cloud = new SKPaint { Color = new SKColor(0xFF, 0xF0, 0xE0, 0x70), MaskFilter = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, height * 0.012f) })
            foreach (var (x, y, wide) in clouds) canvas.DrawOval(x * width, y * height, wide * width / 2, wide * height / 9, cloud);
        if (skyline != null) DrawHazed(skyline, [0.4f, 0.85f], [0, horizon]);
        // The ground's haze is thickest at the horizon and gone a fifth of the height below it:
        // with a horizon of 0.593, at 0.793.
        if (ground == null) DrawSea(canvas, all with { Top = level + height * ShoreBelowHorizon });
        else DrawHazed(ground, [0.2f, 0.36f, 0.2f, 0], [0, horizon, horizon + 0.06f, horizon + 0.2f]);
        // Over everything this time, so that the light falls on towers and ground too; alpha 0x50
        // covers about 31% at the centre.
        Fill(Glow(new SKColor(0xFF, 0xD8, 0x98, 0x50), 0.5f));
        return surface.Snapshot();

        SKShader Down(SKColor[] colours, float[] stops) =>
            SKShader.CreateLinearGradient(new SKPoint(0, 0), new SKPoint(0, height), colours, stops, SKShaderTileMode.Clamp);

        // Fades to the same colour at alpha 0, which Clamp repeats beyond the radius, so filling
        // the whole picture changes nothing out there.
        SKShader Glow(SKColor colour, float reach) =>
            SKShader.CreateRadialGradient(new SKPoint(width * SunAcross, level * 0.88f), width * reach, [colour, colour.WithAlpha(0)], SKShaderTileMode.Clamp);

        void Fill(SKShader shader, SKBlendMode blend = SKBlendMode.SrcOver)
        {
            using var paint = new SKPaint { Shader = shader, BlendMode = blend, IsDither = true };
            canvas.DrawRect(all, paint);
        }

        void DrawHazed(SKBitmap layer, float[] amounts, float[] stops)
        {
            using var image = SKImage.FromBitmap(layer);
            // A layer of its own, because SrcATop tints whatever is already opaque: without it the
            // haze would cover the sky as well.
            canvas.SaveLayer();
            canvas.DrawImage(image, all, smooth);
            // An amount of 0.4 becomes alpha 102. SrcIn then gives the haze's colours that
            // opacity.
            var thickness = Down(Array.ConvertAll(amounts, static amount => SKColors.White.WithAlpha((byte)(amount * 255))), stops);
            Fill(SKShader.CreateCompose(thickness, haze, SKBlendMode.SrcIn), SKBlendMode.SrcATop);
            canvas.Restore();
        }
    }

    /// <summary>Water whose ripples grow towards the viewer, and shine below the sun.</summary>
    static void DrawSea(SKCanvas canvas, SKRect sea)
    {
        const int Ripples = 1400;
        using var water = new SKPaint { IsDither = true };
        water.Shader = SKShader.CreateLinearGradient(
            new SKPoint(0, sea.Top), new SKPoint(0, sea.Bottom), [new(0xA9, 0xC6, 0xC0), new(0x3F, 0x8C, 0xA0), new(0x12, 0x3E, 0x5C)], [0, 0.25f, 1], SKShaderTileMode.Clamp);
        canvas.DrawRect(sea, water);

        // The fixed seed repeats the same ripples in each run.
        var random = new Random(Seed: 1);
        using var ripple = new SKPaint { IsAntialias = true, MaskFilter = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, 1) };
        for (var i = 0; i < Ripples; i++)
        {
            // The power crowds ripples towards the horizon: a draw of 0.5 gives 0.19, so about
            // half of them lie in the top fifth of the sea.
            var (across, near) = (random.NextSingle(), MathF.Pow(random.NextSingle(), 2.4f));
            var shine = MathF.Exp(-MathF.Pow((across - SunAcross) / (0.05f + near * 0.12f), 2));
            // The two kinds meet in brightness: a shine just over 0.3 gives alpha 51, the highest
            // that Next(16, 52) returns. Only the dull kind draws this extra number, so moving the
            // limit also moves the ripples after it.
            ripple.Color = shine > 0.3f ? new SKColor(0xFF, 0xE6, 0xB4, (byte)(shine * 170)) : new SKColor(0xBF, 0xE3, 0xEE, (byte)random.Next(16, 52));
            canvas.DrawOval(across * sea.Width, sea.Top + near * sea.Height, sea.Width * (0.005f + near * 0.04f), sea.Height * (0.001f + near * 0.007f), ripple);
        }
    }

    /// <summary>For behind lists; small, since it has no detail.</summary>
    public static SKImage Blur(SKImage picture)
    {
        const int Smaller = 3;
        const float Sigma = 4;
        using var surface = SKSurface.Create(new SKImageInfo(picture.Width / Smaller, picture.Height / Smaller));
        var all = new SKRect(0, 0, picture.Width / Smaller, picture.Height / Smaller);
        // Sigma counts in the small picture's pixels, so 4 here is 12 in the large one. Clamp
        // repeats the border's pixels, which keeps the edges from fading.
        using var paint = new SKPaint { ImageFilter = SKImageFilter.CreateBlur(Sigma, Sigma, SKShaderTileMode.Clamp, input: null, all) };
        surface.Canvas.DrawImage(picture, all, smooth, paint);
        return surface.Snapshot();
    }
}
