/*
 * Compares what a player's screen shows while he aims with what the server's hero does. A LaneDuel
 * takes keys and the pointer, and its match carries them to the server as time runs.
 * duel.Player.Hero is the player's replica, with the shapes on the ground, while Match.Blue is the
 * hero on the server. Because of the delay, a test has to let time pass between an input and a
 * look at the other end.
 */
using Tidehold.Engine.Views;
using Tidehold.Game.Ui.Match;
using static Tidehold.Game.Simulation.ConstantParameter;

namespace Tidehold.Matches.Tests;

/// <summary>What held keys and buttons show and send, at a tenth of a second's delay.</summary>
public sealed class AimTests
{
    [Fact]
    public void The_flash_of_a_cast_keeps_its_direction_while_the_hero_turns()
    {
        using var duel = new LaneDuel("Axolt");
        duel.Learn();
        var replica = duel.Player.Hero;
        var aim = Turn.Unit(duel.PointAt(new(0.25f, 0.4f)) - replica.Object.Position);
        // The aim must lie at least 60 degrees off his heading (a cosine of 0.5), or the check
        // after the cast would pass without any turn.
        Assert.InRange(Vector3.Dot(aim, replica.Object.Forward), -1, 0.5f);

        duel.Tap(Key.E);
        var lane = replica.skill2Collider!;
        // The tap itself shows the lane for a moment. Waiting until it is gone makes sure that the
        // next one seen is the flash of the cast.
        duel.Match.RunUntil(() => !lane.IsShown, within: 0.1);
        duel.Match.RunUntil(() => lane.IsShown, within: 0.5);

        Assert.InRange(Vector3.Dot(aim, replica.Object.Forward), 0.99f, 1.01f);
        for (; lane.IsShown; duel.Match.Run(0.05))
        {
            Assert.InRange(Vector3.Dot(aim, lane.Forward), 0.99f, 1.01f);
            // The flash is the lane alone; a held key adds the ring, as the end of this test
            // shows.
            Assert.Equal([GroundShape.Lane], ShapesShownBy(lane));
            Assert.True(lane.GetInChildren<GroundMark>()!.Color is var green && green.Y > green.X && green.Y > green.Z);
        }
        // The button has to be ready again before the key is held, so this waits out the cooldown.
        duel.Match.RunUntil(() => duel.Player.Peer.Run(() => BtnControllerInGame.instance!.canUseSkill2), within: 20);
        duel.Input.KeyDown(Key.E);
        duel.Match.Run(0.1);
        Assert.Equal([GroundShape.Ring, GroundShape.Lane], ShapesShownBy(lane));
    }

    [Theory]
    [InlineData("Axolt", false)]
    [InlineData("Axolt", true)]
    [InlineData("Tazia", false)]
    public void A_clicked_ultimate_aims_at_an_enemy_nearby_else_at_the_hero_and_Tazias_at_zero(string name, bool isEnemyNear)
    {
        using var duel = new LaneDuel(name);
        var (match, hero) = (duel.Match, duel.Match.Blue);
        duel.Learn();
        if (hero is Tazia) Empower(duel);
        if (isEnemyNear) duel.PutRedAt(hero.Object.Position + duel.Lane * 4);
        var expected = isEnemyNear ? match.Red.Object.Position : hero is Tazia ? Vector3.Zero : hero.Object.Position;
        // A value that none of the cases expects. Without it, Tazia's expected zero could pass
        // although nothing was sent.
        hero.skillUltimateIndicateInput = Vector3.One;

        match.HandsOf(duel.Player).Click("skillUltimate");
        match.Run(0.4);

        Assert.True(hero.hasUseSkillUltimate);
        Assert.InRange(Vector3.Distance(expected, hero.skillUltimateIndicateInput), 0, 0.05f);
    }

    [Theory]
    [InlineData("stun")]
    [InlineData("death")]
    [InlineData("chat")]
    [InlineData("shop")]
    public void Keys_let_go_during_an_interruption_leave_nothing_held(string interruption)
    {
        using var duel = new LaneDuel("Axolt");
        var (match, hero, keys) = (duel.Match, duel.Match.Blue, new[] { Key.Space, Key.E, Key.W });
        duel.Learn();
        foreach (var key in keys) duel.Input.KeyDown(key);
        match.Run(0.3);

        if (interruption == "stun") match.Do(() => hero.AddUniqueBuff(new StunDebuff(BuffID_StunDebuff, hero, 40)));
        else if (interruption == "death") match.Kill(match.Red, hero);
        else duel.Tap(interruption == "chat" ? Key.Enter : Key.P);
        // The interruption has to reach the player while the keys are still down, since the
        // releases below must fall within it.
        match.Run(0.5);
        if (interruption == "death") Assert.False(duel.Player.Hero.attackCollider!.IsShown);
        foreach (var key in keys) duel.Input.KeyUp(key);
        match.Run(0.5);
        if (interruption is "chat" or "shop") duel.Tap(Key.Escape);
        match.Run(5);

        // Taken after everything has settled. With an enemy then put 4 away, a stuck W would
        // change the position and a stuck Space would count a swing.
        var (stood, swings) = (hero.Object.Position, 0);
        hero.onDealNormalDamageCallback.Add((_, _) => swings++);
        duel.PutRedAt(stood + duel.Lane * 4);
        match.Run(1.5);
        Assert.Equal((stood, 0), (hero.Object.Position, swings));
        Assert.False(duel.Player.Hero.skill2Collider!.IsShown);
        Assert.False(duel.Player.Hero.attackCollider!.IsShown);
        Assert.False(match.HandsOf(duel.Player).IsSeen("cancelSkillBtn"));
    }

    /// <summary>Her ultimate needs her first skill.</summary>
    static void Empower(LaneDuel duel)
    {
        // Levelled on the server, so the player needs the 0.3 s to hear of it before Q can work.
        duel.Match.Do(duel.Match.Blue.OnSkill1LevelUp);
        duel.Match.Run(0.3);
        duel.Tap(Key.Q);
        duel.Match.Run(1.5);
    }

    /// <summary>
    /// Looks at direct children and keeps their order, so an expected list must name the ring
    /// before the lane. A shown child without a GroundMark would throw.
    /// </summary>
    static GroundShape[] ShapesShownBy(SceneObject volume) =>
        [.. volume.Children.Where(child => child.IsShown).Select(child => child.Get<GroundMark>()!.Shape)];
}
