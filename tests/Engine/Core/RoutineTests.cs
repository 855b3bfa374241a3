/*
 * Checks routines, which are iterators that yield a Wait and go on once it is over. They belong to
 * a Diary whose own lines go to a list that nobody reads, so the shared list holds only what the
 * steps write. Run starts one inside the peer, and the tests then count frames to see when it
 * moves on.
 */
namespace Tidehold.Engine.Tests.Core;

public sealed class RoutineTests : IDisposable
{
    readonly TestPeer test = new();
    readonly List<string> lines = [];
    readonly Diary owner;

    public RoutineTests() => owner = test.Create("crab", made => made.Add(new Diary([]))).Get<Diary>()!;

    public void Dispose() => test.Dispose();

    Routine Run(IEnumerator<Wait> steps) => test.Peer.Run(() => owner.Run(steps));

    [Fact]
    public void It_runs_at_once_to_its_first_wait_and_goes_on_when_each_is_over()
    {
        var tide = false;
        var work = new TaskCompletionSource();
        Run(Steps());
        Assert.Equal(["now"], lines);

        test.Frames(1);
        Assert.Equal("next frame", lines[^1]);
        // The 0.2 s last four frames: after three the routine still waits, and the next one ends
        // it.
        test.Frames(3);
        Assert.Equal("next frame", lines[^1]);
        test.Frames(1);
        Assert.Equal("0.2 seconds", lines[^1]);
        // One frame sees the condition met and runs on into Inner as far as its first wait.
        tide = true;
        test.Frames(1);
        Assert.Equal("inner", lines[^1]);
        // When Inner ends, the outer routine goes on in that same frame.
        test.Frames(1);
        Assert.Equal("outer", lines[^1]);
        // The task is done between frames, and the next frame notices it.
        work.SetResult();
        test.Frames(1);
        Assert.Equal("work", lines[^1]);

        IEnumerator<Wait> Steps()
        {
            lines.Add("now");
            yield return Wait.NextFrame;
            lines.Add("next frame");
            yield return Wait.Seconds(0.2f);
            lines.Add("0.2 seconds");
            yield return Wait.Until(() => tide);
            yield return Wait.For(Inner());
            lines.Add("outer");
            yield return Wait.For(work.Task);
            lines.Add("work");
        }

        IEnumerator<Wait> Inner()
        {
            lines.Add("inner");
            yield return Wait.NextFrame;
        }
    }

    [Theory]
    [InlineData("stopped")]
    [InlineData("removed")]
    [InlineData("hidden")]
    public void It_ends_with_its_owner(string how)
    {
        var routine = Run(Steps());
        if (how == "stopped") routine.Stop();
        if (how == "removed") owner.Object.Remove();
        if (how == "hidden") owner.Object.IsShown = false;

        test.Frames(3);

        // Hiding the owner ends the routine for good, rather than pausing it.
        Assert.True(routine.HasEnded);
        Assert.Equal(["cleaned up"], lines);

        IEnumerator<Wait> Steps()
        {
            try
            {
                yield return Wait.NextFrame;
                yield return Wait.NextFrame;
                lines.Add("went on");
            }
            finally
            {
                // Ending from outside must still run this block, though the iterator stands at a
                // wait.
                lines.Add("cleaned up");
            }
        }
    }

    [Fact]
    public void A_failure_is_logged_and_ends_only_that_routine()
    {
        Run(Steps(fails: true));
        // Both have the same owner, so the failure of the first may end neither the owner nor this
        // one.
        Run(Steps(fails: false));
        test.Frames(1);

        Assert.Equal(["went on"], lines);
        test.ExpectError("ran dry");

        IEnumerator<Wait> Steps(bool fails)
        {
            yield return Wait.NextFrame;
            if (fails) throw new InvalidOperationException("ran dry");
            lines.Add("went on");
        }
    }

    [Fact]
    public void A_condition_that_throws_fails_its_routine()
    {
        var asked = 0;
        var routine = Run(Steps());

        test.Frames(2);

        Assert.True(routine is { HasEnded: true, HasFailed: true });
        test.ExpectError("ran dry");

        IEnumerator<Wait> Steps()
        {
            // The first question sees 0 and gets false; the second sees 1 and throws. The failure
            // therefore comes from a repeated check, not from the start.
            yield return Wait.Until(() => asked++ > 0 ? throw new InvalidOperationException("ran dry") : false);
        }
    }

    [Fact]
    public void Ticks_keep_their_number_whatever_the_frames_are()
    {
        var ticks = 0;
        test.Peer.Run(() => owner.Every(0.05, () => ticks++));
        // The first tick comes with the first frame, though 0.016 s is less than the interval.
        test.Frames(1, 0.016);
        Assert.Equal(1, ticks);

        test.Frames(60, 1 / 60.0);
        // One long frame has to make up for all ticks that fall into it. Two seconds hold 40
        // intervals, which with the first tick makes 41; the range leaves one for rounding.
        test.Frames(1, 1);
        Assert.InRange(ticks, 41, 42);
    }
}
