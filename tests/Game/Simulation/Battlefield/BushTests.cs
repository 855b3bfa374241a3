/*
 * Tests who is seen when units stand in a bush, alone, beside enemies or monsters, or in two
 * connected bushes. A new arena and a bush around x = 0 are made for each test; units wait
 * outside, and Walk sets them at a new x and plays one frame so that the bush can react. Results
 * are read from the server's two visibility flags, from the bush's list of units and from the
 * calls sent to players. Tests about traffic clear the sent calls first, so that only later ones
 * count.
 */
using Tidehold.Engine.Ground;
using static Tidehold.Game.Simulation.ConstantParameter;

namespace Tidehold.Game.Tests.Simulation;

public sealed class BushTests : IDisposable
{
    readonly Arena arena = new();
    /// <summary>
    /// Covers x from -2 to 2, so units at 0 or 1 are inside and units at 6 or 10 are outside.
    /// </summary>
    readonly Bush bush;

    public BushTests() => bush = Bush(0);

    [Fact]
    public void It_hides_a_hero_from_the_other_side_until_an_enemy_comes_in()
    {
        var hero = arena.Hero(Fraction.Blue, 10);
        var enemy = arena.Hero(Fraction.Red, -10);
        Walk(hero, 0);
        // Read as seen by blue, seen by red: his own side still sees the hero.
        Assert.Equal((true, false), Seen(hero));
        Assert.True(IsCalledHidden);
        Walk(enemy, 1);
        Assert.Equal((true, true), Seen(hero));
        Assert.Equal((true, true), Seen(enemy));
        Assert.False(IsCalledHidden);
        Walk(enemy, -10);
        Assert.Equal((true, false), Seen(hero));
        Assert.Equal((true, true), Seen(enemy));
        Walk(hero, 10);
        Assert.Equal((true, true), Seen(hero));
        Assert.False(hero.Holds(BuffID_Bush));
    }

    [Fact]
    public void A_dead_enemy_in_it_reveals_nobody()
    {
        var (hero, enemy) = (arena.Hero(Fraction.Blue, 10), arena.Hero(Fraction.Red, -10));
        Walk(hero, 0);
        Walk(enemy, 1);

        // The body stays at x = 1 inside the bush, so the bush must stop counting it although it
        // never walks out.
        arena.Run(() => enemy.Health = 0);
        arena.Play(0.2);

        Assert.Equal((true, false), Seen(hero));
    }

    [Fact]
    public void Shared_with_a_monster_it_hides_nobody()
    {
        var hero = arena.Hero(Fraction.Blue, 10);
        var monster = arena.Add<JungleEntity>(Fraction.Neutral, -10);
        Walk(hero, 0);
        Walk(monster, 1);
        Assert.Equal((true, true), Seen(hero));
        Assert.Equal((true, true), Seen(monster));
        Assert.False(IsCalledHidden);
    }

    [Fact]
    public void A_blow_from_a_bush_shows_the_hero_for_a_second()
    {
        var hero = arena.Hero(Fraction.Blue, 10);
        // At 6 the enemy is outside the bush, so only the blow can show the hero.
        var enemy = arena.Hero(Fraction.Red, 6);
        Walk(hero, 0);
        Strike();
        Assert.Equal((true, true), Seen(hero));
        arena.Play(0.8);
        // The second blow starts the second anew. The check 0.9 s later is 1.7 s after the first
        // blow and still finds him seen; 1.1 s after the second blow he is hidden.
        Strike();
        arena.Play(0.9);
        Assert.Equal((true, true), Seen(hero));
        arena.Play(0.2);
        Assert.Equal((true, false), Seen(hero));

        void Strike() => arena.Run(() => hero.PhysicalDamageCalculation(100, 0, hero, enemy, DamageType.Normal_Physical_Damage));
    }

    /// <summary>Otherwise nobody could strike him although all see him.</summary>
    [Fact]
    public void Who_loses_his_invisibility_beside_an_enemy_can_be_struck()
    {
        var hero = arena.Hero(Fraction.Blue, 10);
        arena.Run(() =>
        {
            hero.SetInvisibilityFromOpponent(true, Fraction.Red);
            // 40 ticks are 2 s at 20 a second. The two walks take 0.1 s, so the buff still holds
            // at the first check and has run out after 2 s more.
            hero.AddUniqueBuff(new InvisibilityBuff(BuffID_Invisibility, hero, 40));
        });
        Walk(hero, 0);
        Walk(arena.Hero(Fraction.Red, -10), 1);
        // The enemy in the bush would reveal him, but the invisibility still hides him.
        Assert.Equal((true, false), Seen(hero));
        arena.Play(2);
        Assert.Equal((true, true), Seen(hero));
    }

