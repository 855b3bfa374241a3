/*
 * Follows a hero through death: the return to life, the search for who earned the kill, and the
 * names given to kills. The first two tests run in an arena where time is played forward; the last
 * one feeds times straight into a KillStreakManager.
 */
namespace Tidehold.Game.Tests.Simulation.Heroes;

public sealed class DeathAndReturnTests : IDisposable
{
    readonly Arena arena = new();

    public void Dispose() => arena.Dispose();

    [Fact]
    public void A_dead_hero_comes_back_whole_where_it_began()
    {
        var hero = arena.Hero(Fraction.Blue, 5);
        // Moved from 5 to 15 before dying, so coming back at 5 shows a return to the starting
        // place and not to the place of death.
        hero.Object.Position += new System.Numerics.Vector3(10, 0, 0);
        hero.killStreakManager.killStreak = 3;
        arena.Run(() => hero.Health = 0);

        arena.Play(0.5);
        Assert.Equal((0, false), (hero.killStreakManager.killStreak, hero.IsCanTargeted));
        Assert.Single(arena.Sent.All, call => call.Method == "RpcSendRespawnCountdown");
        arena.PlayUntil(() => !hero.IsDead);
        arena.Play(0.5);

        Assert.Equal((1000, 5), (hero.Health, hero.Object.Position.X));
        Assert.True(hero.IsCanTargeted);
        Assert.False(hero.callWhenDeadAtOnce);

        // Walking to an exact place shows that the revived hero obeys orders again.
        arena.Run(() => hero.Move(new System.Numerics.Vector3(8, 0, 0)));
        arena.Play(1);
        Assert.Equal(8, hero.Object.Position.X);
    }

    [Fact]
    public void The_last_hero_to_strike_gets_the_kill_and_the_others_helped()
    {
        var victim = arena.Hero(Fraction.Blue);
        var (early, helper, killer) = (arena.Hero(Fraction.Red, 2), arena.Hero(Fraction.Red, 3), arena.Hero(Fraction.Red, 4));
        var minion = arena.Unit(Fraction.Red, 5);
        minion.detectionDistance = 0;
        Hit(early);
        arena.Play(7);
        Hit(helper);
        Hit(killer);
        Hit(minion);

        List<HeroBase> assisters = [];
        Assert.Same(killer, arena.Run(() => victim.FindKiller(assisters)));
        // The minion struck last but is no hero, so the kill goes to the hero before it. The early
        // hit is more than 7 seconds old and no longer counts as help, and the killer is not
        // listed among the helpers.
        Assert.Equal([helper], assisters);

        void Hit(LivingEntity from) =>
            arena.Run(() => from.PhysicalDamageCalculation(100, 0, from, victim, DamageType.Normal_Physical_Damage));
    }

    [Fact]
    public void Kills_in_quick_succession_have_names_of_their_own()
    {
        var streak = new KillStreakManager(arena.Hero(Fraction.Blue));
        // The elements are evaluated in order, each building on the ones before. Gaps of 10 and 9
        // continue a quick series, while 20 starts anew. The flag gives "Shutdown" only outside
        // such a series, at 60 but not at 39, and the sixth kill is the first to be called
        // "KillStreak".
        string[] told =
        [
            streak.OnHeroKilledHero(20, false), streak.OnHeroKilledHero(30, false), streak.OnHeroKilledHero(39, true),
            streak.OnHeroKilledHero(60, true), streak.OnHeroKilledHero(80, false), streak.OnHeroKilledHero(100, false),
        ];
        Assert.Equal(["Kill", "DoubleKill", "TrippleKill", "Shutdown", "Kill", "KillStreak"], told);
        Assert.Equal(450, streak.KillStreakToGoldCount());
        streak.OnDeath();
        Assert.Equal(0, streak.killStreak);
    }
}
