/*
 * Checks the damage calculation from the raw numbers to the lost health: armour, piercing,
 * criticals, shields, callbacks and death. Most tests call PhysicalDamageCalculation or
 * MagicalDamageCalculation on an attacker, whose first number is a percentage of the attacker's
 * damage stat and whose second is a fixed amount. The result is the damage dealt, including what
 * shields absorb. Callbacks on both units run during the calculation and may change it through
 * fields of the attacker, so their order matters. Units start with 1000 health and 100 physical
 * damage.
 */
using static Tidehold.Game.Simulation.DamageType;
using static Tidehold.Game.Simulation.StatsType;

namespace Tidehold.Game.Tests.Simulation.Entities;

public sealed class DamageTests : IDisposable
{
    readonly Arena arena = new();

    /// <summary>
    /// All rows start from 400. They fit a reduction of armour / (armour + 600), so 200 takes off
    /// 25 % and leaves 300. Flat piercing lowers the armour first, percent piercing is then
    /// subtracted from the reduction: 150 gives 20 %, less 10 is 10 %, so 360. Neither goes below
    /// zero, hence 400 at most. A critical makes 300 into 450, and the 20 % critical defence makes
    /// that 360. True hits skip both defences, but Item_True_Damage is still reduced by armour.
    /// </summary>
    [Theory]
    // type, armour, flat piercing, piercing in percent, damage
    [InlineData(Normal_Physical_Damage, 200, 0, 0, 300)]
    [InlineData(Normal_Physical_Damage, 200, 50, 10, 360)]
    [InlineData(Normal_Physical_Damage, 200, 0, 60, 400)]
    [InlineData(Normal_Physical_Damage, 200, 300, 0, 400)]
    [InlineData(Normal_Critical_Physical_Damage, 200, 0, 0, 360)]
    [InlineData(Normal_True_Critical_Physical_Damage, 200, 0, 0, 600)]
    [InlineData(Skill_True_Physical_Damage, 200, 0, 0, 400)]
    [InlineData(Item_True_Damage, 200, 0, 0, 300)]
    public void Armour_piercing_and_criticals_decide_a_physical_hit(DamageType type, float armour, float flat, float percent, float damage)
    {
        var attacker = arena.Unit(Fraction.Blue, stats: [(physicalDamage, 400), (criticalMultiplier, 150), (physicalDefensePiercing, flat)]);
        attacker.multiplierStats[physicalDefensePiercing] = percent;
        var target = arena.Unit(Fraction.Red, stats: [(physicalDefense, armour)]);
        target.multiplierStats[criticalDefenseDamage] = 20;

        Assert.Equal(damage, arena.Run(() => attacker.PhysicalDamageCalculation(100, 0, attacker, target, type)), 0.01f);
        Assert.Equal(1000 - damage, target.Health, 0.01f);
    }

    /// <summary>
    /// Resistance takes 25 % off the plain skill only. A critical ignores it but not the critical
    /// defence: 400 * 1.5 * 0.8 = 480, where resistance as well would leave 360. The true critical
    /// skips that too and stays at 600.
    /// </summary>
    [Theory]
    [InlineData(Skill_Magical_Damage, 300)]
    [InlineData(Normal_Critical_Magical_Damage, 480)]
    [InlineData(Skill_True_Magical_Damage, 400)]
    [InlineData(Normal_True_Critical_Magical_Damage, 600)]
    public void Magic_resistance_spares_no_critical(DamageType type, float damage)
    {
        var attacker = arena.Unit(Fraction.Blue, stats: [(magicalDamage, 400), (criticalMultiplier, 150)]);
        var target = arena.Unit(Fraction.Red, stats: [(magicalDefense, 200), (criticalDefenseDamage, 20)]);

        Assert.Equal(damage, arena.Run(() => attacker.MagicalDamageCalculation(100, 0, attacker, target, type)), 0.01f);
    }

