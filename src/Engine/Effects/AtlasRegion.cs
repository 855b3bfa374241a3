namespace Tidehold.Engine.Effects;

/// <summary>A shape's place in the atlas picture, as shares of its width and height.</summary>
public readonly record struct AtlasRegion(float Left, float Top, float Right, float Bottom);
