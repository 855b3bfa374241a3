using Tidehold.Client.Window;
using Tidehold.Engine.Content;

namespace Tidehold.Client.Gallery;

/// <summary>Where a subject builds what it wants to show.</summary>
public sealed class GalleryStage(GameWindow window, ContentFolder content)
{
    public GameWindow Window { get; } = window;
    public ContentFolder Content { get; } = content;

    /// <summary>Runs before each frame, with the seconds since the one before.</summary>
    public Action<float>? Step { get; set; }

    /// <summary>The moment that a picture shows unless another is asked for, in seconds.</summary>
    public float Moment { get; set; } = 0.3f;

    /// <summary>Draws with the frame: effects, widgets.</summary>
    public void Add(IFrameLayer layer) => Window.Layers.Add(layer);
}
