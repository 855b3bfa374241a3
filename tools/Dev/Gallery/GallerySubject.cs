namespace Tidehold.Dev.Gallery;

/// <summary>One thing that the gallery can show alone, with what sets the stage for it.</summary>
/// <param name="Name">What a developer types, as "Axolt" or "shop".</param>
/// <param name="Kind">The heading it stands under, as "heroes".</param>
public sealed record GallerySubject(string Name, string Kind, Action<GalleryStage> SetUp);
