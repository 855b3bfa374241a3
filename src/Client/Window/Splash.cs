using Raylib_cs;

namespace Tidehold.Client.Window;

/// <summary>The window's first frame, which stands while the game loads.</summary>
static class Splash
{
    public static void Show(string file)
    {
        using var picture = Drawing.Texture.Load(file);
        // Twice: some drivers show a new window's first frame only when the next one comes.
        for (var frame = 0; frame < 2; frame++)
        {
            Raylib.BeginDrawing();
            picture.Cover(GameWindow.Size);
            Raylib.EndDrawing();
        }
    }
}
