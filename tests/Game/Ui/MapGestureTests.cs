/*
 * Checks that five fingers on the screen hide the map's objects one per frame, and that a sixth
 * finger put down meanwhile brings them back only after the hiding is done.
 */
using Tidehold.Engine.Content;
using Tidehold.Engine.Widgets;
using Tidehold.Game.Ui;

namespace Tidehold.Game.Tests;

public sealed class MapGestureTests
{
    [Fact]
    public void Five_fingers_hide_one_object_after_another_and_a_sixth_waits_for_that_pass()
    {
        using var test = new TestPeer();
        var input = new Screens(test.Peer, new ScreenStore(ContentFolder.Find())).Input;
        List<SceneObject> rocks = [.. Enumerable.Range(0, 3).Select(_ => test.Create("rock", _ => { }))];
        test.Create("map", made => made.Add(new StepLoadGameobject { allChilds = rocks }));

        for (var finger = 1; finger <= 5; finger++) input.PointerDown(finger, Vector2.Zero);
        test.Frames(1, 0.05);
        Assert.Equal([false, true, true], rocks.Select(rock => rock.IsShown));

        input.PointerDown(6, Vector2.Zero);
        // Two frames finish the hiding of three rocks, and three more are enough to show them
        // again.
        test.Frames(2, 0.05);
        Assert.DoesNotContain(rocks, rock => rock.IsShown);
        test.Frames(3, 0.05);
        Assert.All(rocks, rock => Assert.True(rock.IsShown));
    }
}
