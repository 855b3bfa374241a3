namespace Tidehold.Game.Simulation;

/// <summary>Buying and selling. Whatever a client asks for, it is answered with the true list of items.</summary>
public partial class HeroBase
{
    /// <summary>What the hero holds, slot by slot, on the server and on every replica.</summary>
    public readonly List<Item> items = [];

    /// <summary>The player's chosen build, and what of it is still to be bought. Only the server and the owner know them.</summary>
    public List<string> fullSelectedBuild = [], currentSelectedBuild = [];

    /// <summary>The item that the player saves up for; null for none.</summary>
    public Item? preOrderItem;

    /// <summary>Client: the server told the items, the build or the pre-order, changed or not.</summary>
    public readonly Callbacks onShopChangeCallback = new();

    /// <summary>What the hero buys next: the pre-order, or else the first item of the remaining build.</summary>
    public Item? NextWish => preOrderItem ?? (currentSelectedBuild is [var first, ..] ? ItemCatalogue.instance.Find(first) : null);

    Inventory Inventory => field ??= new Inventory(this);

    /// <summary>Buys an item, or as many of its parts as gold and slots allow.</summary>
    public void PurchaseItem(string? itemName)
    {
        if (ItemCatalogue.instance.Find(itemName) is { } wish && ItemLocks.SuitsSpell(wish, spellName)
            && Purchase.Of(items, gold, wish) is { Bought.Count: > 0 } purchase)
        {
            Gold = purchase.Gold;
            SendGold();
            Inventory.ChangeTo(purchase.Held);
            StrikeOff(purchase.Bought);
        }
        else
        {
            // A client counts the income by itself and may be a second ahead.
            SendGold();
        }
        SendItems();
    }

    public void SellItem(string? itemName)
    {
        if (items.Find(held => held.itemName == itemName) is { } item)
        {
            // The hero gets it back and has not earned it anew; his replicas count every rise.
            gold += item.sellPrice;
            SendGold();
            Player?.RpcSendGoldTotal(totalGoldGain);
            Inventory.Remove(item);
        }
        SendItems();
    }

    /// <summary>Furiosment takes in the jungle item: its slot is free again and its buffs stay. Null without one.</summary>
    public Item? ConsumeJungleItem()
    {
        if (Inventory.AbsorbJungleItem() is not { } item) return null;
        Player?.RpcRemoveJungleItem();
        SendItems();
        return item;
    }

    /// <summary>Any name but an item's ends the pre-order.</summary>
    public void PreOrder(string? itemName)
    {
        preOrderItem = ItemCatalogue.instance.Find(itemName);
        Player?.RpcUpdatePreOrderItem(preOrderItem?.itemName ?? "");
    }

    /// <summary>Takes the player's build without the items that his spell rules out.</summary>
    public void SetBuild(IEnumerable<string?>? itemNames)
    {
        fullSelectedBuild = [.. ItemCatalogue.instance.Named(itemNames).Where(item => ItemLocks.SuitsSpell(item, spellName)).Select(static item => item.itemName)];
        currentSelectedBuild = [.. fullSelectedBuild];
        StrikeOff([]);
    }

    public void RemoveItemInItemBuild(int position)
    {
        if (position >= 0 && position < currentSelectedBuild.Count) currentSelectedBuild.RemoveAt(position);
        SendBuild();
    }

    /// <summary>What keeps this hero from buying an item; null if nothing does.</summary>
    public ItemLock? LockOf(Item item) => ItemLocks.Of(item, items, spellName, attackType);

    public void SendItems() => Player?.RpcGetPlayerItem(items.ConvertAll(static item => item.itemName));

    void SendBuild() => Player?.TargetSendItemBuild(null, fullSelectedBuild, currentSelectedBuild);

    /// <summary>Drops from the build and the pre-order what was bought, and what is locked now.</summary>
    void StrikeOff(IReadOnlyList<Item> bought)
    {
        if (preOrderItem is { } saved && (bought.Contains(saved) || LockOf(saved) != null)) PreOrder(null);
        foreach (var item in bought) currentSelectedBuild.Remove(item.itemName);
        currentSelectedBuild.RemoveAll(name => LockOf(ItemCatalogue.instance[name]) != null);
        SendBuild();
    }

    void SendGold()
    {
        Player?.RpcSendGoldAmount(gold);
        if (preOrderItem != null) Player?.RpcUpdatePreOrderItem(preOrderItem.itemName);
    }
}
