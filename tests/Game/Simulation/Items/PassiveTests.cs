/*
 * Checks what carried items do in a fight, by playing short duels and comparing damage, healing,
 * stats and buffs with known numbers. The tests build a Duel from a list of item names, let the
 * hero attack, cast or suffer, and read the result from the hero, the foe or the script itself.
 * Tests about buying and selling start with an empty list and use Buy and Sell, because the order
 * of purchases and sales is what they examine. A Duel is disposed at the end of its test, so no
 * fight carries over into the next.
 */
using static Tidehold.Game.Simulation.ConstantParameter;

namespace Tidehold.Game.Tests.Simulation.Items;

public sealed class PassiveTests
{
    /// <summary>
    /// A script is a list of steps, and a number after an equals sign is the result expected of
    /// that step. Order of items matters: on the third attack Bolt Gauntlet adds 45 and Amulet
    /// Force multiplies by 1.5, so gauntlet first gives (100 + 45) x 1.5 = 217.5, and amulet first
    /// gives 100 x 1.5 + 45 = 195. For Emperor Warfare, "zap 500=100" is what a magic shield of 400
    /// lets through.
    /// </summary>
    [Theory]
    [InlineData("Bolt Gauntlet", "attack=100, attack=100, attack=145, attack=100, attack=100, attack=145")]
    [InlineData("Bow Pouch", "attack, attack, attack, attack, attack, attack, attack, attack, attack, attack=100, attack=125, attack=100")]
    [InlineData("Amulet Force", "attack=100, cast, attack=150, cast, attack=100, wait 41, cast, wait 60, attack=100")]
    [InlineData("Bolt Gauntlet, Amulet Force", "attack, attack, cast, attack=217.5")]
    [InlineData("Amulet Force, Bolt Gauntlet", "attack, attack, cast, attack=195")]
    [InlineData("Vizovur Azuvur", "cast, wait 79, attack=220, attack=100, wait 61, cast, wait 80, attack=100")]
    [InlineData("Vizovur Azuvur, Ancient Scroll, Mask of Abyss", "cast, attack=220, attack=130, attack=100")]
    [InlineData("Excalibur Sword, Mask of Abyss", "cast, wait 70, cast, wait 70, attack=130, attack=100")]
    [InlineData("Verdant Crawler", "attack=80")]
    [InlineData("Devodi Mystic Staff", "cast=100, wait 101, attack=100, cast=200, cast=100")]
    [InlineData("Angelic Staff", "stun, cast=140, wait 40, cast=100, stun, cast=100, wait 401, stun, cast=140")]
    [InlineData("Berserkers Plate", "attack=100, wait 81, attack=400, attack=100, wait 81, hit 1, attack=100, wait 81, cast=100, attack=100")]
    [InlineData("Piercing Dart", "attack=100, hit 101, attack=120")]
    [InlineData("Silver Plates", "hit 1000=900")]
    [InlineData("Crown of King Vurereviz", "hit 100=100, wait 201, hit 100=20, wait 19, hit 100=20, wait 1, hit 100=100, wait 1100, hit 100=100, wait 201, hit 100=20")]
    [InlineData("Emperor Warfare", "wait 150, hit 1, wait 51, hit 100=100, zap 500=100, wait 400, zap 9=9, wait 201, zap 400=0")]
    [InlineData("Hades Knuckle", "hit 5999, hit 1=1, attack=133, hit 600=100, wait 1, hit 100=100, wait 1001, hit 1, hit 400=0")]
    [InlineData("Valkyrie Rapid Sword", "hit 7000, hit 1=1, hit 700=100, wait 1, hit 100=100, hit 100=100")]
    [InlineData("Revenant Great Shield", "stun, hit 400=75, wait 50, stun, hit 100=100, wait 31, stun, hit 100=0")]
    [InlineData("Vampire Scythe", "attack, hit 100=0, wait 1, attack, hit 150=50, wait 1, attack, hit 50=50")]
    [InlineData("Immortal Scythe", "hit 10000=0, hit 1=0, wait 20, hit 10000=10000")]
    [InlineData("Wing of Reservation, Immortal Scythe", "hit 9000, hit 1000=0, wait 20=0, hit 1000=0, wait 60=3000, hit 4000=4000")]
    [InlineData("Heart of Undying", "use, hit 100=0, wait 20, use, hit 100=100, wait 881, use, hit 100=0")]
    [InlineData("Horn of Regeneration", "hit 1000, wait 60=300, hit 1, wait 60=0")]
    [InlineData("Padosium Seed", "hit 1000, wait 50=300, hit 1, wait 50=200, hit 1, wait 100=0")]
    [InlineData("Oniburas", "hit 1000, wait 100=0, attack, wait 30, hit 1, wait 40=0, wait 101=500, attack, wait 100=0")]
    [InlineData("Chaotic Guard", "hit 1000, wait 100=0, wait 120=300, hit 1, wait 100=0")]
    [InlineData("Hope of the Vasmania", "wait 1200, cast=100, wait 1=100, cast=115, wait 20000=900, cast=250")]
    [InlineData("Moon Face", "wait 21=100")]
    public void Passives_change_a_fight(string items, string script)
    {
        using var duel = new Duel(items);

        // There is no assertion here: the expected numbers are still plain text at this point, so
        // checking them is left to Play, step by step.
        duel.Play(script);
    }

