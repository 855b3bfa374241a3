/*
 * Collects pictures of subjects at chosen moments and saves them as one sheet. Shoot runs a stage
 * forward and adds a row; Save lays the rows out and needs at least one of them with a picture.
 * The pictures are Raylib images outside the garbage collector, owned by the rows until Dispose
 * frees them, so Save has to come before Dispose.
 */
using Raylib_cs;
using Tidehold.Client.Window;
using Color = Raylib_cs.Color;

namespace Tidehold.Dev.Gallery;

/// <summary>Several moments of one or many subjects in a single picture, a row for each subject.</summary>
sealed class Film(bool halved) : IDisposable
{
    const float Step = 1 / 60f;
    const int Gap = 4, Heading = 14;

    static readonly Color ground = new(16, 29, 43, 255), ink = new(234, 242, 250, 255), quiet = new(159, 180, 200, 255);

    readonly List<(string Name, float[] Moments, Image[] Frames)> rows = [];

    /// <summary>Runs through a subject and takes a picture at each moment.</summary>
    public void Shoot(string name, GalleryStage stage, float[] moments)
    {
        var frames = new Image[moments.Length];
        var time = 0f;
        for (var i = 0; i < moments.Length; i++)
        {
            // The time runs on from picture to picture, so moments must rise. Half a step of
            // tolerance ends the loop at the step nearest to the moment, where rounding could
            // otherwise add one more.
            for (; time < moments[i] - Step / 2; time += Step) stage.Step(Step);
            frames[i] = stage.Window.TakePicture(stage.Peer);
            if (halved) Raylib.ImageResize(ref frames[i], frames[i].Width / 2, frames[i].Height / 2);
        }
        rows.Add((name, moments, frames));
    }

    public void Save(string file)
    {
        // A lone picture is saved as it is, without heading or time.
        if (rows is [{ Frames: [var single] }])
        {
            GameWindow.Save(single, file);
            return;
        }
        // The first picture sets the size of every cell; a larger one would lose its right and
        // lower edge.
        var (width, height) = (rows[0].Frames[0].Width, rows[0].Frames[0].Height);
        var rowWidth = rows.Max(row => row.Frames.Length) * (width + 1) + Gap;
        // Few moments leave room for several subjects beside each other.
        var columns = Math.Clamp(1300 / rowWidth, 1, rows.Count);
        // The number of lines is rounded up. Single pictures 320 wide make rows of 325, so four
        // fit beside each other, and seven subjects need (7 + 3) / 4 = 2 lines.
        var sheet = Raylib.GenImageColor(columns * rowWidth, (rows.Count + columns - 1) / columns * (height + Heading + Gap), ground);
        for (var i = 0; i < rows.Count; i++)
        {
            var (x, y) = (i % columns * rowWidth, i / columns * (height + Heading + Gap));
            Raylib.ImageDrawText(ref sheet, rows[i].Name, x + 2, y + 2, 10, ink);
            for (var k = 0; k < rows[i].Frames.Length; k++)
            {
                Raylib.ImageDraw(ref sheet, rows[i].Frames[k], new Rectangle(0, 0, width, height),
                    new Rectangle(x + k * (width + 1), y + Heading, width, height), Color.White);
                Raylib.ImageDrawText(ref sheet, $"{rows[i].Moments[k]:0.00}", x + k * (width + 1) + 2, y + Heading + height - 11, 10, quiet);
            }
        }
        GameWindow.Save(sheet, file);
        // Only the sheet is freed here; the pictures stay until Dispose.
        Raylib.UnloadImage(sheet);
    }

    public void Dispose()
    {
        foreach (var row in rows)
            foreach (var frame in row.Frames) Raylib.UnloadImage(frame);
    }
}
