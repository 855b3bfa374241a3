using Tidehold.Engine.Widgets;

namespace Tidehold.Tests;

/// <summary>A player's hands and eyes on screens without a window. Everything goes through the real input, so what is covered can't be pressed.</summary>
public abstract class Hands
{
    public abstract Screens Screens { get; }

    public Input Input => Screens.Input;

    public static Vector2 Middle(Widget widget) => Vector2.Transform(widget.Size / 2, widget.ToScreen);

    /// <summary>The widget of a name: the one that shows on the front-most screen, or else a hidden one.</summary>
    public T Widget<T>(string name) where T : Widget
    {
        var named = new List<T>();
        foreach (var screen in Screens.Open.Reverse()) Collect(screen, name, named);
        return named.Find(widget => widget.IsActive) ?? named.FirstOrDefault() ?? throw new KeyNotFoundException($"No {typeof(T).Name} '{name}' is open.");
    }

    public string Text(string name) => Widget<Text>(name).Value;

    public bool IsSeen(string name) => Widget<Widget>(name) is { IsActive: true, Opacity: > 0 };

    /// <summary>Whether a layout is open and shown, as "front/message".</summary>
    public bool IsOpen(string layout) => Screens.Open.Any(screen => screen.Name == layout && screen.IsActive);

    /// <summary>The texts that show within a widget, in the order of the layout.</summary>
    public string[] Lines(string zone) => [.. ShownTexts(Widget<Widget>(zone)).Select(text => text.Value)];

    /// <summary>Whether these words show anywhere.</summary>
    public bool Reads(string words) => Saying(words) != null;

    public void Press(Widget widget, int pointer = 0)
    {
        Pause();
        Input.PointerDown(pointer, Middle(widget));
        Step();
    }

    public void MoveTo(Vector2 place, int pointer = 0)
    {
        Input.PointerMove(pointer, place);
        Step();
    }

    public void LetGo(int pointer = 0) => LetGo(Input.Pointers.First(known => known.Id == pointer).Position, pointer);

    public void LetGo(Vector2 at, int pointer = 0)
    {
        Input.PointerUp(pointer, at);
        Step();
    }

    public void Click(Widget widget)
    {
        Assert.True(widget.IsActive, $"{widget} is not shown.");
        Press(widget);
        LetGo();
    }

    public void Click(string name) => Click(Widget<Widget>(name));

    /// <summary>Clicks where these words stand.</summary>
    public void ClickOn(string words) => Click(Saying(words) ?? throw new KeyNotFoundException($"Nothing says '{words}'."));

    public void Hold(Key key)
    {
        Pause();
        HoldAtOnce(key);
    }

    public void LetGo(Key key)
    {
        Input.KeyUp(key);
        Step();
    }

    public void Strike(Key key)
    {
        Hold(key);
        LetGo(key);
    }

    /// <summary>Strikes a key without a look at what has come up, as in the middle of a fight.</summary>
    public void StrikeAtOnce(Key key)
    {
        HoldAtOnce(key);
        LetGo(key);
    }

    public void Type(string text)
    {
        foreach (var letter in text.EnumerateRunes()) Input.Letter(letter.Value);
        Step();
    }

    /// <summary>Clicks into an input and types.</summary>
    public void Type(string input, string text)
    {
        Click(input);
        Type(text);
    }

    /// <summary>Lets a frame pass.</summary>
    protected abstract void Step();

    void HoldAtOnce(Key key)
    {
        Input.KeyDown(key);
        Step();
    }

    /// <summary>Looks at what has come up by itself before he presses anything.</summary>
    void Pause()
    {
        while (Screens.Open.Any(static screen => screen.IsTooNew)) Step();
    }

    Text? Saying(string words) =>
        Screens.Open.Reverse().Where(screen => screen.IsActive).SelectMany(ShownTexts).FirstOrDefault(text => text.Value == words);

    /// <summary>The nearest ones first.</summary>
    static void Collect<T>(Widget widget, string name, List<T> found) where T : Widget
    {
        foreach (var child in widget.Children)
            if (child is T named && child.Name == name) found.Add(named);
        foreach (var child in widget.Children) Collect(child, name, found);
    }

    static IEnumerable<Text> ShownTexts(Widget widget) =>
        widget.Children.Where(child => child.IsShown).SelectMany(child => child is Text text ? [text] : ShownTexts(child));
}
