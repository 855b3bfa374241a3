/*
 * Plays units through walking, fighting, losing targets and dying, in an arena whose steps last
 * 0.05 s, twenty to the second. Play lets time pass for everyone, Step drives one unit alone, and
 * Run makes a change or a single call in between. Many tests set the enemy's detectionDistance to
 * 0, so that it does not join the fight and disturb what is measured. Units start with 1000
 * health, which is why that number stands for "not hit yet".
 */
using Tidehold.Engine.Content;
using Tidehold.Engine.Effects;
using Tidehold.Game.Net;
using static Tidehold.Game.Simulation.StatsType;

namespace Tidehold.Game.Tests.Simulation.Entities;

public sealed class BehaviourTests : IDisposable
{
    readonly Arena arena = new();

    [Fact]
    public void A_unit_walks_its_way_meets_an_enemy_and_strikes_when_its_swing_lands()
    {
        var unit = arena.Unit(Fraction.Blue);
        var enemy = arena.Unit(Fraction.Red, 0, 15);
        enemy.detectionDistance = 0;
        unit.waypoint.Add(new Vector3(0, 0, 20));
        var blows = new List<double>();
        enemy.onGetDamageCallback.Add((_, _, _) => blows.Add(arena.Peer.Clock.Now));

        // One second is too short to meet the enemy at 15, so the unit must still be walking
        // towards its waypoint at 20.
        arena.Play(1);
        Assert.Equal(LivingEntityState.Moving, unit.state);
        Assert.True(unit.Object.Position.Z > 4);

        arena.Play(6);
        Assert.Equal(LivingEntityState.Attacking, unit.state);
        // The unit halts within striking distance and never gets to the waypoint behind the enemy.
        Assert.InRange(Vector3.Distance(unit.Object.Position, enemy.Object.Position), 1, 2);
        Assert.InRange(blows.Count, 3, 5);
        // Ten steps of swing and ten of pause; the hit restarts the pause.
        Assert.All(blows.Zip(blows.Skip(1), (first, next) => next - first), gap => Assert.InRange(gap, 1, 1.2));
    }

    [Fact]
    public void A_ranged_unit_strikes_with_the_arrival_of_its_shot()
    {
        // A range of 8 covers the enemy at 6, so the archer shoots without walking.
        var archer = arena.Unit(Fraction.Blue, stats: [(attackRange, 8)]);
        archer.attackType = AttackType.Range;
        archer.attackEntityPrefab = arena.Known(new Engine.Template("Arrow", made =>
        {
            made.Add<Engine.Net.NetObject>();
            made.Add<AttackEntity>();
        }));
        var enemy = arena.Unit(Fraction.Red, 6);
        enemy.detectionDistance = 0;
        var order = new List<string>();
        archer.onDealNormalDamageFirstCallback.Add((targets, _) => order.Add($"first {targets.Count}"));
        archer.onDealNormalDamageCallback.Add((_, _) => order.Add("deal"));
        enemy.onGetDamageCallback.Add((_, _, _) => order.Add("damage"));
        archer.onAfterDealNormalDamageCallback.Add((_, _) => order.Add("after"));

        // After 0.7 s the swing of half a second is over and the arrow is in the air. Damage at
        // the end of the swing would already show in the health here.
        arena.Play(0.7);
        Assert.Equal(1000, enemy.Health);
        Assert.NotNull(arena.Match.Scene.Find<AttackEntity>());
        arena.Play(0.6);

        // The first callback gets the whole list of targets, the others follow for the blow
        // itself; "after" must come behind the damage.
        Assert.Equal(["first 1", "deal", "damage", "after"], order);
        Assert.Null(arena.Match.Scene.Find<AttackEntity>());
    }

    [Fact]
    public void A_callback_can_take_the_blow_over()
    {
        var unit = arena.Unit(Fraction.Blue);
        var enemy = arena.Unit(Fraction.Red, 1);
        // Setting isCalDamage in this callback tells the attack that the damage has been dealt
        // with, so the unit's own calculation is left out.
        unit.onDealNormalDamageCallback.Add((_, _) => unit.isCalDamage = true);
        arena.Run(() =>
        {
            unit.attackTarget = enemy;
            // Target and hit signal are set by hand, so one call lands the blow without a swing
            // being played.
            unit.attackHitSignal = true;
            unit.NormalAttackManager();
        });

        Assert.Equal(1000, enemy.Health);
    }

    [Fact]
    public void A_blow_at_someone_who_has_just_died_is_dropped()
    {
        var unit = arena.Unit(Fraction.Blue);
        var enemy = arena.Unit(Fraction.Red, 1);
        unit.onDealNormalDamageCallback.Add((_, _) => Assert.Fail("There is nobody to strike."));
        arena.Run(() =>
        {
            // Health drops in the same Run as the attack, so no step comes between them in which
            // the unit could let go of its target. The attack itself has to notice the death.
            enemy.Health = 0;
            unit.attackTarget = enemy;
            unit.attackHitSignal = true;
            unit.NormalAttackManager();
        });

        Assert.Null(unit.attackTarget);
    }

    [Fact]
    public void A_cycle_is_swing_and_pause()
    {
        var unit = arena.Unit(Fraction.Blue);
        // The call that returns true is counted too: twenty calls return false, ten for the swing
        // and ten for the pause, and the 21st ends the cycle.
        var steps = 1;
        while (!arena.Run(unit.NormalAttackManager)) steps++;

        Assert.Equal((21, false), (steps, unit.isAttacking));
    }

