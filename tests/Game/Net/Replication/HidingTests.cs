/*
 * Puts a red unit into the states that hide it and reads isSeen on the blue player's copy. The
 * tests set a state with buffs on the server or with direct calls to the players, and use Uncover
 * to take the fog away as a reason, so that a unit still hidden must be hidden by something else.
 * The last two let a blue player join afterwards, to see that he learns of a state that began
 * before he came.
 */
using static Tidehold.Game.Simulation.ConstantParameter;

namespace Tidehold.Game.Tests.Net.Replication;

/// <summary>Three reasons hide a unit from the other side: invisibility, a bush and the fog. One that ends uncovers nothing that another hides.</summary>
public sealed class HidingTests : IDisposable
{
    readonly Stage stage = new();
    readonly LivingEntity unit;
    readonly LivingEntity seen;

    public HidingTests()
    {
        unit = stage.Spawn<LivingEntity>("MinionMelee", Fraction.Red);
        seen = Stage.Copy(stage.Blue, unit);
        // A bare child stands in for the bars, with one as the scale to return to. The tests read
        // its scale to see that the bars vanish and come back with the unit.
        seen.gameUI = seen.Object.AddChild("bars");
        seen.scaleGameUI = Vector3.One;
        // A friend next to it, who keeps the fog away.
        stage.Spawn<LivingEntity>("MinionMelee", Fraction.Blue);
        // The copy of a red unit starts unseen for blue, so each test begins with the fog lifted.
        Uncover();
    }

    public void Dispose() => stage.Dispose();

    [Fact]
    public void Invisibility_holds_in_the_open()
    {
        Assert.True(seen.isSeen);
        stage.Server.Run(() => unit.AddUniqueBuff(new InvisibilityBuff(BuffID_Invisibility, unit, 1000)));
        stage.Frames(2);
        // Lifting the fog once more must not undo the invisibility.
        Uncover();
        Assert.False(seen.isSeen);
        Assert.Equal(Vector3.Zero, seen.gameUI!.LocalScale);

        // No Uncover follows this time: the fog is already lifted, so the end of the buff must
        // show the unit by itself.
        stage.Server.Run(() => unit.RemoveBuff(BuffID_Invisibility));
        stage.Frames(2);
        Assert.True(seen.isSeen);
        Assert.Equal(Vector3.One, seen.gameUI.LocalScale);
    }

    [Fact]
    public void The_end_of_invisibility_uncovers_nobody_in_a_bush()
    {
        // The bush is the reason that stays, while invisibility comes and goes on top of it.
        stage.Tell(unit, voice => voice.RpcAppliedBuff(0, BuffID_Bush, false));
        stage.Tell(unit, voice => voice.RpcSetInvisibility(true));
        stage.Tell(unit, voice => voice.RpcSetInvisibility(false));
        Uncover();
        Assert.False(seen.isSeen);

        // An enemy came into the bush.
        stage.Tell(unit, voice => voice.RpcSetHiddenFromVisionInBush(false));
        Assert.True(seen.isSeen);
    }

    [Fact]
    public void A_monster_in_the_bush_betrays_the_one_side_that_is_there()
    {
        stage.Tell(unit, voice => voice.RpcAppliedBuff(0, BuffID_Bush, false));
        stage.Tell(unit, voice => voice.RpcSetHiddenFromVisionInBush(true));
        // The fraction names the side that is given away. The unit is red, so Red shows it to
        // blue; the next call names Blue, and the red unit is hidden again.
        stage.Tell(unit, voice => voice.RpcSetHiddenFromVisionInBushAccordingToFraction(false, (int)Fraction.Red));
        Assert.True(seen.isSeen);
        stage.Tell(unit, voice => voice.RpcSetHiddenFromVisionInBushAccordingToFraction(false, (int)Fraction.Blue));
        Assert.False(seen.isSeen);
    }

    [Fact]
    public void Who_comes_back_does_not_see_the_invisible()
    {
        stage.Server.Run(() => unit.AddUniqueBuff(new InvisibilityBuff(BuffID_Invisibility, unit, 1000)));
        var back = stage.Join(Fraction.Blue);
        stage.Frames(2);

        var copy = Stage.Copy(back, unit);
        // Uncover reaches the first blue player only, so the newcomer's own copy has its fog
        // lifted here.
        back.Run(() => copy.netController!.SetHiddenFromVision(false));
        Assert.False(copy.isSeen);
    }

    [Fact]
    public void Who_comes_late_does_not_see_into_a_bush()
    {
        // Both calls come before the join, so the newcomer was not there to hear them.
        stage.Server.Run(() =>
        {
            unit.AddUniqueBuff(new PermanentBuff(BuffID_Bush, unit, false));
            unit.SetHiddenFromVisionInBush(true, Fraction.Red);
        });
        var late = stage.Join(Fraction.Blue);
        stage.Frames(2);

        var copy = Stage.Copy(late, unit);
        late.Run(() => copy.netController!.SetHiddenFromVision(false));
        Assert.False(copy.isSeen);
    }

    /// <summary>The unit stands where the blue side sees.</summary>
    void Uncover() => stage.Blue.Run(() => seen.netController!.SetHiddenFromVision(false));
}
