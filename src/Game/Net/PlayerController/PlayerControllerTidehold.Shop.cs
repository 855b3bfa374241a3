namespace Tidehold.Game.Net;

/// <summary>Items and gold.</summary>
public sealed partial class PlayerControllerTidehold
{
    [Command]
    void RemoveItemInItemBuild(int i) { }

    [Command]
    void PurchaseItem(string itemName) { }

    [Command]
    void SellItem(string itemName, int fullSellCostItemTemp) { }

    [Command]
    void GetItemCombination(string itemName) { }

    [Command]
    void UpdateMoney() { }

    [Rpc]
    void LockMeleeItemShop() { }

    [Rpc]
    void GetPlayerItem(List<string> itemNames) { }

    [Rpc]
    void UpdatePreOrderItem(string itemCombName) { }

    [Rpc]
    void RemoveJungleItem() { }

    [Rpc]
    void SendGoldTotal(float totalGold) => hero?.totalGoldGain = totalGold;

    [Rpc]
    void SendGoldAmount(float gold)
    {
        if (hero is not { } unit) return;
        unit.Gold = gold;
        if (IsMine) Hud?.gold = (int)gold;
    }

    [Target]
    void SendItemBuild(List<string> fullItemsBuild, List<string> currentItemsBuild) { }

    [Command, Rpc]
    void CheckPreOrderItem() { }
}
