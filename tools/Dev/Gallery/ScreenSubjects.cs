/*
 * Registers a subject for each screen sample and for each component sheet in the store. Both kinds
 * go through Open, which wires the window's input to the stage's peer and lays a widget painter
 * over the window, and then fill the screens it returns.
 */
using Tidehold.Client.Widgets;
using Tidehold.Client.Window;
using Tidehold.Engine.Widgets;
using Tidehold.Game;
using Tidehold.Samples;

namespace Tidehold.Dev.Gallery;

/// <summary>Every screen by its real class, filled by its sample and ready to be touched; and the sheets of components.</summary>
static class ScreenSubjects
{
    public static void AddTo(Gallery gallery, ScreenStore store)
    {
        foreach (var sample in Sample.All)
            gallery.Add(sample.Name, sample.Over == null ? "screens" : "interface", stage =>
            {
                // The subject underneath is set up first on the same stage, so that the sample's
                // own moments, set last, win over any it chose.
                if (sample.Over != null) gallery.Find(sample.Over)[0].SetUp(stage);
                sample.Show(Open(stage, store));
                stage.Moments = sample.Moments;
            });
        foreach (var sheet in store.Paths.Where(path => path.StartsWith("gallery/", StringComparison.Ordinal)))
            gallery.Add(sheet, "screens", stage =>
            {
                var screens = Open(stage, store).Screens;
                // An input of this name shows how typing looks.
                stage.Peer.Run(() => screens.Focused = screens.Show(sheet).Find("typing"));
            });
    }

    static SampleStage Open(GalleryStage stage, ScreenStore store)
    {
        stage.Peer.On(FramePhase.Receive, new WindowInput(stage.Peer.State<Input>()).Read);
        var client = new SampleStage(stage.Peer, new GameData(stage.Content), store);
        var painter = new WidgetPainter(client.Screens, stage.Content, stage.Models, stage.Window.Count);
        painter.Add("minimap", new MinimapPainter(client.Data.Map));
        // Added through the stage and not to the window directly, so that the painter leaves the
        // window when the stage is disposed.
        stage.Add(painter);
        return client;
    }
}
