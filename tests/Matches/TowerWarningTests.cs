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
        EffectView? Ring(TestPlayer player) => player.Copy(tower)!.Object.Children
            .Where(child => child is { Name: "Mark_Warning", IsActive: true }).Select(child => child.GetInChildren<EffectView>()).FirstOrDefault();

        Stand(distance: 8);
        var full = Ring(enemy)!.Opacity;
        Assert.Null(Ring(friend));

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
}
