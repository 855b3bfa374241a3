/*
 * Checks who is seen by whom, read from the copies of units that each player's client holds. A
 * test spawns or changes units on the server, lets frames pass so that the change reaches the
 * clients, and then asks IsSeen, which answers for Blue's client alone.
 */
using Tidehold.Game.Net;
using Tidehold.Game.Tests.Net.Replication;

namespace Tidehold.Game.Tests.Simulation;

public sealed class VisionTests : IDisposable
{
    readonly Stage stage = new();

    [Fact]
    public void Each_side_sees_twenty_units_around_its_own()
    {
        var blue = stage.Spawn<LivingEntity>("MinionMelee", Fraction.Blue);
        var near = stage.Spawn<LivingEntity>("MinionMelee", Fraction.Red, new Vector3(19.9f, 0, 0));
        // The limit is strict for units: 19.9 away is seen, exactly 20 is not.
        var far = stage.Spawn<LivingEntity>("MinionMelee", Fraction.Red, new Vector3(20, 0, 0));
        var monster = stage.Spawn<JungleEntity>("Bear", Fraction.Neutral, new Vector3(0, 0, 30));
        var tower = stage.Spawn<Tower>("TowerTier1", Fraction.Red, new Vector3(90, 0, 0));

        Assert.True(IsSeen(near));
        Assert.False(IsSeen(far));
        Assert.False(IsSeen(monster));
        Assert.True(IsSeen(tower));
        Assert.True(IsSeen(blue));
        // The query for a point does accept 20, unlike the one for units.
        Assert.True(stage.Blue.Run(() => VisionThread.instance!.Games("")!.IsAreaVisibleFromFraction(new Vector2(20, 0), Fraction.Blue)));

        // From here near is about 24.9 away (19.9 and 15 at right angles) and the monster 15, so
        // the two swap.
        stage.Server.Run(() => blue.Object.Position = new Vector3(0, 0, 15));
        stage.Frames(10);
        Assert.False(IsSeen(near));
        Assert.True(IsSeen(monster));
    }

    [Fact]
    public void The_dead_see_nothing_and_can_still_be_seen()
    {
        var blue = stage.Spawn<LivingEntity>("MinionMelee", Fraction.Blue);
        var red = stage.Spawn<LivingEntity>("MinionMelee", Fraction.Red, new Vector3(5, 0, 0));
        stage.Server.Run(() => blue.Health = 0);
        stage.Frames(5);
        Assert.False(IsSeen(red));
        Assert.True(Stage.Copy(stage.Red, blue).isSeen);
    }

    [Fact]
    public void A_spectator_sees_everybody()
    {
        var red = stage.Spawn<LivingEntity>("MinionMelee", Fraction.Red);
        Assert.False(IsSeen(red));
        // Only Blue's client changes its view; no blue unit exists that could see red.
        stage.Blue.Run(() => TideholdNetworkManager.instance.viewFraction = Fraction.Spectator);
        stage.Frames(1);
        Assert.True(IsSeen(red));
    }

    public void Dispose() => stage.Dispose();

    bool IsSeen(LivingEntity unit) => Stage.Copy(stage.Blue, unit).isSeen;
}
