namespace Tidehold.Model;

/// <summary>One place of an item build; an empty place has no item.</summary>
public sealed class TDHItemSet
{
    public int order;
    public string? itemID;
}
