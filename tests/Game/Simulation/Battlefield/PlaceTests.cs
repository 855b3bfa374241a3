/*
 * Checks the places that act on heroes who come near: fountains, heal stones with their spawner,
 * and water. Put sets such a component into the arena, with a trigger area if it needs one, and
 * the tests then move heroes in and out and let time pass. Effects show in the heroes' own values
 * or in the calls that were sent to clients.
 */
using Tidehold.Engine.Ground;
using static Tidehold.Game.Simulation.ConstantParameter;

namespace Tidehold.Game.Tests.Simulation;

public sealed class PlaceTests : IDisposable
{
    readonly Arena arena = new();

    [Fact]
    public void A_fountain_heals_its_own_heroes_each_once_and_makes_them_fast()
    {
        Put(0, new Fountain { fraction = Fraction.Blue, fountainRadius = 5 });
        var hero = arena.Hero(Fraction.Blue, 1);
        var enemy = arena.Hero(Fraction.Red, 2);
        arena.Run(() =>
        {
            // A further collider on the hero must not bring him a second healing: he gains 250,
            // not 500.
            hero.Object.Add(new Collider(Shape.Disc(1)));
            (hero.Health, enemy.Health) = (500, 500);
        });
        arena.Play(1);
        Assert.Equal(750, hero.Health, 0.1f);
        Assert.Equal(500, enemy.Health);
        Assert.Equal(50, hero.MovementSpeedPercent, 0.1f);
        Assert.Equal(0, enemy.MovementSpeedPercent);

        // Well outside the radius of 5, he must lose the speed within about three seconds.
        arena.Run(() => hero.Object.Position = new Vector3(20, 0, 0));
        arena.Play(3.1);
        Assert.Equal(0, hero.MovementSpeedPercent, 0.1f);
    }

    [Fact]
    public void A_heal_stone_waits_for_somebody_who_needs_it()
    {
        var stone = Put(0, new HealStoneManager(), Shape.Disc(1));
        Visit(arena.Hero(Fraction.Blue, 10));
        Assert.False(stone.IsRemoved);

        var weary = arena.Hero(Fraction.Red, 10);
        // Missing mana alone is reason enough to use up the stone, as his health is untouched.
        arena.Run(() => weary.Mana = 400);
        Visit(weary);
        Assert.True(stone.IsRemoved);
        arena.Play(4.1);
        Assert.Equal(450, weary.Mana, 0.1f);
    }

    [Fact]
    public void A_heal_stone_comes_back_until_the_lane_loses_a_tower()
    {
        (arena.Match.isCompleteInitialize, arena.Match.Enabled) = (true, false);
        var template = arena.Known(new Template("HealStone", made =>
        {
            made.Add<Engine.Net.NetObject>();
            made.Add(new Collider(Shape.Disc(1), ColliderKind.Trigger));
            made.Add<HealStoneManager>();
        }));
        var spawner = new HealStoneSpawner { GameroomID = "room", activeSetting = [true], spawnCooldown = 45 };
        Put(0, spawner);
        // Set only after Put, because the spawner has no Object before it is added to one.
        spawner.spawnEntitySettings = [new SpawnEntitySetting(template, spawner.Object, 0)];
        // The first stone comes after 30 seconds, later ones 45 seconds after the last was taken.
        // Each is checked 0.2 seconds before and after.
        arena.Play(29.8);
        Assert.Null(spawner.targetHealStone);
        arena.Play(0.4);
        Assert.NotNull(spawner.targetHealStone);

        arena.Run(() => spawner.targetHealStone!.Object.Remove());
        arena.Play(44.8);
        Assert.Null(spawner.targetHealStone);
        arena.Play(0.4);
        Assert.NotNull(spawner.targetHealStone);

        arena.Run(spawner.Close);
        // Longer than the cooldown, so a new stone would have shown by now. The one that stood is
        // gone as well.
        arena.Play(50);
        Assert.Null(spawner.targetHealStone);
    }

    [Fact]
    public void Wading_splashes_and_standing_in_water_does_not()
    {
        Put(0, new WaterWalkingVfx(), Shape.Box(40, 4));
        // Two waters in the same place must not double the splashes.
        Put(0, new WaterWalkingVfx(), Shape.Box(40, 4));
        var hero = arena.Hero(Fraction.Blue, -15);
        arena.Play(2);
        Assert.Equal(0, Splashes());
        arena.Run(() => hero.agent!.Destination = new Vector3(15, 0, 0));
        arena.Play(3.3);
        Assert.InRange(Splashes(), 5, 6);
        // Steps out sideways, beyond the narrow side of the water.
        arena.Run(() => hero.Object.Position = new Vector3(0, 0, 9));
        arena.Play(0.1);
        Assert.False(hero.Holds(BuffID_OnWater));

        int Splashes() => arena.Sent.Of("TargetSendHeroSpawnVfx").Count;
    }

    public void Dispose() => arena.Dispose();

    /// <summary>
    /// Puts the hero on the origin for two ticks, where the stone lies, and then 10 units away from
    /// it.
    /// </summary>
    void Visit(HeroBase hero)
    {
        arena.Run(() => hero.Object.Position = Vector3.Zero);
        arena.Play(0.1);
        arena.Run(() => hero.Object.Position = new Vector3(0, 0, 10));
        arena.Play(0.1);
    }

    /// <summary>
    /// Adds the place last, so that its position and trigger area are there before it. Returns the
    /// same instance that was passed in, for the test to watch.
    /// </summary>
    T Put<T>(float x, T place, Shape? area = null) where T : Component
    {
        arena.Create(typeof(T).Name, made =>
        {
            made.Position = new Vector3(x, 0, 0);
            if (area != null) made.Add(new Collider(area, ColliderKind.Trigger));
            made.Add(place);
        });
        return place;
    }
}
