using System.Globalization;
using Raylib_cs;
using Tidehold.Engine;

namespace Tidehold.Client.Window;

/// <summary>
/// Reports keys and letters in the order in which they were typed. Raylib queues the two apart: each letter belongs to the next key
/// that writes.
/// </summary>
/// <param name="isDown">Whether a key is down now, at the end of the frame.</param>
/// <param name="isCapsLocked">Whether Shift writes small letters, and its absence capitals.</param>
sealed class Keystrokes(Input input, Func<KeyboardKey, bool> isDown, Func<bool> isCapsLocked)
{
    readonly List<Key> tappedModifiers = [];

    /// <param name="struck">The keys that went down in the frame.</param>
    /// <param name="letters">What they wrote, as code points.</param>
    public void Report(List<KeyboardKey> struck, List<int> letters)
    {
        var writing = 0;
        foreach (var key in struck)
            if (Writes(key)) writing++;
        var letter = 0;
        // A held key repeats its letter without being struck again.
        while (letter < letters.Count - writing) input.Letter(letters[letter++]);
        var silent = writing - letters.Count;
        var (isControlDown, isShiftDown) = (input.IsControlHeld, input.IsShiftHeld);
        tappedModifiers.Clear();
        foreach (var raw in struck)
        {
            var key = KeyOf(raw);
            var writes = Writes(raw);
            if (writes && isControlDown)
            {
                // With Control a key writes nothing. One that wrote was struck after Control was let go.
                if (silent > 0 || isDown(KeyboardKey.LeftControl) || isDown(KeyboardKey.RightControl)) (writes, silent) = (false, silent - 1);
                else isControlDown = LetGo(Key.LeftControl, Key.RightControl);
            }
            if (writes && isShiftDown && letter < letters.Count && IsAfterShift(letters[letter])) isShiftDown = LetGo(Key.LeftShift, Key.RightShift);
            // Struck again within the frame, it was let go in between.
            input.KeyUp(key);
            input.KeyDown(key);
            if (writes && letter < letters.Count) input.Letter(letters[letter++]);
            isControlDown |= key is Key.LeftControl or Key.RightControl;
            if (isDown(raw)) continue;
            // A tap shorter than a frame is never seen as released. A modifier lasts for the taps after it.
            if (key is >= Key.LeftShift and <= Key.RightSuper) tappedModifiers.Add(key);
            else input.KeyUp(key);
        }
        foreach (var key in tappedModifiers) input.KeyUp(key);
        while (letter < letters.Count) input.Letter(letters[letter++]);
    }

    /// <summary>The number pad's Enter is one like the other.</summary>
    public static Key KeyOf(KeyboardKey key) => key == KeyboardKey.KpEnter ? Key.Enter : (Key)key;

    static bool Writes(KeyboardKey key) => key is < KeyboardKey.Escape or >= KeyboardKey.Kp0 and < KeyboardKey.KpEnter or KeyboardKey.KpEqual;

    /// <summary>Whether Shift was let go in this frame before a letter was typed: with it, that would be a capital.</summary>
    bool IsAfterShift(int letter)
    {
        if (isDown(KeyboardKey.LeftShift) || isDown(KeyboardKey.RightShift)) return false;
        return CharUnicodeInfo.GetUnicodeCategory(letter) != (isCapsLocked() ? UnicodeCategory.LowercaseLetter : UnicodeCategory.UppercaseLetter);
    }

    bool LetGo(Key left, Key right)
    {
        input.KeyUp(left);
        input.KeyUp(right);
        return false;
    }
}
