using System.Text;
using System.Text.RegularExpressions;

namespace Tidehold.Engine.Widgets;

/// <summary>
/// A line that the player writes. Its part "text" shows the line, "placeholder" stands there while it is empty,
/// "caret" is where the next letter goes and "selection" lies under what is marked.
/// </summary>
public sealed partial class TextInput : Image
{
    string value = "";
    int caret;
    int anchor;
    float scroll;
    double blinkFrom;
    bool hasMarkedAll;
    double focusedAt;

    /// <summary>What the player has pasted, until it arrives.</summary>
    Task<string>? pasted;

    public Callbacks<string> Changed { get; } = new();

    /// <summary>The player finished: with Enter, or by going elsewhere.</summary>
    public Callbacks<string> Ended { get; } = new();

    /// <summary>The player pressed Enter. Where somebody listens, that Enter presses no button. The caret stays.</summary>
    public Callbacks<string> Submitted { get; } = new();

    public int MaxLength { get; set; } = 100;

    /// <summary>Shows dots in place of letters, and gives none of them to the clipboard.</summary>
    public bool IsSecret { get; set; }

    /// <summary>A name to be replaced rather than gone on with: the first click marks all of it.</summary>
    public bool MarksAll { get; set; }

    /// <summary>The field's look while it has the focus.</summary>
    public Panel? FocusedPanel { get; set; }

    public bool IsFocused => Screen?.Screens.Focused == this;

    public string Value
    {
        get => value;
        set
        {
            value ??= "";
            if (this.value == value) return;
            this.value = value;
            caret = anchor = value.Length;
            Refresh();
            Changed.Invoke(value);
        }
    }

    internal override bool TakesPresses => true;
    internal override bool TakesDrags => true;

    internal override void OnBuilt()
    {
        // What the layout wrote into the line is its first value.
        if (value.Length == 0) value = Find<Text>("text")?.Value ?? "";
        Refresh();
    }

    internal override void OnDown(Pointer pointer)
    {
        base.OnDown(pointer);
        var screens = Screen!.Screens;
        if (!IsFocused) focusedAt = screens.Now;
        hasMarkedAll = MarksAll && screens.Now < focusedAt + Pointer.SecondsOfADoubleClick;
        screens.Focused = this;
        if (hasMarkedAll) return;
        caret = anchor = PlaceAt(pointer);
        Refresh();
    }

    internal override void OnDrag(Pointer pointer)
    {
        base.OnDrag(pointer);
        if (!IsFocused || hasMarkedAll) return;
        caret = PlaceAt(pointer);
        Refresh();
    }

    internal void OnFocusChanged()
    {
        pasted = null;
        if (!IsFocused) Ended.Invoke(value);
        else (anchor, caret) = (0, value.Length);
        Refresh();
    }

    /// <summary>Takes an Enter; says whether it is not for a button.</summary>
    internal bool Submit()
    {
        if (Submitted.IsEmpty) Ended.Invoke(value);
        else Submitted.Invoke(value);
        return !Submitted.IsEmpty;
    }

    internal void Type(int codePoint)
    {
        if (Rune.IsValid(codePoint) && !Rune.IsControl(new Rune(codePoint))) Insert(new Rune(codePoint).ToString());
    }

    /// <summary>Takes a key that edits; says whether it did.</summary>
    internal bool Press(Key key, Input input)
    {
        switch (key)
        {
            case Key.Backspace or Key.Delete when caret != anchor:
                Insert("");
                return true;
            case Key.Backspace:
                anchor = Before(caret);
                Insert("");
                return true;
            case Key.Delete:
                anchor = After(caret);
                Insert("");
                return true;
            case Key.Left:
                return MoveTo(Before(caret), input);
            case Key.Right:
                return MoveTo(After(caret), input);
            case Key.Home:
                return MoveTo(0, input);
            case Key.End:
                return MoveTo(value.Length, input);
            default:
                return input.IsControlHeld && PressWithControl(input.Layout.LetterOn(key), input);
        }
    }

