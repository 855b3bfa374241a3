/*
 * Has a Reporter shoot the moments of a simulated match, then photographs the gallery's heroes on
 * a stage of their own, with both writing into the same folder.
 */
using Tidehold.Client.Window;
using Tidehold.Dev.Gallery;

namespace Tidehold.Dev.Pictures;

/// <summary><c>pictures</c>: photographs a match of stand-ins as one of them sees it, and the heroes side by side.</summary>
static class PicturesCommand
{
    public static int Run(CommandLine arguments)
    {
        var folder = arguments.Option("out") ?? "artifacts/pictures";
        var only = arguments.Option("only")?.Split(',');
        var seed = arguments.Number("seed", otherwise: 3);
        var film = arguments.Number("film", otherwise: 0);
        var options = new WindowOptions(arguments.Size(), Hidden: true, arguments.Quality());
        arguments.RefuseRest();

        Directory.CreateDirectory(folder);
        // The braces dispose of the match and its client before the gallery opens its window.
        using (var reporter = new Reporter(options, seed))
            reporter.Shoot(folder, only, film);

        // No shot of the match has this name, so asking for "heroes" alone makes Shoot skip them
        // all.
        if (only == null || only.Contains("heroes"))
        {
            using var room = new GalleryRoom();
            room.Open(options);
            using var stage = room.SetUp(room.Gallery.Find("heroes").Single());
            stage.Step(stage.Moments[0]);
            room.Window.SavePicture(stage.Peer, Path.Combine(folder, "heroes.png"));
        }
        return 0;
    }
}
