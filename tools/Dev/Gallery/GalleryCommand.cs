/*
 * Finds gallery subjects by name and either plays one live in a window or shoots one or several
 * into a picture file. The lookup comes before the window opens, so a name that can't be shown
 * costs only a printed list. Each subject then gets a fresh stage, which is disposed before the
 * next is set up, while the film gathers the shots and is saved once at the end.
 */
using System.Globalization;
using Tidehold.Client.Window;

namespace Tidehold.Dev.Gallery;

/// <summary><c>gallery NAME</c>: one subject in a window, or straight to a picture; a kind's name shows all of it in one picture.</summary>
static class GalleryCommand
{
    const string Usage = """
        gallery NAME [--out FILE.png] [--at SECONDS] [--film FRAMES] [--size WxH] [--quality plain|good|full]
        """;

    public static int Run(CommandLine arguments)
    {
        using var room = new GalleryRoom();
        var gallery = room.Gallery;
        var name = arguments.Next();
        var subjects = name == null ? [] : gallery.Find(name);
        var picture = arguments.Option("out");
        if (subjects.Count == 0 || subjects.Count > 1 && picture == null)
        {
            if (name == null) Console.WriteLine(Usage);
            else Console.WriteLine(subjects.Count == 0 ? $"Nothing is called '{name}'." : $"'{name}' is a whole kind: it needs --out FILE.png.");
            foreach (var kind in gallery.Subjects.GroupBy(s => s.Kind))
                Console.WriteLine($"{kind.Key}: {string.Join(", ", kind.Select(s => s.Name))}");
            return name == null ? 0 : 1;
        }
        var frames = arguments.Number("film", otherwise: 0);
        // Many together are drawn at double size: halved, their outlines stay whole.
        var together = subjects.Count > 1 || frames > 0;
        var size = arguments.Size() ?? (together ? (428, 328) : null);
        var quality = arguments.Quality();
        var at = arguments.Option("at") is { } moment ? float.Parse(moment, CultureInfo.InvariantCulture) : (float?)null;
        arguments.RefuseRest();

        room.Open(new WindowOptions(size, Hidden: picture != null, quality));
        // Declared after the room, so it is disposed before the room closes the window.
        using var film = new Film(halved: together);
        foreach (var subject in subjects)
        {
            using var stage = room.SetUp(subject);
            // A time given with --at wins over --film, and both win over the subject's own
            // moments. Length and Moments are read only now because setting up the subject may
            // have changed them.
            if (picture == null) Watch(stage);
            else film.Shoot(subject.Name, stage, at is { } only ? [only] : frames > 0 ? Evenly(frames, stage.Length) : stage.Moments);
        }
        if (picture != null) film.Save(picture);
        return 0;
    }

    /// <summary>
    /// Takes the middle of each equal slice, so neither the very start nor the very end is shot: 4
    /// frames of 2 seconds fall at 0.25, 0.75, 1.25 and 1.75.
    /// </summary>
    static float[] Evenly(int frames, float length) => [.. Enumerable.Range(0, frames).Select(i => (i + 0.5f) * length / frames)];

    static void Watch(GalleryStage stage)
    {
        while (!stage.Window.WantsToClose)
        {
            var seconds = stage.Window.Delta;
            stage.Peer.Frame(seconds);
            stage.Window.Draw(stage.Peer, seconds);
        }
    }
}