    bool PressWithControl(char letter, Input input)
    {
        switch (letter)
        {
            case 'A':
                (anchor, caret) = (0, value.Length);
                Refresh();
                return true;
            case 'C' or 'X':
                if (!IsSecret && caret != anchor) input.WriteClipboard(value[Math.Min(caret, anchor)..Math.Max(caret, anchor)]);
                if (letter == 'X' && !IsSecret) Insert("");
                return true;
            case 'V':
                pasted = input.ReadClipboard();
                Paste();
                return true;
            default:
                return false;
        }
    }

    /// <summary>Once a frame while it has the focus: takes what was pasted, and lets the caret blink.</summary>
    internal void Tick(double now)
    {
        Paste();
        if (blinkFrom < 0) blinkFrom = now;
        if (Find("caret") is { } mark) mark.IsShown = (now - blinkFrom) % 1 < 0.6;
    }

    /// <summary>The program that holds the clipboard may take its time.</summary>
    void Paste()
    {
        if (pasted is not { IsCompleted: true } text) return;
        pasted = null;
        if (text.IsCompletedSuccessfully) Insert(string.Join(' ', LineBreaks.Split(text.Result).Where(static part => part.Length > 0)));
    }

    /// <summary>With tabs and everything else that has no place in a line.</summary>
    [GeneratedRegex(@"\p{Cc}+")]
    private static partial Regex LineBreaks { get; }

    bool MoveTo(int place, Input input)
    {
        caret = place;
        if (!input.IsShiftHeld) anchor = caret;
        Refresh();
        return true;
    }

    /// <summary>Puts a text in place of what is marked.</summary>
    void Insert(string text)
    {
        var (start, end) = (Math.Min(caret, anchor), Math.Max(caret, anchor));
        var room = MaxLength - (value.Length - (end - start));
        if (text.Length > room) text = text[..Math.Max(0, room)];
        if (text.Length > 0 && char.IsHighSurrogate(text[^1])) text = text[..^1];
        var before = value;
        value = value[..start] + text + value[end..];
        caret = anchor = start + text.Length;
        Refresh();
        if (value != before) Changed.Invoke(value);
    }

    int Before(int place) => place == 0 ? 0 : place - (place > 1 && char.IsLowSurrogate(value[place - 1]) ? 2 : 1);

    int After(int place) => place == value.Length ? place : place + (char.IsHighSurrogate(value[place]) ? 2 : 1);

    string Shown => IsSecret ? new string('•', value.Length) : value;

    void Refresh()
    {
        blinkFrom = -1;
        if (Find<Text>("text") is not { } text) return;
        text.Value = Text.Plain(Shown);
        if (Find("placeholder") is { } placeholder) placeholder.IsShown = value.Length == 0;
        ScrollToCaret(text);
        if (Find("caret") is { } mark)
        {
            mark.IsShown = IsFocused;
            mark.AnchoredPosition = mark.AnchoredPosition with { X = WidthTo(text, caret) - scroll };
        }
        if (Find("selection") is not { } selection) return;
        selection.IsShown = IsFocused && caret != anchor;
        var (from, to) = (WidthTo(text, Math.Min(caret, anchor)), WidthTo(text, Math.Max(caret, anchor)));
        selection.AnchoredPosition = selection.AnchoredPosition with { X = from - scroll };
        selection.SizeOffset = selection.SizeOffset with { X = to - from };
    }

    /// <summary>A line that is longer than the field moves, so that the caret stays in sight.</summary>
    void ScrollToCaret(Text text)
    {
        const float CaretRoom = 4;
        var whole = WidthTo(text, value.Length) + CaretRoom;
        if (IsFocused)
        {
            var (room, at) = (text.Parent!.Size.X, WidthTo(text, caret));
            scroll = MathF.Min(MathF.Max(scroll, at + CaretRoom - room), MathF.Min(at, MathF.Max(whole - room, 0)));
        }
        else scroll = 0;
        text.FitsWidth = false;
        text.SizeOffset = text.SizeOffset with { X = whole };
        text.AnchoredPosition = text.AnchoredPosition with { X = -scroll };
    }

    int PlaceAt(Pointer pointer)
    {
        if (Find<Text>("text") is not { } text) return value.Length;
        var x = text.FromScreen(pointer.Position).X;
        var place = 0;
        while (place < value.Length && (WidthTo(text, place) + WidthTo(text, After(place))) / 2 < x) place = After(place);
        return place;
    }

    float WidthTo(Text text, int place) => text.WidthOf(Text.Plain(Shown[..place]));
}
