/*
 * Checks the rules of the shop: what a purchase takes and gives, what it costs, which items lock
 * each other, and how a build keeps its slots. Purchase.Of gets held items, gold and a wish, and
 * returns the items and gold left, complete or not. Fixed rows pin down single cases, then two
 * broad tests run through the shipped catalogue and compare Purchase.Of with Purchase.Price and
 * Purchase.PartPrices. HandfulsOf supplies the sets of held parts for the first of these.
 */
using Tidehold.Game.Catalogue;

namespace Tidehold.Game.Tests.Simulation.Items;

public sealed class PurchaseTests
{
    /// <summary>
    /// Leaves one slot free, so a row with one more item starts with full slots.
    /// </summary>
    const string Five = "Club, Club, Club, Club, Club";

    /// <summary>
    /// Heartbreaker costs 2800 in all: Bow Pouch 1200, two Gloves at 550 and 500 for the item
    /// itself. Holding one pair of Gloves leaves 2250. With nothing held, 1800 buys Bow Pouch, then
    /// one pair of Gloves, and 50 remains.
    /// </summary>
    [Theory]
    [InlineData("", 150, "Regeneration Orb", "Regeneration Orb", 0)]
    [InlineData("", 149.9f, "Regeneration Orb", "", 149.9f)]
    [InlineData("Boots, Club", 350, "Boots of Speed", "Club, Boots of Speed", 0)]
    // Held parts count: one of two copies, a whole subtree, and only under their exact name.
    [InlineData("Gloves", 2250, "Heartbreaker", "Heartbreaker", 0)]
    [InlineData("Dagger, Bow Pouch", 1600, "Heartbreaker", "Dagger, Heartbreaker", 0)]
    [InlineData("Boots of Speed, Mora Shield", 550, "Silver Plates", "Boots of Speed, Silver Plates", 0)]
    [InlineData("Dagger, Dagger, Dagger, Mora Blade", 350, "Bow Pouch", "Dagger, Bow Pouch", 0)]
    [InlineData("K9 Katana", 1100, "K9 Katana", "K9 Katana, K9 Katana", 0)]
    // Too little gold buys the parts that it covers, and skips those that it doesn't.
    [InlineData("", 1800, "Heartbreaker", "Bow Pouch, Gloves", 50)]
    [InlineData("", 700, "Angelic Staff", "Ruined Book, Ruined Book", 100)]
    // The slots may overflow on the way, but not in the end.
    [InlineData(Five, 1900, "Hades Knuckle", Five + ", Hades Knuckle", 0)]
    [InlineData(Five, 1899, "Hades Knuckle", Five + ", Mora Blade", 1649)]
    [InlineData(Five + ", Boots", 9000, "Dagger", Five + ", Boots", 9000)]
    [InlineData(Five + ", Boots", 9000, "K9 Katana", Five + ", Boots", 9000)]
    [InlineData(Five + ", Mora Blade", 1500, "Heartbreaker", Five + ", Bow Pouch", 550)]
    public void A_wish_turns_gold_and_parts_into_items(string held, float gold, string wish, string after, float left)
    {
        var purchase = Purchase.Of(Shelf.Parse(held), gold, Shelf.All[wish]);

        // The items are compared as text, so their order counts: used parts vanish from their
        // places and the new item goes to the end.
        Assert.Equal((after, left), (Shelf.Print(purchase.Held), purchase.Gold));
    }

    [Fact]
    public void Whatever_parts_are_held_the_remaining_price_buys_the_item_and_wastes_nothing()
    {
        // The parts are sorted by name because HandfulsOf recognises repeats only when they are
        // neighbours.
        foreach (var wish in Shelf.All)
            foreach (var held in HandfulsOf([.. wish.itemCombination.SkipLast(1).OrderBy(part => part.itemName)]))
            {
                var price = Purchase.Price(held, wish);
                var after = Purchase.Of(held, price, wish);

                Assert.True(after.IsComplete, $"{wish} with {Shelf.Print(held)}");
                // One gold less must fail, which proves that the price is the lowest that works
                // and not merely enough.
                Assert.False(Purchase.Of(held, price - 1, wish).IsComplete);
                // Nothing is lost in the exchange: Gloves worth 550 plus 2250 gold become a
                // Heartbreaker worth 2800.
                Assert.Equal(Worth(held) + price, Worth(after.Held));
                // A part whose Price is null adds nothing to the sum.
                Assert.Equal(price, wish.buyCost + Purchase.PartPrices(held, wish).Sum(part => part.Price ?? 0));
            }

        static int Worth(IEnumerable<Item> items) => items.Sum(item => item.cumulativeCost);
    }

