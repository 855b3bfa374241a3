namespace Tidehold.Model;

/// <summary>Puts an item build into one of a hero's slots.</summary>
public sealed record ItemBuildChange(string? heroID, int slot, string? name, TDHItemSet[]? itemSets);
