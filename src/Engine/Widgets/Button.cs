namespace Tidehold.Engine.Widgets;

public enum ButtonState
{
    Normal,
    Hovered,
    Pressed,
    Off,
}

/// <summary>A clickable widget.</summary>
public class Button : Image
{
    /// <summary>What a press does. Code may replace it at any time.</summary>
    public Callbacks Clicked { get; } = new();

    public bool IsInteractable { get; set; } = true;

    /// <summary>How it looks in each state.</summary>
    public ButtonLook? Look { get; set; }

    /// <summary>The key that does the same as a pointer. It works wherever a pointer would reach the button.</summary>
    public Key Key { get; set; }

    /// <summary>Another key that presses it, and is not written on its cap.</summary>
    public Key SecondKey { get; set; }

    /// <summary>The key counts only together with Shift.</summary>
    public bool NeedsShift { get; set; }

    /// <summary>A look that it keeps whatever happens to it, for the gallery.</summary>
    public ButtonState? FixedState { get; set; }

    public ButtonState State =>
        FixedState ?? (!IsInteractable ? ButtonState.Off : PressedBy > 0 ? ButtonState.Pressed : HoveredBy > 0 ? ButtonState.Hovered : ButtonState.Normal);

    /// <summary>Does what a press does.</summary>
    public void Click()
    {
        if (!IsInteractable) return;
        OnClicked();
        Clicked.Invoke();
    }

    protected virtual void OnClicked() { }

    internal override bool TakesPresses => true;

    internal override void OnClick(Pointer pointer)
    {
        base.OnClick(pointer);
        Click();
    }
}
