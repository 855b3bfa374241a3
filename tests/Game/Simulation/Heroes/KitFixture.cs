/*
 * Sets up one hero kit for testing and gives the tests short ways to act and measure. The
 * constructor registers the shipped heroes, spawns the one under test, fixes its stats and levels
 * its skills. Derived tests then place dummies with Foe or Minion, act through Skill1, Attack and
 * the like, play time on Arena, and read the damage with Lost.
 */
using Tidehold.Engine.Content;
using Tidehold.Engine.Net;
using static Tidehold.Game.Simulation.StatsType;

namespace Tidehold.Game.Tests.Simulation.Heroes;

/// <summary>
/// A blue hero from its real template at the origin, with all skills at level 1, 100 physical and 100 magical damage and
/// 1000 mana, among dummies without defence that do nothing.
/// </summary>
public abstract class KitFixture<T> : IDisposable where T : HeroBase
{
    const float DummyHealth = 20000;

    protected KitFixture()
    {
        var templates = Arena.Peer.Network.Templates;
        Shipped.Data.Heroes.Register(templates);
        Hero = Arena.Run(() =>
        {
            // The template is looked up by the name of the class, so the two must match. Side and
            // room are set before the spawn below.
            var made = Arena.Peer.Scenes.Active.Create(templates.Find(typeof(T).Name)!).Get<T>()!;
            (made.fraction, made.gameRoomID) = (Fraction.Blue, Arena.Room);
            Arena.Peer.Network.Server!.Spawn(made.Object);
            return made;
        });
        Arena.Peer.Frame(0);
        // Without regeneration, mana and health change only through what a test does, so exact
        // sums can be expected.
        foreach (var (slot, value) in new[] { (physicalDamage, 100), (magicalDamage, 100), (maxMana, 1000), (mana, 1000), (manaRegen, 0), (healthRegen, 0) })
            Hero.normalStats[slot] = value;
        Arena.Run(Hero.OnSkill1LevelUp);
        Arena.Run(Hero.OnSkill2LevelUp);
        Arena.Run(Hero.OnSkillUltimateLevelUp);
    }

    /// <summary>
    /// Its initializer runs before the constructor's body, which already relies on it.
    /// </summary>
    protected Arena Arena { get; } = new();
    protected T Hero { get; }
    protected float X => Hero.Object.Position.X;

    public void Dispose()
    {
        Arena.Dispose();
        GC.SuppressFinalize(this);
    }

    /// <summary>
    /// Counts from DummyHealth, so it holds only for units made by Foe or Minion: 19360 left gives
    /// 640. Results keep the order of the arguments, and losses add up over a test.
    /// </summary>
    protected static int[] Lost(params LivingEntity[] units) => [.. units.Select(unit => (int)MathF.Round(DummyHealth - unit.Health))];

    /// <summary>As with real heroes, others leave it more room than its body takes.</summary>
    protected HeroBase Foe(float x, float z = 0, Fraction side = Fraction.Red)
    {
        var foe = Tagged(Arena.Hero(side, x, z, (maxHealth, DummyHealth)), Tags.Hero);
        foe.agent!.Radius = 1;
        return foe;
    }

    protected LivingEntity Minion(float x, float z = 0, string tag = Tags.Minion, Fraction side = Fraction.Red) =>
        Tagged(Arena.Unit(side, x, z, (maxHealth, DummyHealth)), tag);

    /// <summary>Aims along x, or at that place on x, and presses.</summary>
    protected void Skill1(float x = 1) => Press(Hero.SetSkill1IndicateInput, Hero.OnUseSkill1, x);
    protected void Skill2(float x = 1) => Press(Hero.SetSkill2IndicateInput, Hero.OnUseSkill2, x);
    protected void Ultimate(float x = 1) => Press(Hero.SetSkillUltimateIndicateInput, Hero.OnUseUltimate, x);
    protected void Spell(float x = 1) => Press(Hero.SetSelectedSpellIndicateInput, Hero.OnUseSelectedSpell, x);

    /// <summary>One normal attack's blow, without its swing.</summary>
    protected void Attack(LivingEntity target, double thenWait = 0.5)
    {
        // The target list is emptied before the blow and the flag reset after it, since no swing
        // runs here to do so; each call then starts from the same state.
        Arena.Run(() =>
        {
            Hero.meleeAttackTargets.Clear();
            Hero.OnAttack(target);
            Hero.isCalDamage = false;
        });
        Arena.Play(thenWait);
    }

    protected void Stun(int ticks) => Arena.Run(() => Hero.AddUniqueBuff(new StunDebuff(ConstantParameter.BuffID_StunDebuff, Hero, ticks)));

    /// <summary>
    /// Returns the type it was given, so Foe can go on to use the hero's own members. A detection
    /// distance of 0 keeps the dummy from looking for targets.
    /// </summary>
    static TUnit Tagged<TUnit>(TUnit unit, string tag) where TUnit : LivingEntity
    {
        (unit.Object.Tag, unit.detectionDistance) = (tag, 0);
        return unit;
    }

    /// <summary>
    /// Aim and use share one Run, so no time passes between them in which the aim could change.
    /// </summary>
    void Press(Action<Vector3> aim, Action use, float x) => Arena.Run(() =>
    {
        aim(new Vector3(x, 0, 0));
        use();
    });
}

static class Shipped
{
    /// <summary>
    /// Loaded once and shared by all kits. As a static field of the generic fixture it would exist,
    /// and be loaded, once for each hero type.
    /// </summary>
    public static readonly GameData Data = new(ContentFolder.Find());
}
