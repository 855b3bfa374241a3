namespace Tidehold.Game.Ui.Match.Shop;

/// <summary>An item as a cell shows it. Without an item the cell is an empty slot.</summary>
public readonly record struct ShopCell(Item? Item)
{
    public bool IsChosen { get; init; }
    public bool IsHeld { get; init; }
    public bool IsLocked { get; init; }
    public bool IsTooDear { get; init; }
    public bool IsSavedFor { get; init; }

    /// <summary>What the player would pay for it now; null where he has it and there is nothing to pay.</summary>
    public int? Price { get; init; } = Item?.cumulativeCost;

    /// <summary>Its place among the six of a hero or a build, which may hold one item twice.</summary>
    public int Slot { get; init; }

    /// <summary>How often a recipe needs it.</summary>
    public int Copies { get; init; }
}
