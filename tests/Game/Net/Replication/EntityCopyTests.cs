/*
 * Checks that what happens to a unit on the server shows on the players' copies: its values,
 * movement and visibility, its death, its buffs, dashes and pulls. Each test spawns a unit on a
 * Stage of its own, changes it in the server's context or through Stage.Tell, and reads what
 * Stage.Copy finds. Changes made with Server.Run need Frames before they can be read on a copy,
 * while Tell brings its own.
 */
using Tidehold.Engine.Net;
using static Tidehold.Game.Simulation.ConstantParameter;

namespace Tidehold.Game.Tests.Net.Replication;

public sealed class EntityCopyTests : IDisposable
{
    readonly Stage stage = new();

    public void Dispose() => stage.Dispose();

    [Fact]
    public void Who_comes_late_sees_the_same_as_the_others()
    {
        var minion = stage.Spawn<LivingEntity>("MinionMelee", Fraction.Red, new Vector3(3, 0, 4));
        stage.Server.Run(() =>
        {
            minion.CalculateLevelUpStat(4);
            minion.additionStats[StatsType.physicalDefense] = 20;
            minion.Health -= 100;
            minion.DamageShield = 50;
            minion.anim!.Set("isMoving", true);
            minion.Object.Position += new Vector3(2, 0, 0);
        });
        stage.Frames(TicksASecond + 6);

        // The join happens while this array is built, after the changes were made. The third
        // player can therefore know them only from what the server sends to a newcomer, while the
        // first two had the frames above to follow them.
        foreach (var player in (Peer[])[stage.Blue, stage.Red, stage.Join(Fraction.Blue)])
        {
            var copy = Stage.Copy(player, minion);
            Assert.Equal(Fraction.Red, copy.fraction);
            Assert.Equal((minion.Health, 50), (copy.Health, copy.DamageShield));
            Assert.Equal(minion.GetHealthPercent(), copy.GetHealthPercent());
            Assert.Equal(Strength(minion), Strength(copy));
            Assert.True(copy.anim!.Is("isMoving"));
            Assert.InRange(Vector3.Distance(minion.Object.Position, copy.Object.Position), 0, 0.02f);
        }
    }

    /// <summary>
    /// Both sides are asked for calculated stats, so the copy is judged by the figures it arrives
    /// at and not by single fields.
    /// </summary>
    static (float Attack, float Armour, float Ward) Strength(LivingEntity unit) =>
        (unit.GetCalculatedStats(StatsType.physicalDamage), unit.GetCalculatedStats(StatsType.physicalDefense), unit.GetCalculatedStats(StatsType.magicalDefense));

    [Fact]
    public void Only_its_own_side_sees_a_unit_from_the_start()
    {
        var minion = stage.Spawn<LivingEntity>("MinionMelee", Fraction.Red);
        Assert.True(Stage.Copy(stage.Red, minion).isSeen);
        Assert.False(Stage.Copy(stage.Blue, minion).isSeen);
    }

    [Fact]
    public void A_dead_unit_ends_once_on_a_client()
    {
        var minion = stage.Spawn<LivingEntity>("MinionMelee", Fraction.Red);
        var ends = 0;
        // The callback sits on blue's copy, so it counts the ends on the client and not those on
        // the server.
        Stage.Copy(stage.Blue, minion).destroyCallback.Add(() => ends++);

        stage.Tell(minion, unit => unit.RpcUpdateHeatlh(0, 500));
        stage.Tell(minion, unit => unit.RpcUpdateHeatlh(0, 500));

        Assert.Equal(1, ends);
    }

    [Fact]
    public void A_record_stands_for_a_buff()
    {
        var minion = stage.Spawn<LivingEntity>("MinionMelee", Fraction.Red);
        var copy = Stage.Copy(stage.Blue, minion);

        stage.Server.Run(() => minion.AddUniqueBuff(new DurationBuff(BuffID_StunDebuff, minion, 100, false)));
        // A second buff with the same ID must not leave a second record, or one removal would not
        // empty the list.
        stage.Server.Run(() => minion.AddUniqueBuff(new DurationBuff(BuffID_StunDebuff, minion, 100, false)));
        stage.Frames(2);
        Assert.Single(copy.appliedBuff);

        stage.Server.Run(() => minion.RemoveBuff(BuffID_StunDebuff));
        stage.Frames(2);
        Assert.Empty(copy.appliedBuff);
    }

    [Fact]
    public void A_dash_is_seen_as_a_dash()
    {
        var hero = stage.Spawn<LivingEntity>("MinionMelee", Fraction.Red);
        var copy = Stage.Copy(stage.Blue, hero);

        stage.Server.Run(() => hero.StartStepWarp(Vector3.Zero, new Vector3(6, 0, 0), 0.3f));
        var seen = new List<float>();
        // Twelve frames of 0.05 make 0.6 seconds, twice the 0.3 the dash is given, so the last
        // position is one at rest.
        for (var i = 0; i < 12; i++)
        {
            stage.Frames(1);
            seen.Add(copy.Object.Position.X);
        }

        // Equal to its own sorted order means that the copy never slipped back on the way.
        Assert.Equal(seen.Order(), seen);
        // The fourth frame is 0.2 seconds in. A place between 1 and 5 shows that the copy glides,
        // where a jump would put it at 0 or 6.
        Assert.InRange(seen[3], 1, 5);
        Assert.Equal(6, seen[^1], 0.02f);
        // The copy's NetTransform must be on after the dash, or it would not follow later moves.
        Assert.True(copy.Object.Get<NetTransform>()!.Enabled);
    }

    [Fact]
    public void A_pull_ends_by_its_name()
    {
        var minion = stage.Spawn<LivingEntity>("MinionMelee", Fraction.Red);
        var copy = Stage.Copy(stage.Blue, minion).netController!;

        // One string names the pull in all four steps: it starts the routine on the copy, finds
        // it, stops it and shows that it is gone.
        stage.Tell(minion, unit => unit.RpcSendZeziUltimateGravityForce(1000, 3, Vector3.One, "9405_7"));
        Assert.True(copy.IsRoutineExist("9405_7"));
        stage.Tell(minion, unit => unit.RpcStopZeziUltimateGravityForce("9405_7"));
        Assert.False(copy.IsRoutineExist("9405_7"));
    }
}
