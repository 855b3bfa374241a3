using Tidehold.Engine.Ground;
using Tidehold.Engine.Net;
using static Tidehold.Game.Simulation.JungleCampSpawner;

namespace Tidehold.Game.Tests.Simulation;

/// <summary>The real battlefield after its opening, with monsters and heroes where a test wants them.</summary>
public sealed class Jungle : IDisposable
{
    public Jungle()
    {
        Sent = new SentCalls(Field.Peer);
        Field.Play(6);
    }

    public Field Field { get; } = new();
    public SentCalls Sent { get; }

    public JungleCampSpawner Camp(JungleType type) => Field.Ground.JungleCamps.First(camp => camp.jungleType == type);

    /// <summary>Places a camp's monster ahead of its time and waits until it can be attacked.</summary>
    public T Monster<T>(JungleType type) where T : LivingEntity
    {
        Run(Camp(type).JungleSpawn);
        Play(2.1);
        return (T)Camp(type).targetJungler!;
    }

    /// <summary>A hero without armour who survives whatever a test does to him.</summary>
    public HeroBase Hero(Fraction side, Vector3 at)
    {
        var hero = Field.Peer.Run(() =>
        {
            var made = Field.Match.Scene.Create(Field.Peer.Network.Templates.Find("Axolt")!, at).Get<HeroBase>()!;
            (made.fraction, made.gameRoomID) = (side, Field.Match.gameroomID);
            Field.Peer.Network.Server!.Spawn(made.Object);
            return made;
        });
        Play(0.05);
        hero.normalStats[StatsType.health] = hero.normalStats[StatsType.maxHealth] = 100_000;
        hero.normalStats[StatsType.physicalDefense] = hero.normalStats[StatsType.healthRegen] = 0;
        Field.Match.HeroesOf(side).Add(hero);
        return hero;
    }

    public HeroBase HeroBefore(LivingEntity monster, float distance, Fraction side = Fraction.Blue) =>
        Hero(side, monster.Object.Position + monster.Object.Forward * distance);

    public void Hit(LivingEntity attacker, LivingEntity victim, float damage = 100) =>
        Run(() => attacker.PhysicalDamageCalculation(0, damage, attacker, victim, DamageType.Skill_True_Physical_Damage));

    public void Kill(LivingEntity attacker, LivingEntity victim) => Hit(attacker, victim, victim.Health);

    public void Put(LivingEntity unit, Vector3 at) => Run(() => unit.Object.Get<NavAgent>()!.Warp(at));

    /// <summary>From now on notes each hit that a unit takes, with the ticks since now.</summary>
    public List<(int Tick, float Damage)> Hits(LivingEntity unit)
    {
        var (hits, start) = (new List<(int, float)>(), Field.Match.gameTick);
        unit.onGetDamageCallback.Add((_, damage, _) => hits.Add((Field.Match.gameTick - start, MathF.Round(damage))));
        return hits;
    }

    public void Run(Action action) => Field.Peer.Run(action);
    public void Play(double seconds) => Field.Play(seconds);

    public void PlayUntil(Func<bool> isDone, double seconds)
    {
        for (var left = seconds * 20; left > 0 && !Field.Peer.Run(isDone); left--) Play(0.05);
        Assert.True(Field.Peer.Run(isDone), $"not within {seconds} s");
    }

    public void Dispose()
    {
        Sent.Dispose();
        Field.Dispose();
    }
}
