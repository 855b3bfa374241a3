namespace Tidehold.Model;

/// <summary>One slot of an item build; an empty slot has a null item.</summary>
public sealed class TDHItemSet
{
    public int order;
    public string? itemID;
}
