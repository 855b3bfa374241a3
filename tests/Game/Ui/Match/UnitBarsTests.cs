/*
 * Checks the bars above units: who sees them, how health, lost health and shields share the
 * length, and which status icon is shown. Bars attaches a UILivingEntity to a unit and plays a
 * first frame; afterwards a test changes the unit through arena.Run and calls Next or arena.Play
 * so the bars take the change over. Lengths are fractions of the whole bar, from 0 to 1.
 */
using Tidehold.Engine.Views;
using Tidehold.Game.Tests.Simulation;
using Tidehold.Game.Ui.Match;

namespace Tidehold.Game.Tests.Ui.Match;

public sealed class UnitBarsTests : IDisposable
{
    /// <summary>
    /// The bars are part of the view, so this arena runs as a client.
    /// </summary>
    readonly Arena arena = new(isClient: true);

    [Fact]
    public void An_enemy_minion_shows_its_bar_once_it_is_hurt_and_seen()
    {
        var bars = Bars(arena.Unit(Fraction.Red));
        // Bars has already marked the unit as seen, so it is full health that hides the bar here.
        Assert.False(bars.IsSeen);
        arena.Run(() => bars.livingEntity.Health = 700);
        Assert.True(Next(bars).IsSeen);
        Assert.Equal((ViewSide.Enemy, 0.7f), (bars.Side, bars.health.Length));
        bars.livingEntity.isSeen = false;
        Assert.False(Next(bars).IsSeen);

        // A minion of one's own side shows its bar even when unhurt.
        Assert.True(Bars(arena.Unit(Fraction.Blue)).IsSeen);
    }

    [Fact]
    public void A_hidden_enemy_hero_takes_its_bars_along()
    {
        var bars = Bars(arena.Hero(Fraction.Red));
        Assert.True(bars.IsSeen);
        arena.Run(() => bars.livingEntity.AddUniqueBuff(new InvisibilityBuff(ConstantParameter.BuffID_Invisibility, bars.livingEntity, 100)));
        // Several frames are checked, so a bar that flickers back after the first would be caught.
        for (var i = 0; i < 3; i++) Assert.False(Next(bars).IsSeen);
    }

    [Fact]
    public void Lost_health_stays_for_half_a_second_and_then_runs_down()
    {
        var bars = Bars(arena.Hero(Fraction.Blue));
        arena.Run(() => bars.livingEntity.Health = 600);
        arena.Play(0.45);
        // Health drops at once, while the bar behind it stays full because half a second has not
        // passed yet.
        Assert.Equal((0.6f, 1), (bars.health.Length, bars.damageBar.Length));
        arena.Play(0.45);
        // At 0.9 seconds it has been running for 0.4 and has lost about 0.2 of its length.
        Assert.InRange(bars.damageBar.Length, 0.75f, 0.85f);
        arena.Play(1);
        Assert.Equal(bars.health, bars.damageBar);
    }

    [Fact]
    public void Marks_stand_at_each_thousand_and_count_shields_that_find_no_room()
    {
        var hero = arena.Hero(Fraction.Blue, 0, 0, (StatsType.maxHealth, 3000));
        var bars = Bars(hero);
        // 3000 health makes three sections, each a third of the bar, so together they fill it
        // exactly.
        Assert.Equal((3, 1f), (bars.healthIndex, bars.healthIndex * bars.healthBarcodeSize));

        arena.Run(() => hero.Health = 1500);
        arena.Run(() => hero.DamageShield = 600);
        Next(bars);
        // 1500 + 600 fits into 3000. Health takes the first half and the shield follows it with
        // 600 / 3000 = 0.2.
        Assert.Equal((new BarPart(0, 0.5f), new BarPart(0.5f, 0.2f)), (bars.health, bars.damageShield));

        arena.Run(() => hero.Health = 3000);
        Next(bars);
        Assert.Equal((new BarPart(0, 1), 0.2f), (bars.health, bars.damageShield.Length));
        // Full health leaves no room for the shield, so the marks are spaced for 3000 + 600 =
        // 3600, and one section is still worth a thousand.
        Assert.InRange(bars.healthBarcodeSize * 3600, 999, 1001);
    }

    [Fact]
    public void One_place_shows_the_level_or_what_is_worse()
    {
        var bars = Bars(arena.Hero(Fraction.Blue));
        Assert.True(bars.ShowsLevel);
        bars.SetStunStatus(true);
        (bars.stunDuration, bars.stunDurationTick) = (2, 2);
        // One of the two seconds of the stun is over, so about half of its bar is left.
        arena.Play(1);
        Assert.InRange(bars.stunBar, 0.45f, 0.55f);
        bars.SetLethalityStatus(true);
        // Stun goes before lethality, and lethality before the level; the place moves on to the
        // next one as soon as a status is taken away.
        Assert.Equal((true, false, false), Shown());
        arena.Play(1.1);
        // 2.1 seconds have gone, and the bar stops at 0 instead of running below it.
        Assert.Equal(0, bars.stunBar);
        bars.SetStunStatus(false);
        Assert.Equal((false, true, false), Shown());
        bars.SetLethalityStatus(false);
        Assert.Equal((false, false, true), Shown());
        bars.SetPiercingStatus(true, 3);
        Assert.Equal("+3", bars.piercingStatusIcon.levelText);

        (bool, bool, bool) Shown() => (bars.stunStatusIcon.IsShown, bars.lethalityStatusIcon.IsShown, bars.ShowsLevel);
    }

    [Fact]
    public void The_dead_have_no_bars_until_they_return()
    {
        var bars = Bars(arena.Unit(Fraction.Blue));
        arena.Run(() => bars.livingEntity.Health = 0);
        // The bars are scaled to nothing instead of being removed, so the same ones can return
        // with the unit.
        Assert.Equal(Vector3.Zero, Next(bars).Object.LocalScale);
        arena.Run(() => bars.livingEntity.Health = 500);
        Assert.Equal(Vector3.One, Next(bars).Object.LocalScale);
    }

    public void Dispose() => arena.Dispose();

    UILivingEntity Bars(LivingEntity unit)
    {
        // Units start out unseen, so a test that wants hidden bars has to clear this again.
        unit.isSeen = true;
        var made = arena.Run(() => unit.Object.AddChild("Bars", UILivingEntity.Template.Build));
        return Next(made.Get<UILivingEntity>()!);
    }

    UILivingEntity Next(UILivingEntity bars)
    {
        // A frame this short updates the bars without moving their timed parts noticeably.
        arena.Peer.Frame(0.001);
        return bars;
    }
}