    [Fact]
    public void A_tower_takes_no_critical_hit_and_feeds_nobody()
    {
        var attacker = arena.Unit(Fraction.Blue, stats: [(physicalDamage, 400), (magicalDamage, 400), (criticalMultiplier, 150), (harvest, 50), (vampireHarvest, 50)]);
        var tower = arena.Add<Tower>(Fraction.Red, 0, 0, (physicalDefense, 200), (magicalDefense, 200));
        // Half health leaves room for healing; at full health the two harvest stats could not show
        // any effect.
        arena.Run(() => attacker.Health = 500);

        // A critical would give 450. The 300 is the plain hit after 25 % armour.
        Assert.Equal(300, arena.Run(() => attacker.PhysicalDamageCalculation(100, 0, attacker, tower, Normal_Critical_Physical_Damage)), 0.01f);
        // Against a tower even true damage is reduced by its defence, so this is 300 and not 400.
        Assert.Equal(300, arena.Run(() => attacker.MagicalDamageCalculation(100, 0, attacker, tower, Skill_True_Magical_Damage)), 0.01f);
        Assert.Equal(500, attacker.Health);
    }

    /// <summary>
    /// A physical hit uses the general shield and leaves the magic shield alone. A magical hit uses
    /// the magic shield first: 40 takes its 30 and then 10 of the general 50, which leaves 40. True
    /// damage passes both shields by.
    /// </summary>
    [Theory]
    // shield, magic shield, hit -> shield, magic shield, health lost
    [InlineData(true, Normal_Physical_Damage, 100, 0, 60, 40, 0, 0)]
    [InlineData(true, Normal_Physical_Damage, 100, 30, 160, 0, 30, 60)]
    [InlineData(true, Skill_True_Physical_Damage, 100, 0, 60, 100, 0, 60)]
    [InlineData(false, Skill_Magical_Damage, 50, 30, 100, 0, 0, 20)]
    [InlineData(false, Skill_Magical_Damage, 50, 30, 40, 40, 0, 0)]
    [InlineData(false, Skill_True_Magical_Damage, 50, 30, 100, 50, 30, 100)]
    public void Shields_take_the_first_part(bool isPhysical, DamageType type, float shield, float magicShield, float hit, float shieldLeft, float magicLeft, float lost)
    {
        var attacker = arena.Unit(Fraction.Blue);
        var target = arena.Unit(Fraction.Red);
        var dealt = arena.Run(() =>
        {
            (target.DamageShield, target.MagicShield) = (shield, magicShield);
            return isPhysical
                ? attacker.PhysicalDamageCalculation(0, hit, attacker, target, type)
                : attacker.MagicalDamageCalculation(0, hit, attacker, target, type);
        });

        // The returned value is the full hit, even if shields took all of it.
        Assert.Equal((hit, shieldLeft, magicLeft, 1000 - lost), (dealt, target.DamageShield, target.MagicShield, target.Health));
    }

    [Fact]
    public void Callbacks_come_in_one_order_and_each_sees_what_the_one_before_it_changed()
    {
        var attacker = arena.Unit(Fraction.Blue);
        var target = arena.Unit(Fraction.Red);
        var order = new List<string>();
        attacker.onChangeVaribleBeforeCalDamageCallback.Add((_, _) =>
        {
            order.Add("change");
            // The addition goes on top of the 100 from the stat, so the next callback sees 150.
            attacker.additionDamage += 50;
        });
        attacker.onCalBeforeDealDamageCallback.Add((_, damage, _) =>
        {
            order.Add($"before deal {damage}");
            // The damage parameter is a copy; a callback changes the blow by setting damageDeal on
            // the dealer.
            attacker.damageDeal = 120;
        });
        target.onCalBeforeGetDamageCallback.Add((dealer, damage, _) =>
        {
            order.Add($"before get {damage}");
            dealer.damageDeal = 200;
        });
        attacker.onDealDamageCallback.Add((_, damage, _) => order.Add($"deal {damage}"));
        target.onCalledBeforeGetDamage.Add((_, damage, _) => order.Add($"called {damage} at {target.Health}"));
        target.onGetDamageCallback.Add((_, damage, _) => order.Add($"get {damage} at {target.Health}"));
        target.onKilledCallback.Add(killer => order.Add($"killed by {killer.fraction}"));
        arena.Run(() =>
        {
            (target.Health, target.DamageShield) = (100, 80);
            attacker.PhysicalDamageCalculation(100, 0, attacker, target, Normal_Physical_Damage);
        });

        // The last change makes it 200. The shield of 80 takes its part, so
        // onCalledBeforeGetDamage reports the 120 meant for the health of 100, while
        // onGetDamageCallback reports the full 200 after the loss. Health stops at 0, and the kill
        // is told last.
        Assert.Equal(["change", "before deal 150", "before get 120", "deal 200", "called 120 at 100", "get 200 at 0", "killed by Blue"], order);
    }