    /// <summary>
    /// Rows with 0 prove the opposite: Icicle Spear slows on a cast but must leave walkSpeed alone
    /// on an attack.
    /// </summary>
    [Theory]
    [InlineData("Hell Blade", "cast", StatsType.healingRate, -40)]
    [InlineData("Hell Blade, Serpent Cutlass", "attack", StatsType.healingRate, -40)]
    [InlineData("Night Hound", "attack", StatsType.healingRate, -60)]
    [InlineData("Soul Stealer", "attack", StatsType.healingRate, -70)]
    [InlineData("Executioner Portable", "cast", StatsType.healingRate, 0)]
    [InlineData("Thorn Pendulum", "hit", StatsType.healingRate, -50)]
    [InlineData("Steady Pierce", "cast", StatsType.walkSpeed, -50)]
    [InlineData("Icicle Spear", "cast", StatsType.walkSpeed, -30)]
    [InlineData("Icicle Spear", "attack", StatsType.walkSpeed, 0)]
    [InlineData("Azcar Chain", "hit", StatsType.walkSpeed, -20)]
    [InlineData("Frost Aegis, Steel Chest Plate", "hit", StatsType.attackSpeed, -50)]
    public void Passives_weaken_the_foe(string items, string trigger, StatsType stat, float percent)
    {
        using var duel = new Duel(items);

        // A trigger other than "attack" and "cast" becomes a hit of 1 on the hero, so a new kind
        // of trigger needs its own branch here.
        _ = trigger == "attack" ? duel.Attack() : trigger == "cast" ? duel.Cast() : duel.Suffer(1);

        Assert.Equal(percent, duel.Foe.multiplierStats[stat], 0.01f);
    }

    /// <summary>
    /// The answer is the health that the foe loses. Reflect_Damage gets 0, since otherwise two
    /// bearers of such items could go on answering each other. The rows with 500 and 470 enclose
    /// the damage from which Lunatic Soul responds.
    /// </summary>
    [Theory]
    [InlineData("Thorn of Taria", DamageType.Normal_Physical_Damage, 1000, 50)]
    [InlineData("Thorn Pendulum", DamageType.Normal_Physical_Damage, 1000, 150)]
    [InlineData("Thorn Pendulum", DamageType.Reflect_Damage, 1000, 0)]
    [InlineData("Lunatic Soul", DamageType.Skill_Magical_Damage, 500, 210)]
    [InlineData("Lunatic Soul", DamageType.Skill_Magical_Damage, 470, 0)]
    // The dead don't answer.
    [InlineData("Thorn Pendulum", DamageType.Normal_Physical_Damage, Duel.Full, 0)]
    [InlineData("Lunatic Soul", DamageType.Skill_Magical_Damage, Duel.Full, 0)]
    public void Passives_answer_a_hit(string item, DamageType type, float damage, float answer)
    {
        using var duel = new Duel(item);

        Assert.Equal(answer, duel.Loss(duel.Foe, () => duel.Suffer(damage, type)));
    }

    [Theory]
    [InlineData("Ring of Fire", 42, 63)]
    [InlineData("Solaris Cape", 85, 153)]
    public void Auras_burn_minions_more_than_heroes_and_spare_towers(string item, float hero, float minion)
    {
        using var duel = new Duel(item);
        // The tower is placed at 3, between the unit at 2 that burns and the one at 7 that is out
        // of reach.
        var (near, far, tower) = (duel.Arena.Unit(Fraction.Red, 2), duel.Arena.Unit(Fraction.Red, 7), duel.Arena.Add<Tower>(Fraction.Red, 0, 3));
        var towerHealth = tower.Health;

        // Calling the once-a-second callback by hand gives exactly one burn, with no time played
        // that could add another.
        duel.Arena.Run(duel.Hero.onCallbackEverySec.Invoke);

        // The units start with 1000 health, so the differences are losses. The near one is rounded
        // because its health is a float and the tuple is compared exactly.
        Assert.Equal((hero, minion, 0, towerHealth), (Duel.Full - duel.Foe.Health, MathF.Round(1000 - near.Health), 1000 - far.Health, tower.Health));
    }

