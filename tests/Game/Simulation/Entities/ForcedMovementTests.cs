/*
 * Checks movement forced on a unit: dashes, knockbacks and knock-ups. These play out over time, so
 * a test starts one inside arena.Run and then advances the arena with Play, in seconds, while
 * effects are given in steps. The constructor puts one unit at the origin for each case, and Wall
 * adds a round obstacle on the path along x.
 */
using Tidehold.Engine.Ground;
using static Tidehold.Game.Simulation.ConstantParameter;

namespace Tidehold.Game.Tests.Simulation.Entities;

public sealed class ForcedMovementTests : IDisposable
{
    readonly Arena arena = new();
    readonly LivingEntity unit;

    public ForcedMovementTests() => unit = arena.Unit(Fraction.Blue);

    /// <summary>
    /// The wall stands at 5. A dash to 8 passes through it, while one to 5 would end inside it and
    /// must stop short, between 4 and 4.9.
    /// </summary>
    [Theory]
    [InlineData(8, 8)]
    [InlineData(5, 4)]
    public void A_dash_crosses_walls_unless_it_would_end_in_one(float to, float arrives)
    {
        Wall(5);
        var landed = 0;
        arena.Run(() => unit.StartStepWarp(Vector3.Zero, new Vector3(to, 0, 0), 0.5f, () => landed++));
        Assert.True(unit.isWarping);
        // Asked for while the first dash is under way, this one must be ignored: no second message
        // goes out and the unit does not turn back.
        arena.Run(() => unit.StartStepWarp(Vector3.Zero, new Vector3(-9, 0, 0), 0.5f));
        Assert.Single(arena.Sent.Of("RpcStartStepWarp"));
        arena.Play(0.7);

        Assert.Equal((false, 1), (unit.isWarping, landed));
        Assert.InRange(unit.Object.Position.X, arrives, arrives + 0.9f);
    }

    [Fact]
    public void A_knockback_hops_ends_at_walls_and_stuns()
    {
        Wall(3);
        var heights = new List<float>();
        arena.Run(() => unit.AddUniqueBuff(new KnockbackDebuff(unit, new Vector3(6, 0, 0), 20, 10)));
        // Samples the height until the flight is over. The wall at 3 cuts the path to 6 short, but
        // the hop must still rise to nearly 1 and finish at exactly 0.
        while (unit.isKnockback)
        {
            arena.Play(0.05);
            heights.Add(unit.model!.LocalPosition.Y);
        }

        Assert.True(unit.isStunning);
        Assert.InRange(unit.Object.Position.X, 2, 3);
        Assert.InRange(heights.Max(), 0.9f, 1);
        Assert.Equal(0, heights[^1]);
    }

    [Fact]
    public void A_clients_copy_flies_but_is_not_stunned()
    {
        using var client = new Arena(isClient: true);
        var copy = client.Unit(Fraction.Blue);
        // Runs the movement directly on a client, where it must move the copy without adding the
        // stun that follows on the server.
        client.Run(() => copy.Run(copy.StepKnockback(Vector3.Zero, new Vector3(2, 0, 0), 0.5f, 10)));
        client.Play(1);

        Assert.InRange(copy.Object.Position.X, 1.5f, 2);
        Assert.Empty(copy.appliedBuff);
    }

    [Fact]
    public void A_knock_up_lifts_for_its_steps()
    {
        arena.Run(() => unit.AddUniqueBuff(new KnockUpDebuff(unit, 10, 20)));
        var highest = 0f;
        // Nine frames make 0.45 seconds, just inside the 10 steps of the lift; the 0.1 played
        // afterwards goes past its end.
        for (var frame = 0; frame < 9; frame++)
        {
            arena.Play(0.05);
            Assert.True(unit.isKnockUp);
            highest = MathF.Max(highest, unit.knockUpHeight);
        }
        arena.Play(0.1);

        Assert.Equal((false, 0, 3), (unit.isKnockUp, unit.knockUpHeight, highest));
        Assert.Equal([10, 20], arena.Sent.Last("RpcStartStepKnockUp")!.Arguments);
    }

    [Fact]
    public void Immunity_brings_the_unit_down_at_once()
    {
        arena.Run(() => unit.StartStepKnockUp(20, 0));
        // Stops in mid-air, well before the 20 steps are over, so that the landing can come from
        // the immunity alone.
        arena.Play(0.3);
        arena.Run(() => unit.AddUniqueBuff(new PurifyBuff(BuffID_ImmuneAbnormalStatus, unit, 40)));
        arena.Play(0.05);

        Assert.Equal((false, 0), (unit.isKnockUp, unit.knockUpHeight));
    }

    void Wall(float x) => arena.Create("wall", made =>
    {
        made.Position = new Vector3(x, 0, 0);
        made.Layer = Layers.UnWalkable;
        made.Add(new Collider(Shape.Disc(0.4f)));
    });

    public void Dispose() => arena.Dispose();
}
