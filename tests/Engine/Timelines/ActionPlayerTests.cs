/*
 * Plays the actions of a small set on a test peer and compares what they report. The constructor
 * builds a player whose behaviours and moments write into one shared list, so the list shows their
 * order as well as their number. The tests set parameters or fire triggers, let frames pass, and
 * then read the list, the state or the pose.
 */
using Tidehold.Engine.Timelines;

namespace Tidehold.Engine.Tests.Timelines;

public sealed class ActionPlayerTests : IDisposable
{
    /// <summary>
    /// The set covers the ways to start an action: a trigger, a parameter that holds, or, for idle,
    /// no condition at all. The hit of pinch lies halfway through its Length of 1. The set is
    /// static and shared by the tests; what changes belongs to the player.
    /// </summary>
    static readonly ActionSet crab = new([
        new() { Name = "death", Length = 1, While = "isDead", Interrupts = true },
        new() { Name = "pinch", Length = 1, Trigger = "attack", SpeedBy = "attackSpeed", PoseBy = "attackIndex", Moments = { ["hit"] = 0.5f }, Behaviours = ["diary"] },
        new() { Name = "dance", Length = 1, Trigger = "dance" },
        new() { Name = "run", Length = 0.5f, While = "speed" },
        new() { Name = "idle", Length = 3 },
    ]);

    readonly TestPeer test = new();
    readonly List<string> lines = [];
    readonly ActionPlayer player;

    public ActionPlayerTests()
    {
        player = test.Create("crab", made => made.Add(new ActionPlayer(crab, _ => new Diary(lines)))).Get<ActionPlayer>()!;
        // At 1 pinch keeps its own pace; a test that wants another sets it again.
        player.Set("attackSpeed", 1);
        player.Moment.Add(lines.Add);
    }

    public void Dispose() => test.Dispose();

    sealed class Diary(List<string> lines) : ActionBehaviour
    {
        public override void Enter(ActionPlayer player) => lines.Add("enter");
        public override void Exit(ActionPlayer player) => lines.Add("exit");
    }

    [Fact]
    public void A_fired_action_plays_once_with_its_moment_and_gives_way_to_what_lasts()
    {
        player.Set("speed", 4);
        test.Frames(1);
        Assert.Equal("run", player.State.Name);

        // Two fires before a frame make one blow: a second one waiting in line would show as
        // another enter by the end.
        player.Fire("attack");
        player.Fire("attack");
        test.Frames(9);
        Assert.Equal(["enter"], lines);
        test.Frames(2);
        Assert.Equal(["enter", "hit"], lines);
        // That makes 21 frames since the blow. Pinch is over, and run returns without a new call
        // because speed is still 4.
        test.Frames(10);

        Assert.Equal(["enter", "hit", "exit"], lines);
        Assert.Equal("run", player.State.Name);
    }

    [Fact]
    public void A_faster_attack_hits_sooner()
    {
        player.Set("attackSpeed", 2);
        player.Fire("attack");
        // At normal speed nine frames were too few for the hit; at double speed six are enough.
        test.Frames(6);
        Assert.Equal(["enter", "hit"], lines);
    }

    /// <summary>
    /// Two frames let pinch begin but not reach its hit, so the list must hold enter and exit and
    /// nothing between them. Removal has to bring the exit too, though no other action follows.
    /// </summary>
    [Theory]
    [InlineData("death")]
    [InlineData("another action")]
    [InlineData("removal")]
    public void However_an_action_is_left_its_exit_comes(string how)
    {
        player.Fire("attack");
        test.Frames(2);
        if (how == "death") player.Set("isDead", true);
        if (how == "another action") player.Fire("dance");
        if (how == "removal") player.Object.Remove();
        test.Frames(1);

        Assert.Equal(["enter", "exit"], lines);
    }

    /// <summary>
    /// Death keeps the fired pinch from starting, yet its behaviour still hears Exit. An Exit must
    /// therefore cope with an Enter that never ran.
    /// </summary>
    [Fact]
    public void An_action_that_never_began_is_ended_too()
    {
        player.Set("isDead", true);
        player.Fire("attack");
        test.Frames(1);

        Assert.Equal(["exit"], lines);
        Assert.Equal("death", player.State.Name);
    }

    [Fact]
    public void Successive_blows_show_their_own_poses()
    {
        player.Fire("attack");
        test.Frames(1);
        Assert.Equal("pinch", player.Pose);
        // The pose follows the parameter at once, with no frame in between: unset gives the bare
        // name, 2 gives pinch2.
        player.Set("attackIndex", 2);
        Assert.Equal("pinch2", player.Pose);
    }
}
