/*
 * Hands Keystrokes the keys struck and the letters written in a single frame and checks what
 * reaches the text field or the skill buttons. Keys and letters come as two separate lists, so
 * Report has to match them up again. The delegates given to its constructor tell which keys are
 * still down and whether Caps Lock is on.
 */
using Raylib_cs;
using Tidehold.Client.Window;
using Tidehold.Engine.Content;
using Tidehold.Engine.Widgets;
using static Raylib_cs.KeyboardKey;

namespace Tidehold.Client.Tests.Window;

public sealed class KeystrokeTests
{
    /// <summary>What was typed in one frame, what it wrote, and what came of it: each "|" is an Enter.</summary>
    public static TheoryData<KeyboardKey[], string, string> Frames => new()
    {
        { [S, O, O, N, Enter, G, G], "soongg", "soon|gg" },
        { [A, KpEnter, Kp2], "a2", "a|2" },
        // A held key repeats; a dead one writes with the next; AltGr writes.
        { [Enter], "ooo", "ooo|" },
        { [Apostrophe, E, Enter], "é", "é|" },
        { [RightAlt, Q, Enter], "@", "@|" },
        // The left Control was let go before the letter; the right one is still down.
        { [LeftControl, V, V, Enter], "v", "copiedv|" },
        { [X, RightControl, V], "x", "xcopied" },
    };

    [Theory, MemberData(nameof(Frames))]
    public void Keys_and_letters_of_a_frame_act_in_the_order_typed(KeyboardKey[] struck, string letters, string expected)
    {
        using var test = new TestPeer();
        var screens = new Screens(test.Peer, new ScreenStore(ContentFolder.Find()));
        var line = test.Peer.Run(() => screens.Show("match/chat")).Find<TextInput>("inputField")!;
        var written = "";
        // Moves the submitted text into written and empties the field, so written plus the field's
        // rest shows where each Enter fell: "soon|gg".
        line.Submitted.Add(text => (written, line.Value) = ($"{written}{text}|", ""));
        screens.Focused = line;
        // A fixed, already completed answer keeps the test off the machine's own clipboard.
        screens.Input.ReadClipboard = static () => Task.FromResult("copied");

        // Only the right Control counts as still down, and only in rows that strike it. With the
        // left one, two V's and a single "v" mean that one V pasted and the other wrote.
        new Keystrokes(screens.Input, key => key == RightControl && struck.Contains(key), isCapsLocked: static () => false).Report([.. struck], [.. letters.Select(letter => (int)letter)]);
        test.Frames(1);
        Assert.Equal(expected, written + line.Value);
    }

    [Theory]
    [InlineData("q", "cast")]
    [InlineData("Q", "learn")]
    [InlineData("Qq", "learn cast")]
    [InlineData("й", "cast")]
    [InlineData("ض", "cast")]
    [InlineData("Q", "cast", true)]
    [InlineData("q", "learn", true)]
    public void A_skill_key_struck_as_Shift_is_let_go_does_what_its_letter_tells(string letters, string expected, bool isCapsLocked = false)
    {
        using var test = new TestPeer();
        var screens = new Screens(test.Peer, new ScreenStore(ContentFolder.Find()));
        var skill = test.Peer.Run(() => screens.Show("match/hud")).Find("skill1")!;
        var levelUp = skill.Find<Button>("levelUpBtn")!;
        levelUp.IsShown = true;
        List<string> done = [];
        skill.Find<Button>("button")!.Clicked.Add(() => done.Add("cast"));
        levelUp.Clicked.Add(() => done.Add("learn"));
        // Shift goes down a frame earlier and no release is passed on, while isDown below denies
        // every key. The case of the letter is left to tell the two actions apart.
        screens.Input.KeyDown(Key.LeftShift);
        test.Frames(1);

        // Each letter is paired with a strike of the same key Q, whatever the letter is, so "Qq"
        // is two strikes. Caps Lock turns the meaning round: "Q" then casts.
        new Keystrokes(screens.Input, isDown: static _ => false, () => isCapsLocked).Report([.. letters.Select(_ => Q)], [.. letters.Select(letter => (int)letter)]);
        test.Frames(1);
        Assert.Equal(expected, string.Join(' ', done));
    }
}
