/*
 * Checks what breaks off a recall, begun with B, and which casting bar the player sees meanwhile.
 * The tests press keys in a LaneDuel, change the hero on the server and run the match briefly.
 * They then compare the hero's state with CastingTicks, the count in the player's own HUD. The
 * size of that count tells the bars apart: 100 to 140 for a recall, 5 to 16 for Derade's cast.
 */
using Tidehold.Game.Ui.Match;
using static Tidehold.Game.Simulation.ConstantParameter;

namespace Tidehold.Matches.Tests;

public sealed class RecallTests : IDisposable
{
    readonly LaneDuel duel = new("Axolt");

    TestMatch Match => duel.Match;
    HeroBase Hero => Match.Blue;

    public void Dispose() => duel.Dispose();

    [Fact]
    public void A_purchase_that_rounds_the_share_of_health_down_doesnt_break_it()
    {
        var (before, after) = (Hero.GetCalculatedStats(StatsType.maxHealth), Hero.GetCalculatedStats(StatsType.maxHealth) + 300);
        // Looks for a health whose share, scaled to the new maximum and divided again, comes out a
        // little smaller in float arithmetic. First throws if none of the 500 values does.
        var health = Enumerable.Range(1000, 500).Select(static health => (float)health).First(health => health / before * after / after < health / before);
        Match.Do(() =>
        {
            Hero.Gold = 300;
            Hero.Health = health;
        });
        duel.Tap(Key.B);
        Match.Run(0.3);
        var share = Hero.GetHealthPercent();
        Match.Do(() => Hero.PurchaseItem("Ruby Crystal"));
        // The upper bound is the next float below the old share. This proves that the share did
        // fall, without which the test would show nothing about rounding.
        Assert.InRange(Hero.GetHealthPercent(), 0.5f, MathF.BitDecrement(share));

        Match.Run(0.3);
        Assert.True(Hero.isPrepareWarping);
    }

    [Fact]
    public void Who_breaks_it_off_with_a_cast_sees_the_bar_of_the_cast()
    {
        using var derade = new LaneDuel("Derade");
        derade.Learn();
        derade.Tap(Key.B);
        derade.Match.Run(1);
        Assert.InRange(CastingTicks(derade), 100, 140);

        derade.Tap(Key.R);
        derade.Match.Run(0.3);
        Assert.False(derade.Match.Blue.isPrepareWarping);
        Assert.InRange(CastingTicks(derade), 5, 16);
    }

    [Fact]
    public void Who_begins_it_while_he_casts_sees_its_bar_end_with_it()
    {
        using var derade = new LaneDuel("Derade");
        var hero = derade.Match.Blue;
        derade.Learn();
        derade.Tap(Key.R);
        derade.Match.Run(0.1);
        derade.Tap(Key.B);
        derade.Match.Run(0.2);
        // The recall has begun while the cast still runs, so both want the one bar.
        Assert.Equal((true, true), (hero.isCasting, hero.isPrepareWarping));

        derade.Match.Do(() => hero.Health -= 100);
        derade.Match.Run(0.3);
        // After the hurt the bar must be empty, and not go on counting for a recall that is over.
        Assert.Equal((false, 0), (hero.isPrepareWarping, CastingTicks(derade)));
    }

    [Fact]
    public void Who_calls_the_mini_boss_meanwhile_goes_on_seeing_its_bar()
    {
        Match.Do(() => Hero.AddUniqueBuff(new MiniBossBuff(Hero)));
        duel.Tap(Key.B);
        Match.Run(0.5);
        duel.Player.Do(() => duel.Player.Controller!.CmdMiniBossRequest());
        Match.Run(0.5);
        Assert.Equal((true, true), (Hero.isSummonMiniBoss, Hero.isPrepareWarping));
        // The summons runs beside the recall, and the bar must still show the ticks of the recall.
        Assert.InRange(CastingTicks(duel), 100, 140);

        Match.Do(() => Hero.Health -= 100);
        Match.Run(0.3);
        Assert.Equal((false, 0), (Hero.isPrepareWarping, CastingTicks(duel)));
    }

    [Theory]
    [InlineData("stunned")]
    [InlineData("saved by his wing")]
    public void Who_cannot_act_neither_begins_one_nor_uses_his_item(string state)
    {
        Match.Do(() =>
        {
            Hero.Gold = 9000;
            Hero.PurchaseItem("Heart of Undying");
            Hero.PurchaseItem("Wing of Reservation");
            // 30 ticks are a second and a half, so the stun still holds after the 1.2 seconds
            // below and is over after the 3 that follow.
            if (state == "stunned") Hero.AddUniqueBuff(new StunDebuff(BuffID_StunDebuff, Hero, 30));
        });
        // The Wing turns this death into a wait for his return, during which B must do nothing.
        if (state != "stunned") Match.Kill(Match.Red, Hero);
        duel.Tap(Key.B);
        Match.Run(1.2);
        Assert.Equal((false, false), (Hero.isPrepareWarping, duel.Player.Hero.isPrepareWarping));
        // B also sets off the Heart's frost, as the end of the test shows, so a refused recall
        // must not use up the item.
        Assert.False(Hero.Holds(BuffID_HeartofUndying_Frost));

        // A second killing blow during that wait must not kill him either.
        if (state != "stunned") Match.Kill(Match.Red, Hero);
        Match.Run(3);
        Assert.Equal((false, false), (Hero.IsDead, Hero.isRespawning));
        duel.Tap(Key.B);
        Match.Run(0.3);
        Assert.Equal((true, true), (Hero.isPrepareWarping, Hero.Holds(BuffID_HeartofUndying_Frost)));
    }

    /// <summary>
    /// Run inside the player's peer so that instance gives his own HUD. Zero means that no bar is
    /// counting.
    /// </summary>
    static int CastingTicks(LaneDuel duel) => duel.Player.Peer.Run(() => BtnControllerInGame.instance!.castingTick);
}
