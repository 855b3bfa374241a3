/*
 * Checks which button a key reaches when several screens, a text line or a reserved key compete
 * for it, and how a scrolling log follows its end. The key tests put the same buttons on their
 * screens and vary the flags around them. Open makes each button write its screen's name and its
 * own into pressed, so that list tells who reacted and in what order.
 */
using Tidehold.Engine.Widgets;

namespace Tidehold.Engine.Tests.Widgets;

public sealed class PanelKeyTests
{
    /// <summary>
    /// Just a fragment: each test adds the braces and its own flags. The plate covers the whole
    /// screen, so a screen on top hides the buttons of the one below from the pointer.
    /// </summary>
    const string Buttons = """
        "has": [
          { "panel": "plate", "cover": 0 },
          { "name": "close", "kind": "button", "left": 0, "size": 40, "key": "Tab", "secondKey": "Esc" },
          { "name": "skill", "kind": "button", "right": 0, "size": 40, "key": "Q" },
          { "name": "send", "kind": "button", "top": 0, "size": 40, "key": "Enter" },
          { "name": "line", "kind": "input", "width": 200, "height": 40, "has": [{ "name": "text", "text": "" }] } ]
        """;

    readonly List<string> pressed = [];

    [Theory]
    [InlineData("\"passesKeys\": true", true)]
    [InlineData("\"passesKeys\": false", false)]
    [InlineData("\"modal\": true", false)]
    public void A_covered_button_takes_its_key_only_under_a_screen_that_passes_keys(string kind, bool isPressed)
    {
        using var test = new TestScreens($"{{ {kind}, {Buttons} }}");
        // The upper skill button is hidden, so Q has no taker above and can only go to the screen
        // below. The discarded value is that of the assignment.
        var (below, _) = (Open(test, "below"), Open(test, "above").Find("skill")!.IsShown = false);
        test.Strike(Key.Q);
        // The click falls on the upper plate in all three cases; the one press expected with
        // passesKeys comes from the key.
        test.Click(below.Find("skill")!);
        Assert.Equal(isPressed ? ["below skill"] : [], pressed);
    }

    /// <summary>
    /// Both windows have a close button for the same keys. Escape goes to the second, opened last;
    /// hiding and showing the first brings it to the front, so Tab goes there. The reserved Escape
    /// at the end adds nothing to the list.
    /// </summary>
    [Fact]
    public void The_window_shown_last_wins_a_shared_key_unless_the_key_is_reserved()
    {
        using var test = new TestScreens($$"""{ "layer": "window", "passesKeys": true, {{Buttons}} }""");
        var (first, _) = (Open(test, "first"), Open(test, "second"));
        test.Strike(Key.Escape);
        first.IsShown = false;
        first.IsShown = true;
        test.Strike(Key.Tab);
        test.Input.Reserve(Key.Escape, isReserved: true);
        test.Strike(Key.Escape);
        Assert.Equal(["second close", "first close"], pressed);
    }

    [Fact]
    public void Only_Enter_submits_a_line_and_presses_nothing_else()
    {
        using var test = new TestScreens($"{{ {Buttons} }}");
        Open(test, "chat").Find<TextInput>("line")!.Submitted.Add(text => pressed.Add($"submitted {text}"));
        test.Type("line", "one");
        // Clicking elsewhere takes the player out of the line but must not submit what was typed.
        test.Click("skill");
        test.Click("line");
        test.Strike(Key.Enter);
        // While the line has the focus, Enter belongs to it; without focus the same key presses
        // send.
        test.Screens.Focused = null;
        test.Strike(Key.Enter);
        Assert.Equal(["chat skill", "submitted one", "chat send"], pressed);
    }

    /// <summary>
    /// The view is 100 high, so the end of 300 lies at 200. One notch back gives 140, and growth to
    /// 400 leaves it there instead of moving it to 300. Ten notches forward stop at the end and
    /// resume the following, hence 400 at a height of 500.
    /// </summary>
    [Fact]
    public void A_log_follows_its_newest_line_until_the_player_scrolls_back()
    {
        using var test = new TestScreens("""
            { "has": [{ "name": "log", "kind": "scroll", "follows": true, "size": 100, "has": [{ "name": "content", "left": 0, "top": 0, "size": 100 }] }] }
            """);
        var log = test.Open().Find<ScrollView>("log")!;
        Assert.Equal(200, GrowTo(300));
        // The wheel turns what lies under the pointer, so the pointer has to be over the log
        // first.
        test.MoveTo(Hands.Middle(log));
        test.Input.WheelTurn(1);
        test.Frame();
        Assert.Equal(140, GrowTo(400));
        test.Input.WheelTurn(-10);
        test.Frame();
        Assert.Equal(400, GrowTo(500));

        float GrowTo(float height)
        {
            log.Content!.SizeOffset = new Vector2(100, height);
            test.Frame();
            return log.Content.AnchoredPosition.Y;
        }
    }

    Screen Open(TestScreens test, string name)
    {
        var screen = test.Open();
        foreach (var button in screen.Children.OfType<Button>()) button.Clicked.Add(() => pressed.Add($"{name} {button.Name}"));
        return screen;
    }
}
