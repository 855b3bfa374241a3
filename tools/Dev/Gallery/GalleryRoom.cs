/*
 * Loads the content once and lends it, with one window and one effect player, to the stages on
 * which subjects are shown. The constructor needs no window, so subjects can be looked up and
 * listed without one. Open must come before SetUp, which reads Window and would throw. The caller
 * disposes each stage, the room only its window.
 */
using Tidehold.Client.Effects;
using Tidehold.Client.Models;
using Tidehold.Client.Window;
using Tidehold.Engine.Content;
using Tidehold.Engine.Effects;
using Tidehold.Engine.Widgets;
using Tidehold.Game.Simulation.Maps;

namespace Tidehold.Dev.Gallery;

/// <summary>The gallery with the window in which its subjects are shown.</summary>
sealed class GalleryRoom : IDisposable
{
    readonly ContentFolder content = ContentFolder.Find();
    readonly ModelLibrary models;
    readonly EffectCatalogue effects;
    readonly EffectPlayer player = new();
    GameWindow? window;

    public GalleryRoom()
    {
        models = new ModelLibrary(content);
        effects = EffectCatalogue.Load(content);
        var screens = new ScreenStore(content);
        var map = BattleMap.Read(content);
        // Must follow the loaders and precede Gallery.Open, which takes the map as not null.
        content.ThrowIfWrong();
        Gallery = Gallery.Open(models, effects, screens, map!);
    }

    public Gallery Gallery { get; }

    public GameWindow Window => window ?? throw new InvalidOperationException("The room has no window yet.");

    public void Open(WindowOptions options)
    {
        window = new GameWindow(options, models);
        window.Layers.Add(new Floor(window));
        window.Layers.Add(new EffectPainter(content, effects, player, window, models));
    }

    /// <summary>A stage with one subject on it, or several together.</summary>
    public GalleryStage SetUp(params ReadOnlySpan<GallerySubject> subjects)
    {
        // The player outlives each stage, so effects left from the last subject would go on into
        // this one.
        player.Clear();
        var stage = new GalleryStage(Window, content, models, player);
        foreach (var subject in subjects) subject.SetUp(stage);
        return stage;
    }

    public void Dispose() => window?.Dispose();
}
