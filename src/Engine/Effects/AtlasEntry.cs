namespace Tidehold.Engine.Effects;

/// <summary>The atlas picture's measures and where each shape lies in it: [left, top, width, height] in pixels.</summary>
sealed record AtlasEntry(int[] Size, Dictionary<string, int[]> Regions);
