namespace Tidehold.Game.Catalogue;

/// <summary>Something other than a hero that the target panel can name.</summary>
public sealed record TargetEntry(string TargetName, EntityType EntityType, string Picture);

/// <summary>The file of all such targets.</summary>
public sealed record TargetFile(TargetEntry[] Targets);
