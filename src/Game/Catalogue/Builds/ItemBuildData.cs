namespace Tidehold.Game.Catalogue;

/// <summary>A build as it is stored: one entry for each slot, empty ones included.</summary>
public sealed class ItemBuildData()
{
    public ItemUIData[] items = [];
    public string buildName = "";

    public ItemBuildData(ItemBuild build) : this()
    {
        buildName = build.buildName;
        items = Array.ConvertAll(build.items, static item => new ItemUIData { itemSku = item?.itemSku });
    }
}

/// <summary>One stored slot.</summary>
public sealed class ItemUIData
{
    /// <summary>Null for an empty slot.</summary>
    public string? itemSku;
}
