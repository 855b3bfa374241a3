/*
 * Tests the jungle camps: when monsters appear and return, whom they fight, when they give up and
 * run home, and what their killers receive. Each test has its own Jungle, takes a monster from it,
 * places heroes by distance and plays time in steps chosen just before and just after a limit.
 * Ticks are 0.05 s long, so tick counts are seconds times 20.
 */
using static Tidehold.Game.Simulation.ConstantParameter;
using static Tidehold.Game.Simulation.JungleCampSpawner;

namespace Tidehold.Game.Tests.Simulation;

public sealed class CampTests : IDisposable
{
    readonly Jungle jungle = new();

    public void Dispose() => jungle.Dispose();

    [Fact]
    public void A_monster_is_placed_two_seconds_early_and_comes_back_on_time()
    {
        var camp = jungle.Camp(JungleType.Bear);
        jungle.PlayUntil(() => camp.targetJungler != null, 30);
        // It is placed at 28 s, tick 560, and can be targeted from 30 s on.
        Assert.Equal(28 * 20, jungle.Field.Match.gameTick);
        Assert.Equal(14, jungle.Field.Ground.JungleCamps.Count(other => other.targetJungler != null));
        Assert.False(camp.targetJungler!.IsCanTargeted);
        // A little more than the 2 s, so that the check does not fall on the very tick of the
        // change.
        jungle.Play(2.1);
        Assert.True(camp.targetJungler.IsCanTargeted);

        jungle.Kill(jungle.HeroBefore(camp.targetJungler, 3), camp.targetJungler);
        var slain = jungle.Field.Match.gameTick;
        jungle.PlayUntil(() => camp.targetJungler != null, 70);

        // It returns 70 s after its death, and the new one is again placed 2 s early, so 68 s
        // pass.
        Assert.Equal(68 * 20, jungle.Field.Match.gameTick - slain);
        Assert.Equal(["BearBlueSide"], Assert.Single(jungle.Sent.Of("RpcSendJungleDead")).Arguments);
        Assert.Equal(["BearBlueSide", Fraction.Blue, 1], Assert.Single(jungle.Sent.Of("RpcSendIsKnownJungle")).Arguments);
    }

    [Theory]
    [InlineData(JungleType.Bunny)]
    [InlineData(JungleType.Spider)]
    [InlineData(JungleType.Bear)]
    [InlineData(JungleType.Treant)]
    [InlineData(JungleType.Blue)]
    [InlineData(JungleType.Red)]
    [InlineData(JungleType.SmallDragon)]
    public void A_monster_rests_in_silence_until_it_is_hurt_and_then_fights_its_first_attacker(JungleType type)
    {
        var monster = jungle.Monster<JungleEntity>(type);
        // The second attacker stands nearer, 2 against 5, so a monster that chose by distance
        // would fail.
        var (first, second) = (jungle.HeroBefore(monster, 5), jungle.HeroBefore(monster, -2, Fraction.Red));
        var (firstHits, secondHits) = (jungle.Hits(first), jungle.Hits(second));
        // Placing the heroes may send calls, so the silence is measured from here.
        jungle.Sent.Clear();
        jungle.Play(2);
        Assert.DoesNotContain(jungle.Sent.All, call => call.Component.Object == monster.Object);

        jungle.Hit(first, monster);
        jungle.Hit(second, monster);
        jungle.Play(8);

        // The range leaves room for the different attack speeds of the seven types.
        Assert.InRange(firstHits.Count, 4, 7);
        Assert.Empty(secondHits);
    }

    [Fact]
    public void Drawn_too_far_it_gives_up_for_good_and_is_home_and_whole_although_somebody_stands_there()
    {
        var bear = jungle.Monster<JungleEntity>(JungleType.Bear);
        var hero = jungle.HeroBefore(bear, 3);
        // Leaves it 1 health, so being whole at the end proves that it healed.
        jungle.Hit(hero, bear, bear.Health - 1);
        jungle.Put(hero, jungle.Camp(JungleType.Red).Object.Position);
        // The bar falling below 1 is the sign that it has begun to give up; that must happen
        // between 9 and 9.8 from its camp.
        jungle.PlayUntil(() => bear.barValue < 1, 6);
        Assert.InRange(Vector3.Distance(bear.Object.Position, bear.campPosition), 9, 9.8f);

        jungle.Put(hero, bear.campPosition);
        jungle.Play(1);
        Assert.True(bear.hasToRunBackToCamp);
        // Struck on the way home, it must not take the hero as its target again.
        jungle.Hit(hero, bear, 0);
        jungle.Play(3);

        Assert.Equal((null, 1, 1), (bear.attackTarget, bear.GetHealthPercent(), bear.barValue));
        // The hero occupies the exact spot, so it may stop up to 0.5 away.
        Assert.InRange(Vector3.Distance(bear.Object.Position, bear.campPosition), 0, 0.5f);
        Assert.Equal(bear.campRotation, bear.Object.Rotation);
    }

