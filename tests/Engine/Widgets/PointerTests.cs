/*
 * Feeds pointers and keys into open screens and checks which button counts them as a press, a
 * click or a hover. Two overlapping buttons serve most tests, so a point can lie on one, on both
 * or on neither. Events may be handed to the input directly and take effect with a frame, or go
 * through helpers of the test screens. The tests count clicks by handlers and read State,
 * PressedBy and HoveredBy for what is still held or hovered.
 */
using Tidehold.Engine.Widgets;

namespace Tidehold.Engine.Tests.Widgets;

public class PointerTests
{
    /// <summary>
    /// Back covers x from 0 to 100 and front from 50 to 150, both with y from 620 to 720. Front
    /// comes later and lies on top where they overlap, so a point meant for back needs an x below
    /// 50.
    /// </summary>
    const string TwoButtons = """
        { "has": [
          { "name": "back", "kind": "button", "left": 0, "top": 0, "size": 100, "key": "Q" },
          { "name": "front", "kind": "button", "left": 50, "top": 0, "size": 100, "key": "Enter" } ] }
        """;

    /// <summary>
    /// Up and Clicked are different things: Up comes to the pressed button wherever the pointer is
    /// let go, and before the click, while Clicked needs the release on the button. A button that
    /// is not interactable still gets Up but no click.
    /// </summary>
    [Fact]
    public void A_press_counts_when_it_ends_where_it_began()
    {
        using var test = new TestScreens(TwoButtons);
        var (back, front) = (test.Open().Find<Button>("back")!, test.Screens.Open[0].Find<Button>("front")!);
        var clicks = new List<string>();
        back.Clicked.Add(() => clicks.Add("back"));
        front.Clicked.Add(() => clicks.Add("front"));
        front.Events.Up.Add(_ => clicks.Add("up"));

        test.Press(front);
        Assert.Equal(ButtonState.Pressed, front.State);
        test.LetGo(TestScreens.Middle(front));
        test.Press(front);
        test.LetGo(new Vector2(600, 300));
        Assert.Equal(["up", "front", "up"], clicks);
        Assert.Equal(ButtonState.Normal, front.State);

        front.IsInteractable = false;
        test.Click(front);
        Assert.Equal(["up", "front", "up", "up"], clicks);
    }

    /// <summary>
    /// The watcher looks from inside an Update, so the frame must have handed the pointer to the
    /// button before components are updated. Looking after the frame could not tell the two orders
    /// apart.
    /// </summary>
    [Fact]
    public void A_press_is_known_before_the_updates_of_its_frame()
    {
        using var test = new TestScreens(TwoButtons);
        var back = test.Open().Find<Button>("back")!;
        var seen = false;
        test.Peer.Run(() => test.Peer.Scenes.Active.Create("watcher").Add(new Watcher(() => seen = back.PressedBy == 1 && test.Input.Mouse.WentDown)));
        test.Input.PointerDown(0, new Vector2(10, 700));
        test.Frame();
        Assert.True(seen);
    }

    [Fact]
    public void A_screen_that_comes_unasked_takes_no_press_that_was_meant_for_something_else()
    {
        // The opening brace followed by has occurs once, at the start, so the flag lands on the
        // screen and not on a button.
        using var test = new TestScreens(TwoButtons.Replace("{ \"has\"", "{ \"unasked\": true, \"has\""));
        var screen = test.Open();
        var clicks = 0;
        screen.Find<Button>("front")!.Clicked.Add(() => clicks++);
        // Neither keys nor a pointer count right after the screen has come, not even at the second
        // attempt.
        foreach (var pressed in (Key[])[Key.Enter, Key.Enter])
        {
            test.Input.KeyDown(pressed);
            test.Input.KeyUp(pressed);
        }
        test.Input.PointerDown(0, TestScreens.Middle(screen.Find("front")!));
        test.Input.PointerUp(0, TestScreens.Middle(screen.Find("front")!));
        test.Frame();
        Assert.Equal(0, clicks);

        // The end of a sentence that was being written.
        test.Frame(0.3);
        // The letter matters: the Enter 0.3 after it is refused, although the screen has by then
        // been open for at least 0.6. The next Enter does press.
        test.Input.KeyDown(Key.O);
        test.Frame();
        test.Frame(0.3);
        test.Input.KeyDown(Key.Enter);
        test.Input.KeyUp(Key.Enter);
        test.Frame();
        Assert.Equal(0, clicks);

        test.Strike(Key.Enter);
        Assert.Equal(1, clicks);
    }

    /// <summary>
    /// Both screens have their front button in the same place, so the first click closes the upper
    /// one and the second falls on the lower, where it must not count. After a pause of 0.5 two
    /// quick clicks on the lower both count, so speed alone is no reason to refuse one.
    /// </summary>
    [Fact]
    public void A_double_click_presses_nothing_behind_what_its_first_click_closed()
    {
        using var test = new TestScreens(TwoButtons);
        var (behind, above) = (test.Open(), test.Open());
        var clicks = 0;
        behind.Find<Button>("front")!.Clicked.Add(() => clicks++);
        above.Find<Button>("front")!.Clicked.Add(() => above.IsShown = false);
        Click();
        Click();
        Assert.Equal((false, 0), (above.IsShown, clicks));
        test.Frame(0.5);
        Click();
        Click();
        Assert.Equal(2, clicks);

        void Click()
        {
            // Aiming at the lower button still hits the upper one while that screen is shown.
            test.Press(behind.Find("front")!);
            test.LetGo(TestScreens.Middle(behind.Find("front")!));
        }
    }

