/*
 * Follows a hero's normal attack from the request through the swing to the damage.
 * AttackResponseManager starts it and tells whether it was accepted, and arena.Play then lets the
 * swing run; what happens in between, such as a stun or a leap, decides whether the blow lands.
 * Enemies get a detectionDistance of 0 to keep them from joining in, and a blow that lands takes
 * 100 from their 1000 health.
 */
using static Tidehold.Game.Simulation.StatsType;

namespace Tidehold.Game.Tests.Simulation.Heroes;

public sealed class HeroAttackTests : IDisposable
{
    readonly Arena arena = new();

    public void Dispose() => arena.Dispose();

    [Fact]
    public void One_swing_raises_its_callbacks_in_order_and_frees_the_hero()
    {
        var hero = arena.Hero(Fraction.Blue);
        var enemy = arena.Unit(Fraction.Red, 1.5f);
        enemy.detectionDistance = 0;
        var order = new List<string>();
        hero.onBeginAttackCallback.Add(_ => order.Add("begin"));
        hero.onDealNormalDamageFirstCallback.Add((_, _) => order.Add("first"));
        hero.onDealNormalDamageCallback.Add((_, _) => order.Add("deal"));
        hero.onDealDamageCallback.Add((_, _, _) => order.Add("damage"));
        hero.onAfterDealNormalDamageCallback.Add((_, _) => order.Add("after"));

        Assert.True(arena.Run(() => hero.AttackResponseManager("Hero", enemy.Object)));
        // Asking again while the swing runs is refused, which is why just one RpcAttackResp is
        // counted below.
        Assert.False(arena.Run(() => hero.AttackResponseManager("Hero", enemy.Object)));
        arena.Play(2);

        Assert.Equal(["begin", "first", "deal", "damage", "after"], order);
        Assert.Equal(900, enemy.Health);
        Assert.Equal((false, false), (hero.isAttacking, hero.waitForAttackAnimator));
        Assert.Single(arena.Sent.All, call => call.Method == "RpcAttackResp");
    }

    [Fact]
    public void A_stun_in_the_middle_of_a_swing_leaves_the_hero_able_to_strike_again()
    {
        var hero = arena.Hero(Fraction.Blue);
        var enemy = arena.Unit(Fraction.Red, 1.5f);
        enemy.detectionDistance = 0;
        arena.Run(() => hero.AttackResponseManager("Hero", enemy.Object));
        arena.Play(0.2);

        arena.Run(() => hero.AddUniqueBuff(new StunDebuff(ConstantParameter.BuffID_StunDebuff, hero, 20)));
        arena.Play(2);

        Assert.Equal(1000, enemy.Health);
        // The broken swing must have released its state, or this request would be refused like a
        // second one during a swing.
        Assert.True(arena.Run(() => hero.AttackResponseManager("Hero", enemy.Object)));
        arena.Play(1.5);
        Assert.Equal(900, enemy.Health);
    }

    [Fact]
    public void A_melee_swing_hits_all_in_reach_but_towers_only_when_aimed_at_one()
    {
        var hero = arena.Hero(Fraction.Blue, stats: [(attackRange, 3)]);
        var (first, second) = (arena.Unit(Fraction.Red, 2), arena.Unit(Fraction.Red, -2));
        // It stands 2 away along z, as near as the two units, so distance cannot be what spares
        // it. The second unit stands behind the hero and is hit all the same.
        var tower = arena.Add<Tower>(Fraction.Red, 0, 2);
        foreach (var unit in (LivingEntity[])[first, second, tower]) unit.detectionDistance = 0;

        arena.Run(() => hero.AttackResponseManager("Hero", first.Object));
        arena.Play(1.2);

        Assert.Equal([900, 900, 1000], [first.Health, second.Health, tower.Health]);
    }

    [Theory]
    [InlineData("he walks away", 900)]
    [InlineData("he blinks away", 1000)]
    [InlineData("he is in the middle of a dash", 1000)]
    [InlineData("the hero blinks away", 1000)]
    public void Only_a_leap_escapes_a_melee_swing(string escape, float health)
    {
        var hero = arena.Hero(Fraction.Blue);
        var enemy = arena.Unit(Fraction.Red, 1.5f);
        enemy.detectionDistance = 0;
        // The dash has to be under way before the swing begins; the other escapes happen 0.2
        // seconds into it.
        if (escape.Contains("dash")) arena.Run(() => enemy.StartStepWarp(enemy.Object.Position, new Vector3(6, 0, 0), duration: 0.2f));
        arena.Run(() => hero.AttackResponseManager("Hero", enemy.Object));
        arena.Play(0.2);

        // Setting the position is plain movement, without Warp. Even at 4, far from where the
        // swing began, the enemy is still hit, so it is the leap that counts and not the distance.
        if (escape.Contains("walks")) enemy.Object.Position = new Vector3(4, 0, 0);
        // "he " picks the enemy; the row about the hero starts with "the" and so moves the
        // attacker instead.
        if (escape.Contains("blinks")) arena.Run(() => (escape.StartsWith("he ") ? enemy : hero).Warp(new Vector3(6, 0, 0)));
        arena.Play(1);

        Assert.Equal(health, enemy.Health);
    }

    [Fact]
    public void A_target_that_went_too_far_is_given_up()
    {
        var hero = arena.Hero(Fraction.Blue);
        var enemy = arena.Unit(Fraction.Red, 3);
        enemy.detectionDistance = 0;
        hero.attackTarget = enemy;

        // At 3 the target is kept although no blow has landed yet; only the jump to 20 makes the
        // hero drop it.
        arena.Play(0.1);
        Assert.Same(enemy, hero.attackTarget);
        enemy.Object.Position = new Vector3(20, 0, 0);
        arena.Play(0.1);
        Assert.Null(hero.attackTarget);
    }
}
