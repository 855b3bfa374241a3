/*
 * Checks text inputs: who gets a key while one is typed in, how a line is edited, and how the
 * keyboard's layout and modal screens bear on it. Each test opens a screen through TestScreens and
 * plays the player's part with its clicks and keys. KeyDown and KeyUp move a key, while Type
 * enters text, so a test that needs both sends both.
 */
using Tidehold.Engine.Widgets;

namespace Tidehold.Engine.Tests.Widgets;

public class TypingTests
{
    const string Chat = """
        { "has": [
          { "name": "line", "kind": "input", "left": 0, "top": 0, "width": 200, "height": 40, "maxLength": 8, "has": [{ "name": "text", "text": "", "left": 10 }, { "name": "placeholder", "text": "Say" }] },
          { "name": "send", "kind": "button", "key": "Enter", "left": 300, "top": 0, "size": 40 },
          { "name": "shop", "kind": "button", "key": "P", "left": 400, "top": 0, "size": 40 } ] }
        """;

    /// <summary>
    /// Swaps A with Q and W with Z, with '_' to hold the first letter of each pair. Without it the
    /// second Replace would also catch what the first had just written. The key that is Q on the US
    /// layout thus bears A.
    /// </summary>
    static readonly KeyboardLayout French = new(KeyboardLayout.Us.Signs.Replace('A', '_').Replace('Q', 'A').Replace('_', 'Q').Replace('W', '_').Replace('Z', 'W').Replace('_', 'Z'));

    [Fact]
    public void While_text_is_typed_no_key_acts_for_the_game()
    {
        using var test = new TestScreens(Chat);
        var screen = test.Open();
        var line = screen.Find<TextInput>("line")!;
        var (sent, shopped) = ("", 0);
        screen.Find<Button>("send")!.Clicked.Add(() => sent = line.Value);
        screen.Find<Button>("shop")!.Clicked.Add(() => shopped++);
        test.Input.BindAxis("Horizontal", Key.A, Key.D);

        test.Click(line);
        test.Input.KeyDown(Key.P);
        // D is never let go: its axis reads 0 during typing and 1 as soon as Escape ends it.
        test.Input.KeyDown(Key.D);
        test.Type("pd");
        Assert.Equal((0, false, 0f), (shopped, test.Input.IsHeld(Key.P), test.Input.Axis("Horizontal")));
        Assert.Equal("pd", line.Value);
        Assert.False(line.Find("placeholder")!.IsShown);

        // Enter belongs to the send button and reaches it even from within the line. It leaves the
        // typing on; Escape ends it.
        test.Strike(Key.Enter);
        Assert.Equal(("pd", true), (sent, test.Input.IsTyping));
        test.Strike(Key.Escape);
        Assert.Equal((false, 1f), (test.Input.IsTyping, test.Input.Axis("Horizontal")));
        test.Strike(Key.P);
        Assert.Equal(1, shopped);
    }

    [Fact]
    public void The_first_click_into_a_name_marks_it_and_the_second_sets_the_caret()
    {
        using var test = new TestScreens(Chat.Replace("\"maxLength\"", "\"marksAll\": true, \"maxLength\""));
        var line = test.Open().Find<TextInput>("line")!;
        line.Value = "Build";
        test.Press(line);
        // A small move with the button held must not turn the marking of the whole text into a
        // selection by dragging, so "Reef" replaces all of "Build".
        test.MoveTo(TestScreens.Middle(line) + new Vector2(2, 0));
        test.LetGo();
        test.Type("Reef");
        Assert.Equal("Reef", line.Value);
        // The middle of the line lies past the short text, so the caret lands at its end and "s"
        // is appended.
        test.Click(line);
        test.Type("s");
        Assert.Equal("Reefs", line.Value);
    }

    [Fact]
    public void A_line_is_edited_as_everywhere()
    {
        using var test = new TestScreens(Chat);
        var line = test.Open().Find<TextInput>("line")!;
        var changes = new List<string>();
        line.Changed.Add(changes.Add);
        test.Click(line);
        // The wave takes two chars in a string, and one Backspace must remove both.
        test.Type("tide🌊");
        test.Strike(Key.Backspace);
        Assert.Equal("tide", line.Value);
        test.Strike(Key.Home);
        test.Type("A ");
        Assert.Equal("A tide", line.Value);

        test.Input.ReadClipboard = static () => Task.FromResult("l\r\nong words that don't fit\n");
        test.Input.KeyDown(Key.LeftControl);
        test.Strike(Key.V);
        // The line break is pasted as one space, and maxLength cuts the rest: "A tide" has 6
        // chars, so only "l " fits into the 8.
        Assert.Equal("A l tide", line.Value);
        // Control is still held here, so A marks the whole line for Delete.
        test.Strike(Key.A);
        test.Input.KeyUp(Key.LeftControl);
        test.Strike(Key.Delete);
        Assert.Equal("", line.Value);
        Assert.Equal("", changes[^1]);
    }

    [Fact]
    public void Control_goes_by_the_letter_on_the_key_and_a_failure_ends_only_its_own_event()
    {
        using var test = new TestScreens(Chat);
        var line = test.Open().Find<TextInput>("line")!;
        test.Input.Layout = French;
        test.Input.WriteClipboard = _ => throw new InvalidOperationException("no clipboard");
        test.Click(line);
        test.Type("tide");
        test.Input.KeyDown(Key.LeftControl);
        // The French A.
        test.Input.KeyDown(Key.Q);
        test.Input.KeyUp(Key.Q);
        // Copying throws, yet the text stays marked and "sea" replaces "tide". The error goes to
        // the log, where ExpectError looks for it.
        test.Input.KeyDown(Key.C);
        test.Input.KeyUp(Key.LeftControl);
        test.Type("sea");
        test.Type("s");
        Assert.Equal("seas", line.Value);
        test.ExpectError("no clipboard");
    }

    [Fact]
    public void Caps_show_the_letters_of_the_players_keyboard()
    {
        using var test = new TestScreens("""{ "has": [{ "name": "cap", "text": "Shift + W, Space", "namesKeys": true }, { "name": "words", "text": "W" }] }""");
        var screen = test.Open();
        // One frame passes with the first layout, so the cap has to follow a change made while it
        // is shown. The text without namesKeys keeps its W.
        test.Frame();
        test.Input.Layout = French;
        test.Frame();
        Assert.Equal(("Shift + Z, Space", "W"), (screen.Find<Text>("cap")!.Shown, screen.Find<Text>("words")!.Shown));
    }

    [Fact]
    public void A_modal_screen_rests_the_caret_and_gives_it_back()
    {
        // Cuts off Chat's opening brace to put "modal" in front; its closing brace ends the whole.
        using var test = new TestScreens($$"""{ "modal": true, {{Chat.TrimStart()[1..]}}""");
        var form = test.Open();
        test.Click(form.Find("line")!);
        // A second copy of the same modal screen lies over the form. The "a" is lost, and a click
        // on the copy's button doesn't take the caret from the form's line for good.
        var message = test.Open();
        test.Type("a");
        Assert.False(test.Input.IsTyping);
        test.Click(message.Find("shop")!);
        message.IsShown = false;
        test.Type("b");
        Assert.Equal("b", form.Find<TextInput>("line")!.Value);
    }
}
