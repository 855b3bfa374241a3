/*
 * Plays fights with the dragon on the real battlefield and checks its attacks, its return home and
 * the reward for its death. The constructor brings the dragon out before each test, and the tests
 * drive it through Jungle, which places heroes, deals hits and lets game time pass. What a hero
 * suffers is read from the list that Hits fills, so Hits must be called before the damage of
 * interest.
 */
using static Tidehold.Game.Simulation.ConstantParameter;
using static Tidehold.Game.Simulation.JungleCampSpawner;

namespace Tidehold.Game.Tests.Simulation;

public sealed class DragonTests : IDisposable
{
    readonly Jungle jungle = new();
    readonly Dragon dragon;

    public DragonTests() => dragon = jungle.Monster<Dragon>(JungleType.Dragon);

    public void Dispose() => jungle.Dispose();

    [Fact]
    public void It_blasts_once_shoots_three_times_and_then_burns_the_ground_ahead()
    {
        // The blast must throw the hero from 3 to 7 units away.
        var hero = jungle.HeroBefore(dragon, 3);
        var hits = jungle.Hits(hero);
        jungle.Hit(hero, dragon);
        jungle.Play(1.5);
        jungle.Hit(hero, dragon);
        Assert.Equal(7, Vector3.Distance(hero.Object.Position, dragon.Object.Position), 0.3);
        Assert.True(hero.isStunning && hero.Holds(BuffID_ReduceHealthRegenDebuff60));

        jungle.PlayUntil(() => dragon.inFiringAOEState, 7);
        var marked = jungle.Field.Match.gameTick;
        Assert.Equal(3, Vector3.Distance(hero.Object.Position, dragon.fireAoeIndicatorPos), 0.3);
        jungle.PlayUntil(() => !dragon.inFiringAOEState, 6);

        // At 20 ticks a second the fire burns for 5 seconds.
        Assert.Equal(100, jungle.Field.Match.gameTick - marked);
        // A quarter of 100 and of 1 % of 100,000 is one burn.
        Assert.Equal([1100, 600, 600, 600, 1100], hits.Select(hit => hit.Damage).Where(damage => damage != 275));
        // These indexes count in the unfiltered list, which works because the burns come only
        // after the three shots.
        Assert.InRange(hits[1].Tick, 60, 85);
        Assert.InRange(hits[2].Tick - hits[1].Tick, 22, 26);
        Assert.InRange(hits.Count(hit => hit.Damage == 275), 11, 14);
    }

    [Fact]
    public void Who_steps_out_of_the_mark_is_spared_and_the_dragons_death_puts_its_fire_out()
    {
        var hero = jungle.HeroBefore(dragon, 7);
        jungle.Hit(hero, dragon);
        jungle.PlayUntil(() => dragon.inFiringAOEState, 9);
        jungle.Play(1);
        // Behind the dragon, he is outside the mark ahead of it.
        jungle.Put(hero, dragon.Object.Position - dragon.Object.Forward * 4);
        var hits = jungle.Hits(hero);
        jungle.Play(2);
        Assert.Empty(hits);
        // The fire must still burn here, or the empty list would prove nothing.
        Assert.NotNull(jungle.Field.Match.Scene.Find<DragonFireOnTheGround>());

        jungle.Kill(hero, dragon);
        jungle.Play(0.1);
        Assert.Null(jungle.Field.Match.Scene.Find<DragonFireOnTheGround>());
    }

    [Fact]
    public void Left_behind_it_flies_home_lands_and_opens_the_next_fight_with_a_blast_again()
    {
        var hero = jungle.HeroBefore(dragon, 7);
        jungle.Hit(hero, dragon);
        jungle.Put(hero, jungle.Camp(JungleType.SmallDragon).Object.Position);
        jungle.PlayUntil(() => !dragon.isFlying, 12);
        Assert.Equal(1, dragon.GetHealthPercent());
        Assert.InRange(Vector3.Distance(dragon.Object.Position, dragon.campPosition), 0, 0.5f);

        jungle.Hit(hero, dragon);
        // Calls are counted from the start, one blast for each fight. No time passes after the
        // hit, so the blast must answer it at once.
        Assert.Equal(2, jungle.Sent.Of("RpcInitializeClientDamageEntity").Count);
    }

    [Fact]
    public void Its_death_pays_the_killers_whole_side_and_a_neutral_killer_pays_nobody()
    {
        // The teammate stands far off, so his pay can't come from being near.
        var far = jungle.Camp(JungleType.Bear).Object.Position;
        HeroBase[] heroes = [jungle.HeroBefore(dragon, 7), jungle.Hero(Fraction.Blue, far), jungle.Hero(Fraction.Red, far)];
        jungle.Kill(heroes[0], dragon);
        Assert.Equal((500, 1000), (heroes[1].Gold, heroes[1].currentExp));
        Assert.Equal((0, 1), (heroes[2].Gold, heroes[0].dragonKill));

        var next = jungle.Monster<Dragon>(JungleType.Dragon);
        jungle.Kill(jungle.Monster<JungleEntity>(JungleType.Treant), next);
        Assert.Equal(500, heroes[1].Gold);
    }
}
