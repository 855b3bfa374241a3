/*
 * Checks what removal does at once and what waits for the frame. Removed objects and components
 * are absent from lookups immediately, while OnDestroyed runs during a later call of Frames.
 * Throne and Farewell are helpers that remove things from within a creation or destruction hook,
 * where the engine is in the middle of its own pass.
 */
namespace Tidehold.Engine.Tests.Core;

public sealed class RemovalTests : IDisposable
{
    readonly TestPeer test = new();
    readonly List<string> lines = [];

    public void Dispose() => test.Dispose();

    /// <summary>
    /// Claims the single seat for its type and removes its own object if another holds it. As this
    /// happens in the creation hook, Create hands back an object that is already removed.
    /// </summary>
    sealed class Throne : Component
    {
        protected override void OnCreated()
        {
            if (!Peer.Claim(this)) Object.Remove();
        }
    }

    [Fact]
    public void Removed_means_absent_at_once_for_the_object_and_all_below()
    {
        var reef = test.Create("reef");
        var crab = test.Create("crab", made => made.Add(new Diary(lines)), reef);
        var diary = crab.Get<Diary>()!;

        reef.Remove();

        // The variables still hold the objects; Live turns a removed one into null.
        Assert.Null(crab.Live());
        Assert.Null(diary.Live());
        Assert.DoesNotContain(reef, reef.Scene.Roots);
        test.Frames(1);
        Assert.Equal(["created", "destroyed"], lines);
    }

    [Fact]
    public void A_second_single_object_goes_and_a_dead_one_frees_the_seat()
    {
        var first = test.Create("first", made => made.Add<Throne>());
        var second = test.Create("second", made => made.Add<Throne>());
        Assert.True(second.IsRemoved);
        Assert.Same(first, test.Peer.Find<Throne>()!.Object);

        first.Remove();
        Assert.Null(test.Peer.Find<Throne>());
        // No frame has run since the removal, so the seat is free at once.
        var third = test.Create("third", made => made.Add<Throne>());
        Assert.Same(third, test.Peer.Find<Throne>()!.Object);
    }

    [Fact]
    public void The_first_delay_asked_for_holds()
    {
        var crab = test.Create("crab");
        test.Peer.Run(() => crab.RemoveAfter(0.1));
        // The later, longer request doesn't put off the first: two frames cover the 0.1 s.
        test.Peer.Run(() => crab.RemoveAfter(10));

        test.Frames(1);
        Assert.False(crab.IsRemoved);
        test.Frames(1);
        Assert.True(crab.IsRemoved);
    }

    [Fact]
    public void Objects_removed_by_a_destruction_hook_go_in_the_same_frame()
    {
        var crab = test.Create("crab", made => made.Add(new Diary(lines, "crab ")));
        var reef = test.Create("reef", made => made.Add(new Farewell(crab.Remove)));

        reef.Remove();
        // The crab is removed while destruction is under way, and this one frame has to take it
        // along.
        test.Frames(1);

        Assert.Contains("crab destroyed", lines);
    }

    [Fact]
    public void A_component_removed_by_another_objects_destruction_hook_is_destroyed_too()
    {
        var crab = test.Create("crab", made => made.Add(new Diary(lines)));
        // The inner Remove is only passed on and runs in the hook; the last one removes the reef.
        test.Create("reef", made => made.Add(new Farewell(crab.Get<Diary>()!.Remove))).Remove();

        test.Frames(1);

        Assert.Equal("destroyed", lines[^1]);
        // Only the component went; the crab itself stays, now empty.
        Assert.Empty(crab.Components);
    }

    [Fact]
    public void A_child_that_removes_itself_at_its_creation_costs_its_siblings_nothing()
    {
        // Takes the seat, so that "second" removes itself while the hooks of the reef's children
        // are still being run.
        test.Create("first", made => made.Add<Throne>());

        test.Create("reef", reef =>
        {
            reef.AddChild("second", made => made.Add<Throne>());
            reef.AddChild("crab", made => made.Add(new Diary(lines)));
        });

        Assert.Equal(["created"], lines);
    }

    sealed class Farewell(Action last) : Component
    {
        protected override void OnDestroyed() => last();
    }
}
