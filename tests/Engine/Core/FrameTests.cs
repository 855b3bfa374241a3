/*
 * Checks the order of work within a frame and when components are created, started and updated.
 * The tests build objects through TestPeer, run frames by hand and compare what the Diary
 * components wrote into the shared list.
 */
namespace Tidehold.Engine.Tests.Core;

public sealed class FrameTests : IDisposable
{
    readonly TestPeer test = new();
    readonly List<string> lines = [];

    public void Dispose() => test.Dispose();

    [Fact]
    public void A_frame_has_one_order()
    {
        foreach (var phase in Enum.GetValues<FramePhase>()) test.Peer.On(phase, () => lines.Add(phase.ToString()));
        var crab = test.Create("crab", made => made.Add(new Diary(lines)));
        // Ten seconds are far longer than the frame, yet "timer" is expected: the first call
        // doesn't wait for the interval.
        test.Peer.Run(() => crab.Get<Diary>()!.Every(10, () => lines.Add("timer")));
        test.Peer.Run(() => crab.Get<Diary>()!.Run(Steps()));
        // Drops the "created" that was written while building.
        lines.Clear();

        // Removal during the update leaves out the component's "late" and the routine's "end of
        // frame", while "destroyed" still comes in this frame, between the phases Late and Send.
        crab.Get<Diary>()!.OnUpdate = crab.Remove;
        test.Frames(1);

        Assert.Equal(["Receive", "timer", "routine", "start", "update", "Late", "destroyed", "Send"], lines);

        IEnumerator<Wait> Steps()
        {
            yield return Wait.NextFrame;
            lines.Add("routine");
            yield return Wait.EndOfFrame;
            lines.Add("end of frame");
        }
    }

    [Fact]
    public void What_is_set_while_building_stands_before_any_hook_runs()
    {
        test.Create("reef", reef =>
        {
            reef.Add(new Diary(lines, "reef "));
            reef.AddChild("crab", crab => crab.Add(new Diary(lines, "crab ")));
            lines.Add("built");
        });

        // Hooks wait until the outermost building action has returned, then run from parent to
        // child.
        Assert.Equal(["built", "reef created", "crab created"], lines);
    }

    [Fact]
    public void A_hidden_object_starts_in_the_frame_that_first_shows_it()
    {
        // Hiding the parent is enough: the crab below it is created but neither started nor
        // updated.
        var reef = test.Create("reef", made => made.IsShown = false);
        test.Create("crab", made => made.Add(new Diary(lines)), reef);
        test.Frames(2);
        Assert.Equal(["created"], lines);

        reef.IsShown = true;
        test.Frames(1);
        Assert.Equal(["created", "start", "update", "late"], lines);
    }

    [Fact]
    public void A_failing_update_ends_only_itself()
    {
        var crab = test.Create("crab", made => made.Add(new Diary(lines)));
        crab.Get<Diary>()!.OnUpdate = () => throw new InvalidOperationException("pinched");
        test.Create("shell", made => made.Add(new Diary(lines, "shell ")));

        test.Frames(1);

        // The failing component still gets its own LateUpdate, and the other object its update.
        // Frames doesn't throw.
        Assert.Contains("late", lines);
        Assert.Contains("shell update", lines);
        test.ExpectError("pinched");
    }

    [Fact]
    public void Warm_frames_allocate_nothing()
    {
        var crab = test.Create("crab", made => made.Add(new Idler()));
        test.Peer.Run(() =>
        {
            crab.Get<Idler>()!.Every(0.05, static () => { });
            crab.Get<Idler>()!.Run(Forever());
        });
        // Lets one-time allocations happen before the measuring begins.
        test.Frames(100);

        Assert.Equal(0, Allocation.Of(() => test.Frames(100)));

        static IEnumerator<Wait> Forever()
        {
            while (true) yield return Wait.NextFrame;
        }
    }

    [Fact]
    public void A_component_added_by_a_creation_hook_begins_once()
    {
        // The Diary joins while creation hooks are running, so it could be met twice, once by Add
        // and once by that pass. One "created" and one "start" show that it isn't.
        test.Create("crab", made => made.Add(new Adder(new Diary(lines))));

        test.Frames(1);

        Assert.Equal(["created", "start", "update", "late"], lines);
    }

    sealed class Adder(Component other) : Component
    {
        protected override void OnCreated() => Object.Add(other);
    }

    sealed class Idler : Component, IUpdated
    {
        public void Update() { }
    }
}
