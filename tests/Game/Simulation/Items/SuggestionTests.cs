/*
 * Checks which purchases are proposed on the way to a wished item, and that following them leads
 * to the finished build. The first test compares the offers for given items and gold, the second
 * lets a hero earn and buy until no wish is left.
 */
namespace Tidehold.Game.Tests.Simulation.Items;

public sealed class SuggestionTests
{
    /// <summary>
    /// Offers can be alternatives: 300 gold covers Mora Blade (250) or Dagger (300), not both. The
    /// item for afterwards appears once gold covers both, as 600 + 1100 = 1700, or 350 + 1100 =
    /// 1450 with Boots held.
    /// </summary>
    [Theory]
    [InlineData("", 249, "Heartbreaker", "")]
    [InlineData("", 300, "Heartbreaker", "Mora Blade, Dagger")]
    [InlineData("Mora Blade", 950, "Heartbreaker", "Bow Pouch, Gloves")]
    [InlineData("Bow Pouch", 600, "Heartbreaker", "Gloves")]
    [InlineData("Bow Pouch", 1100, "Heartbreaker", "Gloves, Gloves")]
    [InlineData("Bow Pouch, Gloves, Gloves", 499, "Heartbreaker", "")]
    [InlineData("Bow Pouch", 1600, "Heartbreaker", "Heartbreaker")]
    [InlineData("", 1699, "Boots of Speed", "Boots of Speed")]
    [InlineData("", 1700, "Boots of Speed", "Boots of Speed, K9 Katana")]
    // With a part of it held, the gold covers the next item sooner.
    [InlineData("Boots", 1449, "Boots of Speed", "Boots of Speed")]
    [InlineData("Boots", 1450, "Boots of Speed", "Boots of Speed, K9 Katana")]
    // With full slots only what consumes a held part.
    [InlineData("Club, Club, Club, Club, Club, Mora Blade", 900, "Heartbreaker", "")]
    [InlineData("Club, Club, Club, Club, Club, Mora Blade", 950, "Heartbreaker", "Bow Pouch")]
    public void The_next_affordable_steps_are_offered(string held, float gold, string wish, string offered) =>
        Assert.Equal(offered, Shelf.Print(Suggestions.Of(Shelf.Parse(held), gold, Shelf.All[wish], afterwards: Shelf.All["K9 Katana"])));

    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    public void Suggestions_alone_finish_every_build_and_waste_no_gold(int favouriteKey)
    {
        foreach (var build in Shelf.Catalogue.Heroes.SelectMany(hero => hero.Builds))
        {
            using var duel = new Duel("");
            var (hero, wanted) = (duel.Hero, Shelf.All.Named(build.Items));
            duel.Arena.Run(() =>
            {
                // Ranged attack keeps items reserved for ranged heroes from being locked.
                hero.attackType = AttackType.Range;
                hero.SetBuild(build.Items);
                // The limit on earned gold ends the loop if a wish can't be met, and the
                // comparison below then fails instead of the test hanging.
                while (hero.NextWish is { } wish && hero.totalGoldGain < 30_000)
                {
                    hero.Gold += 70;
                    // Key 1 takes the second offer, or the last if there are fewer.
                    if (Suggestions.Of(hero.items, hero.gold, wish) is { Count: > 0 } offered) hero.PurchaseItem(offered[Math.Min(favouriteKey, offered.Count - 1)].itemName);
                }
            });

            Assert.Equal(wanted, hero.items);
            Assert.Equal(wanted.Sum(item => item.cumulativeCost), hero.totalGoldGain - hero.gold);
        }
    }
}
