/*
 * Brings about, on the server's side, events that random play seldom reaches: stuns, pulls, warps,
 * near death, fallen towers and purchases. SweptMatch calls Frame once per server frame, inside
 * the match's Do and before the server's own frame. Every tenth counted frame picks a hero and an
 * enemy, now and then fells a tower or gives an item, and then runs one random deed on the hero.
 * All choices draw on one seeded generator, so adding or moving a draw changes everything that
 * follows for a seed.
 */
using static Tidehold.Game.Simulation.ConstantParameter;

namespace Tidehold.Matches.Tests.Sweeps;

/// <summary>Server: twice a second something happens to a random hero. In turn the heroes get every item of the shop.</summary>
sealed class Mischief(TestMatch match, int seed)
{
    const int FramesBetweenDeeds = 10, FramesBetweenTowers = 900, Slots = 6;

    readonly Random random = new(seed);
    /// <summary>
    /// The seed also shifts where the round through the shop begins: seed 3 starts with the item at
    /// index 3.
    /// </summary>
    int frame, itemsGiven = seed;

    public HashSet<Item> ItemsWorn { get; } = [];

    public void Frame()
    {
        // The count starts only at tick 100, because the left side of the condition keeps the
        // increment from running.
        if (match.Match.gameTick < 100 || ++frame % FramesBetweenDeeds != 0) return;
        var hero = Pick(match.Match.allPlayers).hero!;
        var enemy = Pick(match.Match.HeroesOf(hero.fraction.Opponent()));
        // Sits behind the return above, so its interval must stay a multiple of ten frames to be
        // hit exactly: 900 is the 90th deed.
        if (frame % FramesBetweenTowers == 0) FellATower(hero);
        if (frame % (2 * FramesBetweenDeeds) == 0) GiveNextItem();
        // Only the deed needs a hero who can be targeted; towers and items take their turn
        // regardless.
        if (hero.IsCanTargeted) Pick(DeedsFor(hero, enemy))();
    }

    /// <summary>
    /// Builds the choices without running them. Near and Meet draw random numbers only inside the
    /// deed that is picked.
    /// </summary>
    Action[] DeedsFor(HeroBase hero, HeroBase enemy) =>
    [
        () => hero.AddUniqueBuff(new StunDebuff(BuffID_StunDebuff, hero, 20)),
        () => hero.AddUniqueBuff(new SleepDebuff(BuffID_SleepDebuff, hero, 30)),
        () => hero.AddUniqueBuff(new MoveSpeedBuff(BuffID_Axolt_Skill2_SlowDebuff, hero, 0, -60, 40)),
        () => hero.AddUniqueBuff(new KnockbackDebuff(hero, Near(hero, 6), 8, 5)),
        () => hero.AddUniqueBuff(new KnockUpDebuff(hero, 10, 10)),
        () => hero.AddUniqueBuff(new GravityDebuff(BuffID_Zezi_SkillUltimateGravityDebuff, hero, 20, Near(hero, 4), 1, enemy)),
        () => hero.AddUniqueBuff(new InvisibilityBuff(BuffID_Invisibility, hero, 60)),
        () => hero.AddUniqueBuff(new ReviveBuff(BuffID_IsReviving, hero, 20, 500)),
        () => hero.StartStepWarp(hero.Object.Position, Near(hero, 6), 0.3f),
        () => hero.Warp(Near(hero, 6)),
        () => hero.Health = hero.GetCalculatedStats(StatsType.maxHealth) * 0.05f,
        () => hero.Mana = hero.GetCalculatedStats(StatsType.maxMana),
        () => Meet(hero, unit => unit is HeroBase),
        () => Meet(hero, unit => unit is not (HeroBase or Tower)),
        () => Meet(hero, unit => unit.fraction == Fraction.Neutral),
    ];

    /// <summary>A hero who may have it buys it, in place of his oldest when his slots are full.</summary>
    void GiveNextItem()
    {
        // The counter moves on even if nobody can buy, so such an item waits until the round
        // through the catalogue comes back to it.
        var item = ItemCatalogue.instance.ElementAt(itemsGiven++ % ItemCatalogue.instance.Count);
        if (match.Match.allPlayers.Select(player => player.hero!).Where(hero => hero.LockOf(item) == null).ToList() is not [_, ..] buyers) return;
        var buyer = Pick(buyers);
        if (buyer.items.Count == Slots) buyer.SellItem(buyer.items[0].itemName);
        // Pays in advance, so that lack of gold doesn't stop the purchase.
        buyer.Gold += item.cumulativeCost;
        buyer.PurchaseItem(item.itemName);
        // Counts what the hero really holds, not what was tried, since SweptMatch judges the
        // coverage by this set.
        if (buyer.items.Contains(item)) ItemsWorn.Add(item);
    }

    /// <summary>Puts the hero beside an enemy.</summary>
    void Meet(HeroBase hero, Func<LivingEntity, bool> kind)
    {
        // Without a fitting enemy nothing happens; the check also keeps Pick from an empty list.
        if (match.Units.Where(unit => unit.fraction != hero.fraction && unit.IsCanTargeted && kind(unit)).ToList() is [_, ..] found) hero.Warp(Near(Pick(found), 2));
    }

    /// <summary>One falls and one is hurt.</summary>
    void FellATower(HeroBase hero)
    {
        var towers = match.Units.Where(unit => unit is Tower { laneParent: not null, IsCanTargeted: true } && unit.fraction != hero.fraction).ToList();
        // Draws a tower anew for either damage, so both may strike the same one. With no tower
        // left the loop has nothing to run over.
        foreach (var damage in towers.Count > 0 ? [1000, 1e6f] : Array.Empty<float>())
            hero.PhysicalDamageCalculation(0, damage, hero, Pick(towers), DamageType.Normal_True_Physical_Damage);
    }

    /// <summary>
    /// A point at exactly the given distance, in a random direction.
    /// </summary>
    Vector3 Near(LivingEntity unit, float distance) =>
        unit.Object.Position + Vector3.Transform(Vector3.UnitZ, Engine.Turn.Yaw(random.NextSingle() * 360)) * distance;

    /// <summary>
    /// The list must not be empty: the index would be 0 and the access would throw.
    /// </summary>
    T Pick<T>(IReadOnlyList<T> choices) => choices[random.Next(choices.Count)];
}
