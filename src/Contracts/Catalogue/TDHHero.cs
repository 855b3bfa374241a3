namespace Tidehold.Model;

/// <summary>A hero as the backend lists it: its id there, and the sku that it shares with the content.</summary>
public sealed class TDHHero
{
    public string? id;
    public string? sku;
}