    [Theory]
    [InlineData(BuffID_Bush, 4.5, 5.5)]
    [InlineData(BuffID_Invisibility, 0, 0.5)]
    [InlineData(BuffID_HeartofUndying_Frost, 0, 0.5)]
    public void It_gives_up_on_a_target_that_hides_or_freezes(int buffID, double notBefore, double by)
    {
        var bear = jungle.Monster<JungleEntity>(JungleType.Bear);
        var hero = jungle.HeroBefore(bear, 2);
        jungle.Hit(hero, bear);
        // A bare buff with the right ID is enough; no real bush or freezing is involved.
        jungle.Run(() => hero.AddBuff(new PermanentBuff(buffID, hero, removeWhenDead: false)));
        jungle.Play(notBefore);
        Assert.Equal(1, bear.barValue);
        // The limit counts from here: 5.5 - 4.5 = 1 s for the bush, 0.5 s for the others.
        jungle.PlayUntil(() => bear.barValue < 1, by - notBefore);
    }

    [Theory]
    [InlineData(JungleType.Blue, BuffID_Blue)]
    [InlineData(JungleType.Red, BuffID_Red)]
    [InlineData(JungleType.SmallDragon, BuffID_SmallDragon)]
    public void Only_the_killer_gets_the_buff(JungleType type, int buffID)
    {
        var monster = jungle.Monster<JungleEntity>(type);
        var (killer, late) = (jungle.HeroBefore(monster, 3), jungle.HeroBefore(monster, 5));
        jungle.Kill(killer, monster);
        // This blow lands after the death and must not earn the buff.
        jungle.Hit(late, monster);

        // 1200 ticks are 60 s.
        Assert.Equal(1200, Assert.IsAssignableFrom<DurationBuff>(killer.GetBuffByID(buffID)).durationTick);
        Assert.False(late.Holds(buffID));
    }

    [Fact]
    public void The_small_dragons_speed_needs_two_quiet_seconds_and_leaves_nothing_behind()
    {
        var hero = jungle.Hero(Fraction.Blue, jungle.Camp(JungleType.Bear).Object.Position);
        // 140 ticks are 7 s; the steps below add up to 7.4 s, so the buff has ended at the last
        // check.
        jungle.Run(() => hero.AddUniqueBuff(new SmallDragonBuff(hero, 140)));
        jungle.Play(2.2);
        Assert.Equal(20, hero.MovementSpeedPercent, 0.01);
        // Any damage breaks the quiet, here his own. The speed is gone 1.8 s later and back after
        // 2.2 s.
        jungle.Hit(hero, hero);
        jungle.Play(1.8);
        Assert.Equal(0, hero.MovementSpeedPercent, 0.01);
        jungle.Play(0.4);
        Assert.Equal(20, hero.MovementSpeedPercent, 0.01);
        jungle.Play(3);
        Assert.Empty(hero.appliedBuff);
    }

    [Fact]
    public void A_bird_patrols_and_heals_once_it_has_been_left_alone_for_five_seconds()
    {
        var bird = jungle.Monster<Bird>(JungleType.Bird);
        var hero = jungle.Hero(Fraction.Blue, bird.Object.Position + Vector3.UnitX * 2);
        jungle.Hit(hero, bird, 800);
        jungle.Play(0.5);
        jungle.Put(hero, jungle.Camp(JungleType.Bear).Object.Position);
        // Now 4.9 s after the blow, just too early to heal; 0.2 s later the five seconds are over.
        jungle.Play(4.4);
        Assert.Equal(800, bird.Health);
        jungle.Play(0.2);
        // One step of healing is 320, a fifth of the full 1600.
        Assert.Equal(1120, bird.Health);

        jungle.PlayUntil(() => Vector3.Distance(bird.Object.Position, bird.firstPosition) < 1.5f, 15);
        jungle.PlayUntil(() => Vector3.Distance(bird.Object.Position, bird.secondPosition) < 1.5f, 8);
        Assert.Equal(1600, bird.Health);
    }

    [Fact]
    public void A_birds_orb_heals_the_killers_side_and_kills_nobody_of_the_other()
    {
        var bird = jungle.Monster<Bird>(JungleType.Bird);
        HeroBase[] heroes = [jungle.HeroBefore(bird, 1, Fraction.Red), jungle.HeroBefore(bird, -1), jungle.HeroBefore(bird, 0)];
        jungle.Kill(heroes[0], bird);
        // Set after the kill, so that the changes measured below come from the orb.
        jungle.Run(() => (heroes[0].Health, heroes[1].Health, heroes[2].Health) = (50_000, 50_000, 10));
        jungle.Play(2.2);

        // The killer gains 10,000 and the others lose 2000, but the one with 10 health stops at 1.
        Assert.Equal([60_000, 48_000, 1], heroes.Select(hero => hero.Health));
        Assert.Null(jungle.Field.Match.Scene.Find<Redemption>());
    }
}