    [Fact]
    public void Only_magical_skills_wake_what_waits_for_a_hit()
    {
        var attacker = arena.Unit(Fraction.Blue);
        var target = arena.Unit(Fraction.Red);
        var woken = new List<DamageType>();
        // This holds for the magical calculation; the physical one raises the same callback for a
        // normal hit as well.
        attacker.onChangeVaribleBeforeCalDamageCallback.Add((_, type) => woken.Add(type));
        foreach (var type in Enum.GetValues<DamageType>())
            arena.Run(() => attacker.MagicalDamageCalculation(0, 1, attacker, target, type));

        Assert.Equal([Skill_Magical_Damage, Skill_True_Magical_Damage], woken);
    }

    [Fact]
    public void A_blow_struck_inside_another_leaves_that_one_as_it_was()
    {
        var attacker = arena.Unit(Fraction.Blue);
        var target = arena.Unit(Fraction.Red);
        var bystander = arena.Unit(Fraction.Red);
        attacker.onDealDamageCallback.Add((struck, _, _) =>
        {
            // The inner blow raises this callback again, with the bystander as the one struck;
            // without the condition it would call itself without end. Both blows use the same
            // attacker, whose fields must hold the outer values again when the inner one is done.
            if (struck == target) attacker.PhysicalDamageCalculation(0, 7, attacker, bystander, Item_Physical_Damage);
        });

        Assert.Equal(100, arena.Run(() => attacker.PhysicalDamageCalculation(100, 0, attacker, target, Normal_Physical_Damage)));
        Assert.Equal((900, 993), (target.Health, bystander.Health));
    }

    [Fact]
    public void A_kill_counts_once_even_when_its_callback_strikes_again()
    {
        var attacker = arena.Unit(Fraction.Blue);
        // With 50 health the first hit of 100 kills.
        var target = arena.Unit(Fraction.Red, stats: [(maxHealth, 50)]);
        var kills = 0;
        target.onKilledCallback.Add(_ =>
        {
            kills++;
            // This strikes a target that is already dead. If that counted as a kill, the callback
            // would run again and again.
            attacker.PhysicalDamageCalculation(100, 0, attacker, target, Normal_Physical_Damage);
        });
        for (var hits = 0; hits < 3; hits++)
            arena.Run(() => attacker.PhysicalDamageCalculation(100, 0, attacker, target, Normal_Physical_Damage));

        Assert.Equal(1, kills);
    }

    [Fact]
    public void The_immortal_feel_nothing_and_one_saved_in_time_keeps_its_health()
    {
        var attacker = arena.Unit(Fraction.Blue);
        var target = arena.Unit(Fraction.Red);
        // A local function, so that the very same handler can be removed again below; a lambda
        // written out twice would not match.
        void Save(LivingEntity dealer, float damage, DamageType type) =>
            target.AddUniqueBuff(new ImmortalBuff(ConstantParameter.BuffID_Immortal, 10));
        target.onCalledBeforeGetDamage.Add(Save);

        // The buff arrives in the last callback before health is lost and still turns the blow
        // into 0.
        Assert.Equal(0, arena.Run(() => attacker.PhysicalDamageCalculation(100, 0, attacker, target, Normal_Physical_Damage)));
        target.onCalledBeforeGetDamage.Remove(Save);
        // No step has passed, so the buff is still active. Now the blow must stop before the
        // target's callbacks are reached.
        target.onCalBeforeGetDamageCallback.Add((_, _, _) => Assert.Fail("Nothing reaches an immortal."));
        Assert.Equal(0, arena.Run(() => attacker.PhysicalDamageCalculation(100, 0, attacker, target, Normal_Physical_Damage)));
        Assert.Equal(1000, target.Health);
    }

