using Tidehold.Game.Catalogue;

namespace Tidehold.StandIns;

/// <summary>Buys a stand-in's build piece by piece, and uses its active item when it is about to fall.</summary>
public sealed class Shopping : Component
{
    const double SecondsBetweenPurchases = 1, SecondsBetweenGlances = 0.25, SecondsBetweenGoldRequests = 5;
    const float AboutToFall = 0.2f;

    float lastHealth;
    int calling;

    /// <summary>An item to get before the build.</summary>
    public Item? ExtraWish { get; set; }

    protected override void OnStart()
    {
        calling = Peer.Random.Next(BattleSpells.Callings.Count);
        Every(SecondsBetweenPurchases, Buy);
        Every(SecondsBetweenGoldRequests, RequestGold);
        Every(SecondsBetweenGlances, UseItem);
    }

    /// <summary>The server doesn't report the steady income, and a stand-in has no interface that counts it.</summary>
    static void RequestGold()
    {
        if (Seat.Me is { hero.NextWish: not null } me) me.CmdRequestGold();
    }

    void Buy()
    {
        if (Seat.Me is not { hero: { } hero } me) return;
        if (ExtraWish != null && hero.items.Contains(ExtraWish)) ExtraWish = null;
        if ((JungleItem(hero) ?? ExtraWish ?? hero.NextWish) is { } wish && Purchase.Of(hero.items, hero.Gold, wish).Bought.Count > 0)
            me.CmdPurchaseItem(wish.itemName);
    }

    /// <summary>The hunter's first purchase, whatever his build says.</summary>
    Item? JungleItem(HeroBase hero) => hero.spellName == BattleSpells.Furiosment && !hero.items.Exists(static item => item.IsIn(LockGroup.Jungle))
        ? ItemCatalogue.instance[BattleSpells.Callings[calling]]
        : null;

    void UseItem()
    {
        if (Seat.Me is not { hero: { } hero } me) return;
        var isHurt = hero.Health < lastHealth;
        lastHealth = hero.Health;
        // The server knows whether the item is ready.
        if (isHurt && !hero.IsDead && hero.GetHealthPercent() < AboutToFall && hero.items.Exists(static item => item.IsUsable)) me.CmdItemRequest();
    }
}
