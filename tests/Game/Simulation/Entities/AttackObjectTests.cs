/*
 * Tests shots that fly to a target or straight ahead, and blows that strike a circle after a
 * delay. Shots are made by Shoot and move while the arena plays; blows are ticked by hand, so that
 * their steps can be counted exactly.
 */
namespace Tidehold.Game.Tests.Simulation.Entities;

public sealed class AttackObjectTests : IDisposable
{
    readonly Arena arena = new();

    [Theory]
    // How far away the target is, frames of 0.05 s until the hit.
    [InlineData(10, 15)]
    [InlineData(1.8f, 3)]
    public void A_shot_flies_to_the_body_and_hits_there_once(float distance, int frames)
    {
        var target = arena.Unit(Fraction.Red, distance);
        var hits = 0;
        var shot = Shoot(shot => shot.Initialized(Fraction.Blue, _ => hits++, target.Object, new Vector3(0, 1, 0), null, Vector3.Zero));
        var flown = 0;
        for (; hits == 0 && flown < 50; flown++) arena.Play(0.05);
        // A further second gives a second hit the chance to show up.
        arena.Play(1);

        Assert.InRange(flown, frames - 1, frames + 1);
        Assert.Equal((1, true), (hits, shot.IsRemoved));
    }

    [Fact]
    public void A_shot_without_a_target_flies_twelve_units_and_is_gone()
    {
        // The vector gives the direction; its length of 5 does not set the range, as the shot
        // passes Z 10.
        var shot = Shoot(shot => shot.Initialized(Fraction.Blue, null, Vector3.Zero, null, new Vector3(0, 0, 5)));
        arena.Play(0.75);
        Assert.InRange(shot.Object.Position.Z, 10, 12);
        arena.Play(0.15);

        Assert.True(shot.IsRemoved);
    }

    [Theory]
    [InlineData(false), InlineData(true)]
    public void A_shot_whose_target_vanishes_or_goes_home_hits_nobody(bool goesHome)
    {
        var target = arena.Unit(Fraction.Red, 10);
        var shot = Shoot(shot => shot.Initialized(Fraction.Blue, _ => Assert.Fail("Nobody is there."), target.Object, Vector3.Zero, null, Vector3.Zero));
        // At 0.3 s the shot is still under way, since ten units take it about 15 frames, or 0.75
        // s.
        arena.Play(0.3);
        if (goesHome) arena.Run(() => target.Warp(new Vector3(60, 0, 0)));
        else arena.Run(target.Object.Remove);
        arena.Play(1);

        Assert.True(shot.IsRemoved);
    }

    /// <summary>
    /// Both delays count full steps before the event: a delay of 3 strikes in step 4, an end of 10
    /// removes in step 11. An end that is due before the strike waits for it, so 3 and 0 give step
    /// 4 for both.
    /// </summary>
    [Theory]
    [InlineData(3, 10, 4, 11)]
    [InlineData(3, 0, 4, 4)]
    [InlineData(0, 5, 1, 6)]
    public void An_announced_blow_strikes_all_enemies_in_its_circle_once(int delay, int end, int strikesAt, int goneAt)
    {
        var owner = arena.Unit(Fraction.Blue);
        LivingEntity[] struck = [arena.Unit(Fraction.Red, 3), arena.Unit(Fraction.Neutral, 4.4f)];
        // At 5 this enemy is outside the circle, while 4.4 is still inside.
        arena.Unit(Fraction.Red, 5);
        var hits = new List<(LivingEntity, int)>();
        var step = 0;
        var blow = arena.Create("blow", made => made.Add(new DamageEntity { delayDamageTick = delay, delayDestroyTick = end })).Get<DamageEntity>()!;
        blow.Initialize(unit => hits.Add((unit, step)), owner);
        while (!blow.IsRemoved && step < 50)
        {
            // Counted before the tick, so that a hit records the step it happens in.
            step++;
            arena.Run(blow.Tick);
        }

        Assert.Equal(struck.Select(unit => (unit, strikesAt)), hits);
        Assert.Equal(goneAt, step);
    }

    AttackEntity Shoot(Action<AttackEntity> setUp)
    {
        var shot = arena.Create("shot", made => made.Add<AttackEntity>()).Get<AttackEntity>()!;
        arena.Run(() => setUp(shot));
        return shot;
    }

    public void Dispose() => arena.Dispose();
}