    [Fact]
    public void Whatever_else_is_held_the_price_is_what_is_taken()
    {
        const int Purse = 100_000;
        // The fixed seed repeats the same draws, so a failure can be reproduced.
        var random = new Random(1);
        Item[] all = [.. Shelf.All];
        foreach (var wish in all)
            for (var i = 0; i < 50; i++)
            {
                // Half of this pool is the wish's own combination and half is random, so that
                // hands mix useful parts with unrelated items.
                Item[] shelf = [.. wish.itemCombination, .. random.GetItems(all, wish.itemCombination.Count)];
                // Next excludes its upper bound, so this draws from none up to Purchase.Slots
                // items, and the same one may come up repeatedly.
                var held = random.GetItems(shelf, random.Next(Purchase.Slots + 1));
                var (price, after) = (Purchase.Price(held, wish), Purchase.Of(held, Purse, wish));

                Assert.Equal(price, wish.buyCost + Purchase.PartPrices(held, wish).Sum(part => part.Price ?? 0));
                // The wish and the held items are equal on both sides by design: they are there to
                // be printed when the price differs.
                if (after.IsComplete) Assert.Equal((wish, price, Shelf.Print(held)), (wish, Purse - (int)after.Gold, Shelf.Print(held)));
                // The exact price must complete the item in just the cases where the big purse
                // does.
                Assert.Equal(after.IsComplete, Purchase.Of(held, price, wish).IsComplete);
                Assert.False(Purchase.Of(held, price - 1, wish).IsComplete);
            }
    }

    /// <summary>
    /// A null group means that the item may be bought. Boots don't block Boots of Speed, which uses
    /// them up, but Silver Plates held beside them do. The default spell permits jungle items,
    /// hence the rows that name another.
    /// </summary>
    [Theory]
    [InlineData("Boots", "Boots", LockGroup.Boots)]
    [InlineData("Boots", "Boots of Speed", null)]
    [InlineData("Silver Plates", "Boots", LockGroup.Boots)]
    [InlineData("Boots, Silver Plates", "Boots of Speed", LockGroup.Boots)]
    [InlineData("Steady Pierce", "Piercing Dart", LockGroup.SP)]
    [InlineData("Steady Pierce", "Steady Pierce", null)]
    [InlineData("Amulet Force", "Vizovur Azuvur", LockGroup.PAE)]
    [InlineData("Valkyrie Rapid Sword", "Hades Knuckle", LockGroup.HV)]
    [InlineData("Valkyrie Rapid Sword", "Valkyrie Rapid Sword", LockGroup.Legendary)]
    [InlineData("Hades Knuckle", "Mask of Abyss", null)]
    [InlineData("Mask of Abyss", "Tidelan Striker", LockGroup.Legendary)]
    [InlineData("", "Tidelan Striker", null)]
    [InlineData("", "Tidelan Striker", LockGroup.RangedOnly, "Heal", AttackType.Melee)]
    [InlineData("", "Fire Calling", null)]
    [InlineData("Cure Calling", "Fire Calling", LockGroup.Jungle)]
    [InlineData("", "Fire Calling", LockGroup.Jungle, "Flicker")]
    [InlineData("", "Fire Calling", LockGroup.Jungle, "Thunder Calling")]
    public void Items_spell_and_attack_type_lock_items(string held, string wish, LockGroup? group, string spell = "Furiosment", AttackType type = AttackType.Range) =>
        Assert.Equal(group, ItemLocks.Of(Shelf.All[wish], Shelf.Parse(held), spell, type)?.Group);

    [Fact]
    public void A_build_fills_its_gaps_first_and_refuses_a_seventh_item()
    {
        var (club, boots) = (new ItemUI { itemSku = "club" }, new ItemUI { itemSku = "boots" });
        var build = new ItemBuild();
        for (var i = 0; i < 6; i++) build.AddItem(club);

        Assert.Throws<InvalidOperationException>(() => build.AddItem(boots));
        // This empties slot 2, and RemoveItem then takes the first club, in slot 0. Boots fill
        // slot 0, the earlier gap, and slot 2 stays empty with a null itemSku.
        build.RemoveAt(2);
        build.RemoveItem(club);
        Assert.Equal(4, build.Count);
        build.AddItem(boots);

        Assert.Equal(["boots", "club", null, "club", "club", "club"], new ItemBuildData(build).items.Select(slot => slot.itemSku));
    }

    /// <summary>All choices that fit into the slots, of a sorted list with repeats.</summary>
    static IEnumerable<List<Item>> HandfulsOf(List<Item> parts, int from = 0, int room = Purchase.Slots)
    {
        // Starts with the choice that adds nothing, so the empty hand is covered too.
        yield return [];
        if (room == 0) yield break;
        // A part equal to its left neighbour is skipped at the same depth, as it would repeat the
        // same choices. From A, A, B come: none, A, AA, AAB, AB and B.
        for (var i = from; i < parts.Count; i++)
            if (i == from || parts[i] != parts[i - 1])
                foreach (var others in HandfulsOf(parts, i + 1, room - 1)) yield return [parts[i], .. others];
    }
}