    [Fact]
    public void A_stun_breaks_the_swing_off_and_the_fight_goes_on_after_it()
    {
        var unit = arena.Unit(Fraction.Blue);
        var enemy = arena.Unit(Fraction.Red, 1);
        enemy.detectionDistance = 0;
        // At 0.3 s the unit is in the middle of its swing, which would land at about 0.5 s.
        arena.Play(0.3);
        Assert.True(unit.isAttacking);

        arena.Run(() => unit.AddUniqueBuff(new StunDebuff(ConstantParameter.BuffID_StunDebuff, unit, 20)));
        // The stun lasts 20 steps, just this one second. A swing that merely ran on would have hit
        // by now.
        arena.Play(1);
        Assert.Equal(1000, enemy.Health);

        // Two seconds leave room for a whole new swing.
        arena.Play(2);
        Assert.True(enemy.Health < 1000);
    }

    [Fact]
    public void Out_of_sight_is_out_of_mind()
    {
        var unit = arena.Unit(Fraction.Blue);
        var enemy = arena.Unit(Fraction.Red, 5);
        enemy.detectionDistance = 0;
        arena.Play(0.2);
        Assert.Same(enemy, unit.attackTarget);

        enemy.isSeenBlueServer = false;
        arena.Play(0.1);
        Assert.Null(unit.attackTarget);
    }

    [Fact]
    public void Everything_stands_still_when_the_match_has_ended()
    {
        var unit = arena.Unit(Fraction.Blue);
        unit.waypoint.Add(new Vector3(0, 0, 50));
        arena.Play(0.5);
        arena.Match.gameState = GameplayManager.GameState.End;
        // Two steps let the unit notice the end before its place is noted; otherwise a last bit of
        // walking would count as movement.
        arena.Play(0.1);
        var place = unit.Object.Position;
        arena.Play(1);

        Assert.Equal((LivingEntityState.Idle, place, 0), (unit.state, unit.Object.Position, unit.waypoint.Count));
    }

    [Fact]
    public void The_dead_leave_in_steps_and_towers_stay()
    {
        var minion = arena.Unit(Fraction.Blue);
        var tower = arena.Add<Tower>(Fraction.Blue, 5);
        var deaths = 0;
        minion.onEntityDeadCallback.Add(() => deaths++);
        arena.Run(() => (minion.Health, tower.Health) = (0, 0));
        // Clearing after the deaths means that only calls sent during the following steps are
        // counted.
        arena.Sent.Clear();
        arena.Play(2.4);
        Assert.False(minion.IsRemoved);
        // Only one of the two sinks below the ground, but both drop their effects, hence one call
        // against two.
        Assert.Equal((1, 1), (deaths, arena.Sent.Of("RpcToBelowGround").Count));
        Assert.Equal(2, arena.Sent.Of("RpcDestroyAllVfxOnDeath").Count);

        // At 2.7 s the entity is gone while its object still exists; the object follows within the
        // next eight seconds. The tower keeps its object throughout.
        arena.Play(0.3);
        Assert.Equal((true, false), (minion.IsRemoved, minion.Object.IsRemoved));
        arena.Play(8);
        Assert.Equal((true, false), (minion.Object.IsRemoved, tower.Object.IsRemoved));
    }

    [Fact]
    public void A_corpse_stops_burning_when_it_lies_still()
    {
        var minion = arena.Unit(Fraction.Blue);
        Assert.True(EffectCatalogue.Load(ContentFolder.Find()).TryFind("BurntVfx", out var fire));
        var flame = arena.Run(() => minion.Object.AddChild("flame", made => made.Add(new EffectView(fire)))).Get<EffectView>()!;
        arena.Run(() => minion.Health = 0);
        // The flame goes between 0.8 and 1.2 s after death, well before the minion itself, which
        // is still there at 2.4 s.
        arena.Play(0.8);
        Assert.False(flame.IsRemoved);

        arena.Play(0.4);
        Assert.True(flame.IsRemoved);
    }

    [Fact]
    public void The_seconds_of_a_unit_are_twenty_steps()
    {
        var unit = arena.Unit(Fraction.Blue);
        var steps = 0;
        var seconds = new List<int>();
        unit.onCallbackEverySec.Add(() => seconds.Add(steps));
        // The loop counts in the captured variable itself, so the callback records the number of
        // the step that is running.
        for (steps = 1; steps <= 60; steps++) arena.Step(unit);

        Assert.Equal([20, 40, 60], seconds);
    }

    [Fact]
    public void A_hero_loses_a_chosen_monster_that_its_side_no_longer_sees()
    {
        var hero = arena.Hero(Fraction.Blue);
        var monster = arena.Unit(Fraction.Neutral, 3);
        // The blow ties the two together: a struck target notes the attacking hero in its
        // heroSubscripter.
        arena.Run(() => hero.PhysicalDamageCalculation(0, 1, hero, monster, DamageType.Skill_Physical_Damage));
        hero.currentTarget = monster;
        // Only the monster is stepped, so it is the monster's step that clears the hero's
        // currentTarget, not the hero's own.
        arena.Step(monster);
        Assert.Same(monster, hero.currentTarget);

        monster.isSeenBlueServer = false;
        arena.Step(monster);
        Assert.Null(hero.currentTarget);
    }

    public void Dispose() => arena.Dispose();
}
