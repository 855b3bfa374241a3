/*
 * Writes a fixed list of gallery subjects as pictures into a folder, one file each, and prints
 * every path. One hidden window serves them all, while each subject gets its own stage and film.
 */
using Tidehold.Client.Window;
using Tidehold.Engine;

namespace Tidehold.Client.Gallery;

/// <summary><c>pictures FOLDER</c>: writes what a reviewer wants to see of a match.</summary>
static class PicturesCommand
{
    static readonly string[] names =
    [
        "match at the start", "match in lane", "match", "match at a tower", "match in a bush", "match at the fog", "death", "heroes",
    ];

    public static int Run(CommandLine arguments)
    {
        var folder = arguments.Next() ?? "pictures";
        var (width, height) = arguments.Size(1280, 720);
        var quality = arguments.Quality();
        arguments.RefuseRest();
        Directory.CreateDirectory(folder);
        using var room = new GalleryRoom();
        room.Open(new WindowOptions(width, height, Hidden: true, quality));
        foreach (var name in names)
        {
            // Single stops the run if a name fits no subject or several.
            using var stage = room.SetUp(room.Gallery.Find(name).Single());
            using var film = new Film(halved: false);
            // Just the first moment, so each file holds one picture.
            film.Shoot(name, stage, [stage.Moments[0]]);
            var file = Path.Combine(folder, $"{name.Replace(' ', '-')}.png");
            film.Save(file);
            Console.WriteLine(file);
        }
        return 0;
    }
}
