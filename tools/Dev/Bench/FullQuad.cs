using Raylib_cs;
using Tidehold.Client.Drawing;
using Tidehold.Client.Window;

namespace Tidehold.Dev.Bench;

/// <summary>One textured quad over the whole picture: the measure by which frames of different machines compare.</summary>
sealed class FullQuad(GameWindow window) : IDisposable
{
    readonly Canvas canvas = new((int)window.View.Size.X, (int)window.View.Size.Y);
    readonly Canvas picture = new(1024, 1024);

    public void Draw()
    {
        canvas.Begin();
        Raylib.DrawTexturePro(picture.Picture, new Rectangle(0, 0, picture.Width, picture.Height), new Rectangle(0, 0, canvas.Width, canvas.Height), Vector2.Zero, 0, Raylib_cs.Color.White);
        canvas.End();
        canvas.Await();
    }

    public void Dispose()
    {
        canvas.Dispose();
        picture.Dispose();
    }
}
