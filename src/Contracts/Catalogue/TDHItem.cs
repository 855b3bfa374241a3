namespace Tidehold.Model;

/// <summary>An item as the backend lists it: its id there, and the sku that it shares with the content.</summary>
public sealed class TDHItem
{
    public string? id;
    public string? sku;
}