    /// <summary>
    /// PressedBy is a number of pointers, kept per button. Letting go of pointer 1 frees back, even
    /// far away from it, and leaves front with pointer 2.
    /// </summary>
    [Fact]
    public void Two_fingers_press_two_buttons()
    {
        using var test = new TestScreens(TwoButtons);
        var screen = test.Open();
        test.Input.PointerDown(1, new Vector2(10, 700));
        test.Press(screen.Find("front")!, 2);
        Assert.Equal((1, 1), (screen.Find("back")!.PressedBy, screen.Find("front")!.PressedBy));
        test.LetGo(default, 1);
        Assert.Equal((0, 1), (screen.Find("back")!.PressedBy, screen.Find("front")!.PressedBy));
    }

    [Fact]
    public void A_key_presses_its_button_only_where_a_pointer_could()
    {
        using var test = new TestScreens(TwoButtons);
        var screen = test.Open();
        var clicks = 0;
        screen.Find<Button>("front")!.Clicked.Add(() => clicks++);
        test.Strike(Key.Enter);
        Assert.Equal(1, clicks);

        // Anchors from zero to one stretch the image over the whole screen, and as the last child
        // it lies above the buttons. It blocks the key just as it would a pointer, until it is no
        // longer a pointer target.
        var cover = new Image { AnchorMin = Vector2.Zero, AnchorMax = Vector2.One, IsPointerTarget = true, Parent = screen };
        test.Strike(Key.Enter);
        Assert.Equal(1, clicks);
        cover.IsPointerTarget = false;
        test.Strike(Key.Enter);
        Assert.Equal(2, clicks);
    }

    [Fact]
    public void What_is_held_when_another_window_comes_to_the_front_is_let_go_without_a_click()
    {
        using var test = new TestScreens(TwoButtons);
        var screen = test.Open();
        var clicks = 0;
        foreach (var name in (string[])["back", "front"]) screen.Find<Button>(name)!.Clicked.Add(() => clicks++);
        test.Press(screen.Find("back")!);
        test.Input.KeyDown(Key.Enter);
        test.Frame();

        // The releases arrive after the focus is gone, when the presses have already been dropped,
        // so they must find nothing to click. The final Enter shows that the key is not left stuck
        // as held.
        test.Input.LoseFocus();
        test.Input.KeyUp(Key.Enter);
        test.LetGo();

        Assert.Equal((0, 0, false), (clicks, screen.Find("front")!.PressedBy, test.Input.IsAny));
        test.Strike(Key.Enter);
        Assert.Equal(1, clicks);
    }

    /// <summary>
    /// The key goes down twice without a release in between. If the repeat counted as a press of
    /// its own, one release would leave the button pressed.
    /// </summary>
    [Fact]
    public void A_repeating_key_presses_its_button_once()
    {
        using var test = new TestScreens(TwoButtons);
        var front = test.Open().Find<Button>("front")!;

        test.Input.KeyDown(Key.Enter);
        test.Strike(Key.Enter);

        Assert.Equal(ButtonState.Normal, front.State);
    }

    /// <summary>
    /// The exception does not come out of Click, nor does it keep the second handler from running.
    /// It is recorded as an error, which the test has to name as expected.
    /// </summary>
    [Fact]
    public void A_failing_handler_ends_only_itself()
    {
        using var test = new TestScreens(TwoButtons);
        var front = test.Open().Find<Button>("front")!;
        var after = false;
        front.Clicked.Add(() => throw new InvalidOperationException("a leak"));
        front.Clicked.Add(() => after = true);
        test.Click(front);
        Assert.True(after);
        test.ExpectError("a leak");
    }

    [Fact]
    public void Pointers_enter_and_leave_what_moves_under_them()
    {
        using var test = new TestScreens(TwoButtons);
        var screen = test.Open();
        test.Input.PointerMove(0, new Vector2(120, 700));
        test.Frame();
        Assert.Equal(ButtonState.Hovered, screen.Find<Button>("front")!.State);
        // The pointer rests at x = 120 while the button moves away to 350 and beyond. The next
        // frame has to notice this without a pointer event, and the screen does not count as
        // hovered where it is empty.
        screen.Find("front")!.AnchoredPosition += new Vector2(300, 0);
        test.Frame();
        Assert.Equal(0, screen.HoveredBy + screen.Find("front")!.HoveredBy);
    }

    /// <summary>
    /// Five buttons of 40 make 200 in a view of 100, which leaves 100 to scroll, with Position.Y at
    /// 1 on top. Pulling from 640 up to 690 moves the content by 50, so the position is 1 - 50 /
    /// 100 = 0.5. The content travels with the pointer, which therefore ends over the spot it
    /// pressed; the pull itself must prevent the click.
    /// </summary>
    [Fact]
    public void Pulling_a_list_scrolls_it_and_presses_nothing()
    {
        using var test = new TestScreens("""
            { "has": [{ "name": "list", "kind": "scroll", "left": 0, "top": 0, "width": 100, "height": 100, "has": [
              { "name": "content", "left": 0, "right": 0, "top": 0, "group": "column", "has": [{ "kind": "button", "height": 40, "times": 5 }] } ] }] }
            """);
        var list = test.Open().Find<ScrollView>("list")!;
        var clicks = 0;
        foreach (var child in list.Content!.Children) ((Button)child).Clicked.Add(() => clicks++);
        test.Frame();
        Assert.Equal(1, list.Position.Y);
        test.Input.PointerDown(0, new Vector2(50, 640));
        test.Input.PointerMove(0, new Vector2(50, 650));
        test.Input.PointerMove(0, new Vector2(50, 690));
        test.LetGo(new Vector2(50, 690));
        Assert.Equal(0, clicks);
        Assert.Equal(0.5f, list.Position.Y, 3);
        list.ScrollToTop();
        Assert.Equal(1, list.Position.Y);
    }

    sealed class Watcher(Action look) : Component, IUpdated
    {
        public void Update() => look();
    }
}