    [Fact]
    public void A_blow_by_or_at_something_gone_is_no_blow()
    {
        var attacker = arena.Unit(Fraction.Blue);
        var target = arena.Unit(Fraction.Red);
        // The unit is removed from the match, but the test still holds its reference, as a late
        // callback might.
        arena.Run(attacker.Object.Remove);

        Assert.Equal(0, arena.Run(() => attacker.PhysicalDamageCalculation(100, 0, attacker, target, Normal_Physical_Damage)));
        Assert.Equal(0, arena.Run(() => target.PhysicalDamageCalculation(100, 0, target, attacker, Normal_Physical_Damage)));
        // A null target counts as gone too and gives 0 instead of an exception.
        Assert.Equal(0, arena.Run(() => target.PhysicalDamageCalculation(100, 0, target, null, Normal_Physical_Damage)));
        Assert.Equal(1000, target.Health);
    }

    [Fact]
    public void A_failing_callback_costs_the_others_nothing()
    {
        var attacker = arena.Unit(Fraction.Blue);
        var target = arena.Unit(Fraction.Red);
        // The exception is caught around the callback and reported, so the health is lost all the
        // same.
        attacker.onDealDamageCallback.Add((_, _, _) => throw new InvalidOperationException("a broken item"));
        arena.Run(() => attacker.PhysicalDamageCalculation(100, 0, attacker, target, Normal_Physical_Damage));

        Assert.Equal(900, target.Health);
        arena.ExpectError("a broken item");
    }

    [Fact]
    public void Both_players_see_the_number()
    {
        var attacker = arena.Hero(Fraction.Blue);
        var target = arena.Hero(Fraction.Red);
        arena.Run(() => attacker.PhysicalDamageCalculation(100, 0, attacker, target, Normal_Physical_Damage));

        // Each player gets a different call on their own controller: one for damage dealt, one for
        // damage received.
        Assert.Same(attacker.playerController, arena.Sent.Last("TargetSendDamagePop")!.Component);
        Assert.Same(target.playerController, arena.Sent.Last("TargetSendDamageReceivingPop")!.Component);
        Assert.Equal([attacker], target.heroSubscripter);
    }

    /// <summary>
    /// Upper and lower case count, and a number is no name, though Enum.Parse would accept both
    /// "14" and, if told to, the wrong case. Anything unknown becomes Normal_Physical_Damage.
    /// </summary>
    [Theory]
    [InlineData("Skill_True_Magical_Damage", Skill_True_Magical_Damage)]
    [InlineData("skill_true_magical_damage", Normal_Physical_Damage)]
    [InlineData("14", Normal_Physical_Damage)]
    public void A_damage_type_is_known_by_its_exact_name(string name, DamageType type) =>
        Assert.Equal(type, BaseEntity.DamageTypeFromString(name));

    [Fact]
    public void Damage_types_are_put_together_from_their_parts()
    {
        Assert.Equal(Normal_True_Critical_Physical_Damage,
            BaseEntity.CreateDamageType(DamageActionSource.Normal, true, true, DamageActionType.Physical_Damage));
        // Item, true and physical do not add up to Item_True_Damage; this combination ends at the
        // same default as an unknown name.
        Assert.Equal(Normal_Physical_Damage,
            BaseEntity.CreateDamageType(DamageActionSource.Item, true, false, DamageActionType.Physical_Damage));
    }

    public void Dispose() => arena.Dispose();
}
