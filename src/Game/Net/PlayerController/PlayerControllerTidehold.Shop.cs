using Tidehold.Game.Ui.Match;

namespace Tidehold.Game.Net;

/// <summary>Items and gold. The rules are the hero's; replicas only keep what they are told.</summary>
public sealed partial class PlayerControllerTidehold
{
    const float TrailSeconds = 0.75f, ArrivalSeconds = 0.5f;

    /// <summary>Owner: a coin flies from a place on the screen to the hero.</summary>
    void SpawnItemToHero(Vector2 from)
    {
        UnitEffects.Show(ConstantParameter.itemToHeroVfxPrefabPath, parent: null, host: null)?.Add(new ForcedFieldTargetor(Object, from, TrailSeconds, isTowardsHero: true));
        After(TrailSeconds, () => hero?.Wear(ConstantParameter.afterBuyItemVfxPrefabPath, ArrivalSeconds));
    }

    [Command]
    void PurchaseItem(string itemName) => hero?.PurchaseItem(itemName);

    /// <summary>The server pays its own price, whatever the client names.</summary>
    [Command]
    void SellItem(string itemName, int fullSellCostItemTemp) => hero?.SellItem(itemName);

    [Command]
    void GetItemCombination(string itemName) => hero?.PreOrder(itemName);

    [Command]
    void RemoveItemInItemBuild(int i) => hero?.RemoveItemInItemBuild(i);

    [Rpc(IsKept = true)]
    void GetPlayerItem(List<string> itemNames)
    {
        if (hero is not { } unit) return;
        unit.items.Clear();
        unit.items.AddRange(ItemCatalogue.instance.Named(itemNames));
        if (IsMine) Hud?.shopper?.OnAnswer();
        unit.onShopChangeCallback.Invoke();
    }

    [Rpc(IsKept = true)]
    void UpdatePreOrderItem(string itemCombName)
    {
        if (!IsMine || hero is not { } unit) return;
        unit.preOrderItem = ItemCatalogue.instance.Find(itemCombName);
        unit.onShopChangeCallback.Invoke();
    }

    [Target(IsKept = true)]
    void SendItemBuild(List<string> fullItemsBuild, List<string> currentItemsBuild)
    {
        if (hero is not { } unit) return;
        (unit.fullSelectedBuild, unit.currentSelectedBuild) = (fullItemsBuild, currentItemsBuild);
        unit.onShopChangeCallback.Invoke();
    }

    // Locks follow from the hero's attack type, spell and items, so these two only have them looked at again.

    [Rpc(IsKept = true)]
    void LockMeleeItemShop() => hero?.onShopChangeCallback.Invoke();

    [Rpc]
    void RemoveJungleItem() => hero?.onShopChangeCallback.Invoke();

    [Rpc]
    void SendGoldTotal(float totalGold) => hero?.totalGoldGain = totalGold;

    [Rpc]
    void SendGoldAmount(float gold)
    {
        if (hero is not { } unit) return;
        unit.Gold = gold;
        BattleStatsAndHeroStatsManager.instance?.SetGold(unit, (int)gold);
        if (IsMine) Hud?.gold = (int)gold;
    }
}