    [Fact]
    public void Enemies_in_its_two_halves_see_each_other()
    {
        // The second bush covers x from 1.5 to 5.5 and so overlaps the first between 1.5 and 2.
        ConnectTo(Bush(3.5f));
        var (hero, enemy) = (arena.Hero(Fraction.Blue, -10), arena.Hero(Fraction.Red, 10));
        Walk(hero, 0);
        Walk(enemy, 4);
        Assert.Equal((true, true), Seen(hero));
        Assert.Equal((true, true), Seen(enemy));

        arena.Sent.Clear();
        // Seven steps of 0.5 lead through the overlap; on none of them may the hero be reported
        // hidden, as the enemy at 4 is in the connected half.
        for (var x = 0.5f; x <= 3.5f; x += 0.5f) Walk(hero, x);
        Assert.DoesNotContain(arena.Sent.All, call => call.Method == "RpcSetHiddenFromVisionInBush" && call.Arguments is [true]);
        Walk(enemy, 10);
        Assert.Equal((true, false), Seen(hero));
        Assert.Equal((true, true), Seen(enemy));
    }

    [Fact]
    public void Who_falls_where_its_halves_meet_reveals_nobody()
    {
        ConnectTo(Bush(3.5f));
        var hero = arena.Hero(Fraction.Blue, -10);
        var monster = arena.Add<JungleEntity>(Fraction.Neutral, 10);
        Walk(hero, 0);
        // 1.75 lies in the overlap, so the monster is in both bushes and its death has to be
        // noticed by both.
        Walk(monster, 1.75f);
        Assert.Equal((true, true), Seen(hero));

        arena.Run(() => monster.Health = 0);
        arena.Play(0.2);
        Assert.Equal((true, false), Seen(hero));
    }

    [Fact]
    public void Who_walks_from_one_half_into_the_other_stays_hidden()
    {
        var other = Bush(3.5f);
        ConnectTo(other);
        var hero = arena.Hero(Fraction.Blue, -10);
        Walk(hero, 0);
        arena.Sent.Clear();
        for (var x = 0.5f; x <= 3.5f; x += 0.5f)
        {
            Walk(hero, x);
            // Checked after each step, since a single frame in view at the crossing would give him
            // away.
            Assert.Equal((true, false), Seen(hero));
        }
        // At 3.5 the hero's disc of radius 0.5 begins at 3, beyond the first bush's edge at 2.
        Assert.Empty(bush.livingEntitiesInBush);
        Assert.Equal([hero], other.livingEntitiesInBush);
        Assert.DoesNotContain(arena.Sent.All, call => call.Method == "RpcSetBushShader");
        Walk(hero, 10);
        Assert.Equal((true, true), Seen(hero));
    }

    [Fact]
    public void Standing_still_in_it_sends_nothing()
    {
        Walk(arena.Hero(Fraction.Blue, 10), 0);
        // Cleared after he has entered, because entering may send calls; the next 20 frames must
        // not.
        arena.Sent.Clear();
        arena.Play(1);
        Assert.DoesNotContain(arena.Sent.All, call => call.Method.Contains("Bush") || call.Method.Contains("Buff"));
    }

    public void Dispose() => arena.Dispose();

    /// <summary>What the sign over the last hero to be told says.</summary>
    bool IsCalledHidden => (bool)arena.Sent.Last("RpcSendHiddenStatus")!.Arguments[0]!;

    static (bool ByBlue, bool ByRed) Seen(LivingEntity unit) => (unit.isSeenBlueServer, unit.isSeenRedServer);

    Bush Bush(float x) => arena.Create("bush", made =>
    {
        made.Position = new Vector3(x, 0, 0);
        made.Add(new Collider(Shape.Box(4, 4), ColliderKind.Trigger));
        made.Add<Bush>();
    }).Get<Bush>()!;

    /// <summary>
    /// The link is set on both bushes, so that each finds the other.
    /// </summary>
    void ConnectTo(Bush other) => (bush.connectedBush, other.connectedBush) = (other, bush);

    /// <summary>
    /// Sets the unit down without passing the points between, then plays one frame. Walking through
    /// a place therefore takes a loop of small steps.
    /// </summary>
    void Walk(LivingEntity unit, float x)
    {
        arena.Run(() => unit.Object.Position = new Vector3(x, 0, 0));
        arena.Play(0.05);
    }
}
