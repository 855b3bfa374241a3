/*
 * Checks the model, side and pose on each player's copy of one red minion: red sees his own, blue
 * an enemy, and the pose follows what the server sets.
 */
using Tidehold.Engine.Views;

namespace Tidehold.Game.Tests.Net.Replication;

public sealed class UnitLookTests : IDisposable
{
    readonly Stage stage = new();

    [Fact]
    public void Every_player_sees_his_own_side_in_blue_and_what_a_unit_does()
    {
        var minion = stage.Spawn<LivingEntity>("MinionMelee", Fraction.Red);
        stage.Server.Run(() => minion.anim!.Set("isMoving", true));
        stage.Frames(4);
        Assert.Equal(("minion-melee", ViewSide.Own, "run"), Look(stage.Red));
        Assert.Equal(("minion-melee", ViewSide.Enemy, "run"), Look(stage.Blue));

        // Only the health is changed; the death pose on the copy has to follow from it.
        stage.Server.Run(() => minion.Health = 0);
        stage.Frames(5);
        Assert.Equal(("minion-melee", ViewSide.Own, "death"), Look(stage.Red));

        (string, ViewSide, string) Look(Peer player)
        {
            var view = Stage.Copy(player, minion).Object.GetInChildren<ModelView>()!;
            return (view.Model, view.Side, Stage.Copy(player, minion).anim!.Pose);
        }
    }

    public void Dispose() => stage.Dispose();
}
