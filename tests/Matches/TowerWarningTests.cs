/*
 * Plays matches in virtual time and checks what each client shows of a tower: the ring that warns
 * an enemy, and the target it has turned on. Both tests wait until the blue hero is no longer
 * frosting, warp heroes on the server along the line from the tower to the blue nexus, and let
 * frames run so that the change reaches the clients before their copies are read.
 */
using Tidehold.Engine.Effects;

namespace Tidehold.Matches.Tests;

public sealed class TowerWarningTests
{
    [Fact]
    public void Only_an_enemy_who_comes_near_sees_how_far_a_tower_reaches()
    {
        using var match = TestMatch.Start();
        match.RunUntil(() => !match.Blue.isFrosting, within: 10);
        var tower = match.Match.Scene.Find<Battlefield>()!.Red.TowerManagers[1].towers[^1];
        var downTheLane = Turn.Unit(match.Match.blueNexus!.Object.Position - tower.Object.Position);
        var (enemy, friend) = (match.Players[0], match.Players[1]);
        // Searches this player's own copy of the tower, where null means that he is shown no
        // active ring.
        EffectView? Ring(TestPlayer player) => player.Copy(tower)!.Object.Children
            .Where(child => child is { Name: "Mark_Warning", IsActive: true }).Select(child => child.GetInChildren<EffectView>()).FirstOrDefault();

        Stand(distance: 8);
        var full = Ring(enemy)!.Opacity;
        Assert.Null(Ring(friend));

        // At 12 the ring must be fainter than at 8 but not gone: between 10 and 90 percent of the
        // full opacity.
        Stand(distance: 12);
        Assert.InRange(Ring(enemy)!.Opacity, full * 0.1f, full * 0.9f);

        Stand(distance: 30);
        Assert.Null(Ring(enemy));

        void Stand(float distance)
        {
            match.Do(() => match.Blue.Warp(tower.Object.Position + downTheLane * distance));
            match.Run(0.2);
        }
    }

    [Fact]
    public void Players_see_a_tower_turn_on_the_hero_who_hurts_its_own()
    {
        using var match = TestMatch.Start(players: 6);
        match.RunUntil(() => !match.Blue.isFrosting, within: 10);
        var tower = match.Match.Scene.Find<Battlefield>()!.Red.TowerManagers[1].towers[^1];
        var downTheLane = Turn.Unit(match.Match.blueNexus!.Object.Position - tower.Object.Position);
        var (first, attacker, victim) = (match.Blue, match.Match.blueHeroes[1], match.Red);
        match.Do(() =>
        {
            first.Warp(tower.Object.Position + downTheLane * 4);
            victim.Warp(tower.Object.Position + downTheLane * 5);
            attacker.Warp(tower.Object.Position + downTheLane * 6);
        });
        match.Run(0.3);
        Assert.Same(first, tower.attackTarget);

        // The first hero stays nearer, at 4 against the attacker's 6, so only the blow can explain
        // the new target.
        match.Do(() => attacker.DealPhysical(victim, percent: 100, flat: 0, DamageType.Normal_Physical_Damage));
        match.Run(0.3);

        Assert.Same(attacker, tower.attackTarget);
        Assert.All(match.Players, player => Assert.Same(player.Copy(attacker), player.Copy(tower)!.attackTarget));
    }
}
