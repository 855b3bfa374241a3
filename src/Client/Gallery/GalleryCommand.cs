using System.Globalization;
using Tidehold.Client.Models;
using Tidehold.Client.Window;
using Tidehold.Engine;
using Tidehold.Engine.Content;

namespace Tidehold.Client.Gallery;

/// <summary><c>gallery NAME</c>: one subject in a window, or straight to a picture.</summary>
static class GalleryCommand
{
    const float Step = 1 / 60f;

    public static int Run(CommandLine arguments)
    {
        var content = ContentFolder.Find();
        var models = new ModelLibrary(content);
        content.ThrowIfWrong();
        var gallery = Gallery.Open(content, models);
        var name = arguments.Next();
        if (name == null || gallery.Find(name) is not { } subject)
        {
            Console.WriteLine(name == null ? "gallery NAME [--out FILE.png] [--at SECONDS] [--size WxH] [--quality plain|full]" : $"Nothing is called '{name}'.");
            foreach (var kind in gallery.Subjects.GroupBy(s => s.Kind))
                Console.WriteLine($"{kind.Key}: {string.Join(", ", kind.Select(s => s.Name))}");
            return name == null ? 0 : 1;
        }
        var picture = arguments.Option("out");
        var (width, height) = arguments.Size(1280, 720);
        using var window = new GameWindow(new WindowOptions(width, height, picture != null, arguments.Quality()), models);
        var stage = new GalleryStage(window, content, models);
        subject.SetUp(stage);
        var moment = arguments.Option("at") is { } at ? float.Parse(at, CultureInfo.InvariantCulture) : stage.Moment;
        arguments.RefuseRest();
        if (picture == null) Watch(stage);
        else Save(stage, moment, picture);
        return 0;
    }

    static void Watch(GalleryStage stage)
    {
        while (!stage.Window.WantsToClose)
        {
            var seconds = Raylib_cs.Raylib.GetFrameTime();
            stage.Peer.Frame(seconds);
            stage.Window.Draw(stage.Peer, seconds);
        }
    }

    static void Save(GalleryStage stage, float moment, string picture)
    {
        for (var time = 0f; time < moment - Step / 2; time += Step) stage.Peer.Frame(Step);
        stage.Window.SavePicture(stage.Peer, picture);
    }
}