    [Fact]
    public void Core_Crusher_follows_the_critical_chance()
    {
        using var duel = new Duel("");
        string[] items = ["Heartbreaker", "Core Crusher"];
        foreach (var item in items) duel.Buy(item);
        Assert.Equal(150, duel.Hero.GetCalculatedStats(StatsType.criticalMultiplier));

        // Core Crusher stays, yet the multiplier must drop from 150 to 100, so its bonus has to be
        // worked out again on a sale and not just once on purchase.
        duel.Sell("Heartbreaker");

        Assert.Equal(100, duel.Hero.GetCalculatedStats(StatsType.criticalMultiplier));
    }

    [Theory]
    [InlineData("Haze Veil", BuffID_HazeVeil, true)]
    [InlineData("Valkyrie Rapid Sword", BuffID_ValkyrieRapidSword_MainPassive, false)]
    public void Two_copies_share_one_passive(string item, int buff, bool outlastsFirstSale)
    {
        using var duel = new Duel("");
        duel.Buy(item);
        var passive = duel.Hero.GetBuffByID(buff);
        duel.Buy(item);
        // Same compares references: the second copy must leave the running buff object in place,
        // not swap it for an equal one.
        Assert.Same(passive, duel.Hero.GetBuffByID(buff));

        duel.Sell(item);
        // Haze Veil lasts until its second copy is sold, while the passive of Valkyrie Rapid Sword
        // goes with the first sale.
        Assert.Equal(outlastsFirstSale, duel.Hero.Holds(buff));
        duel.Sell(item);

        Assert.False(duel.Hero.Holds(buff));
    }

    [Fact]
    public void An_item_sold_in_effect_comes_back_with_its_cooldown()
    {
        using var duel = new Duel("");
        duel.Buy("Emperor Warfare");
        // An undisturbed wait of 201 ticks is enough for a fresh item to raise its shield, so the
        // sale below happens while it is up.
        duel.Wait(201);

        duel.Sell("Emperor Warfare");
        Assert.Equal((0, 450), (duel.Hero.MagicShield, duel.Hero.OnGetCooldownSkillItem(BuffID_EmperorWarfare_MainPassive)));
        duel.Buy("Emperor Warfare");
        // With 449 of the 450 ticks gone there is still no shield, and two more bring it. An item
        // that forgot its cooldown would have had it after about 200.
        duel.Wait(449);
        Assert.Equal(0, duel.Hero.MagicShield);
        duel.Wait(2);

        Assert.Equal(400, duel.Hero.MagicShield);
    }

    [Theory]
    [InlineData("Fire Calling", "Cure Calling")]
    [InlineData("Cure Calling", "Fire Calling")]
    public void Of_two_jungle_items_the_one_that_stays_has_the_stack(string sold, string kept)
    {
        using var duel = new Duel("Fire Calling, Cure Calling");

        duel.Sell(sold);

        // Both items use the same buff ID, so the owner is told by the class name of the buff.
        // This relies on buff classes being called after the item's Entry.Class plus
        // "PassiveBuff".
        Assert.Equal(Shelf.All[kept].Entry.Class + "PassiveBuff", duel.Hero.GetBuffByID(BuffID_Jungle_StackBuff)?.GetType().Name);
    }

    [Fact]
    public void A_jungle_item_keeps_its_count_while_a_newer_one_comes_and_goes()
    {
        using var duel = new Duel("Fire Calling");
        duel.Arena.Run(() => Counter().OnStackUp(3));
        duel.Buy("Cure Calling");
        duel.Sell("Cure Calling");
        Assert.Equal(3, Counter().stack);

        // Looks the buff up anew on each call, so that a buff replaced by the purchase or the sale
        // would show its own count and not that of a stale object.
        JungleBuff Counter() => (JungleBuff)duel.Hero.GetBuffByID(BuffID_Jungle_StackBuff)!;
    }

    [Fact]
    public void A_jungle_item_works_on_after_the_spell_took_it_in()
    {
        using var duel = new Duel("Fire Calling, Fire Calling");
        var monster = duel.Arena.Unit(Fraction.Neutral, 50);
        monster.expOnKilled = 100;

        Assert.Equal("Fire Calling", duel.Arena.Run(duel.Hero.ConsumeJungleItem)?.itemName);
        // One copy was consumed and the other is sold here, so whatever still works below can't
        // come from a held item.
        duel.Sell("Fire Calling");

        Assert.Empty(duel.Hero.items);
        Assert.Equal(100, duel.Attack());
        // The same blow of 100 does 100 to the foe and 121 to the monster, so the bonus is for
        // monsters. The blow of 1000 that follows kills it, and 20 of its 100 experience is
        // expected.
        Assert.Equal(121, duel.Loss(monster, () => duel.Hero.PhysicalDamageCalculation(100, 0, duel.Hero, monster, DamageType.Normal_Physical_Damage)));
        duel.Arena.Run(() => duel.Hero.PhysicalDamageCalculation(0, 1000, duel.Hero, monster, DamageType.Normal_Physical_Damage));
        Assert.Equal(20, duel.Hero.currentExp, 0.01f);
    }
}
