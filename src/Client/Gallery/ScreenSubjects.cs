using Tidehold.Client.Widgets;
using Tidehold.Engine;
using Tidehold.Engine.Widgets;

namespace Tidehold.Client.Gallery;

/// <summary>Every screen of the content with its example texts, ready to be touched.</summary>
static class ScreenSubjects
{
    public static void AddTo(Gallery gallery, ScreenStore store)
    {
        foreach (var path in store.Paths) gallery.Add(path, "screens", stage => Show(stage, store, path));
    }

    static void Show(GalleryStage stage, ScreenStore store, string path)
    {
        var hands = new WindowInput(stage.Peer.State<Input>());
        stage.Peer.On(FramePhase.Receive, hands.Read);
        var screens = new Screens(stage.Peer, store);
        stage.Add(new WidgetPainter(screens, stage.Content, stage.Models, stage.Window.Count));
        stage.Peer.Run(() =>
        {
            // An input of this name shows how typing looks.
            if (screens.Show(path).Find("typing") is { } typing) screens.Focused = typing;
        });
    }
}
