namespace Tidehold.Model;

/// <summary>One of the three item builds that a player keeps for a hero.</summary>
public sealed class TDHItemBuild
{
    /// <summary>Counts from 1.</summary>
    public int slot;
    public string? name;
    public TDHItemSet[]? itemSets;
}
