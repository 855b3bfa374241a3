/*
 * Shows gallery subjects by name, live in a window or drawn into one picture file. Run loads the
 * content, finds the subjects and reads every option before it opens the window. Each subject then
 * builds itself on a stage of its own, which goes either to Watch, until the window closes, or to
 * the film, which is saved once after the last subject. Window and effect player are shared by all
 * subjects of a run.
 */
using System.Globalization;
using Tidehold.Client.Effects;
using Tidehold.Client.Models;
using Tidehold.Client.Window;
using Tidehold.Engine;
using Tidehold.Engine.Content;
using Tidehold.Engine.Effects;
using Tidehold.Engine.Widgets;
using Tidehold.Game.Simulation.Maps;

namespace Tidehold.Client.Gallery;

/// <summary><c>gallery NAME</c>: one subject in a window, or straight to a picture; a kind's name shows all of it in one picture.</summary>
static class GalleryCommand
{
    const string Usage = """
        gallery NAME [--out FILE.png] [--at SECONDS] [--film FRAMES] [--size WxH] [--quality plain|good|full]
        """;

    public static int Run(CommandLine arguments)
    {
        var content = ContentFolder.Find();
        var models = new ModelLibrary(content);
        var effects = EffectCatalogue.Load(content);
        var screens = new ScreenStore(content);
        var map = BattleMap.Read(content);
        content.ThrowIfWrong();
        var gallery = Gallery.Open(models, effects, screens, map!);
        var name = arguments.Next();
        var subjects = name == null ? [] : gallery.Find(name);
        var picture = arguments.Option("out");
        if (subjects.Count == 0 || subjects.Count > 1 && picture == null)
        {
            Console.WriteLine(name == null ? Usage : subjects.Count == 0 ? $"Nothing is called '{name}'." : $"'{name}' is a whole kind: it needs --out FILE.png.");
            foreach (var kind in gallery.Subjects.GroupBy(s => s.Kind))
                Console.WriteLine($"{kind.Key}: {string.Join(", ", kind.Select(s => s.Name))}");
            // Asking without a name is a plain request for help and succeeds; an unknown name, or
            // a kind without --out, fails.
            return name == null ? 0 : 1;
        }
        var frames = arguments.Option("film") is { } count ? int.Parse(count, CultureInfo.InvariantCulture) : 0;
        // Many together are drawn at double size: halved, their outlines stay whole.
        var together = subjects.Count > 1 || frames > 0;
        var (width, height) = arguments.Size(together ? 428 : 1280, together ? 328 : 720);
        var quality = arguments.Quality();
        var at = arguments.Option("at") is { } moment ? float.Parse(moment, CultureInfo.InvariantCulture) : (float?)null;
        // Stays behind the last option read, because it refuses what is left over.
        arguments.RefuseRest();

        using var window = new GameWindow(new WindowOptions(width, height, picture != null, quality), models);
        var player = new EffectPlayer();
        window.Layers.Add(new Floor(window));
        window.Layers.Add(new EffectPainter(content, effects, player, window, models));
        using var film = new Film(halved: together);
        foreach (var subject in subjects)
        {
            // The player outlives the stage, so effects of the subject before would show up in
            // this one.
            player.Clear();
            using var stage = new GalleryStage(window, content, models, player);
            subject.SetUp(stage);
            // --at wins over --film, and without either the subject's own moments are shot. Length
            // and Moments are read here because SetUp may change them.
            if (picture == null) Watch(stage);
            else film.Shoot(subject.Name, stage, at is { } only ? [only] : frames > 0 ? Evenly(frames, stage.Length) : stage.Moments);
        }
        if (picture != null) film.Save(picture);
        return 0;
    }

    /// <summary>
    /// Takes the middle of equal slices, so neither the very start nor the very end is shot: 4
    /// frames of 2 s give 0.25, 0.75, 1.25 and 1.75.
    /// </summary>
    static float[] Evenly(int frames, float length) => [.. Enumerable.Range(0, frames).Select(i => (i + 0.5f) * length / frames)];

    static void Watch(GalleryStage stage)
    {
        while (!stage.Window.WantsToClose)
        {
            var seconds = Raylib_cs.Raylib.GetFrameTime();
            stage.Peer.Frame(seconds);
            stage.Window.Draw(stage.Peer, seconds);
        }
    }
}
