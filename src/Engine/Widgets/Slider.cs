namespace Tidehold.Engine.Widgets;

/// <summary>A value on a line. Its part "fill" reaches up to the value, its part "knob" stands on it.</summary>
public sealed class Slider : Image
{
    const float OffOpacity = 0.4f;

    float value;

    /// <summary>The value at the right end; the left one is 0.</summary>
    public float Most { get; set; } = 1;

    /// <summary>One that is off ignores pointers and looks faint.</summary>
    public bool IsInteractable
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            Opacity = value ? 1 : OffOpacity;
        }
    } = true;

    /// <summary>Tells every change, also one that code made.</summary>
    public Callbacks<float> Changed { get; } = new();

    public float Value
    {
        get => value;
        set
        {
            value = float.IsNaN(value) ? 0 : Math.Clamp(value, 0, Most);
            if (this.value == value) return;
            this.value = value;
            ShowValue();
            Changed.Invoke(value);
        }
    }

    float Share => Most > 0 ? value / Most : 0;

    Widget? Knob => Find("knob");

    internal override bool TakesPresses => true;
    internal override bool TakesDrags => true;
    internal override void OnBuilt() => ShowValue();

    internal override void OnDown(Pointer pointer)
    {
        base.OnDown(pointer);
        Follow(pointer);
    }

    internal override void OnDrag(Pointer pointer)
    {
        base.OnDrag(pointer);
        Follow(pointer);
    }

    void ShowValue()
    {
        if (Find("fill") is { } fill) fill.AnchorMax = fill.AnchorMax with { X = Share };
        if (Knob is not { } knob) return;
        // Its pivot moves along, so that it never reaches over an end, where no pointer would find it.
        knob.AnchorMin = knob.AnchorMin with { X = Share };
        knob.AnchorMax = knob.AnchorMax with { X = Share };
        knob.Pivot = knob.Pivot with { X = Share };
    }

    void Follow(Pointer pointer)
    {
        var width = Knob?.Size.X ?? 0;
        if (IsInteractable) Value = (FromScreen(pointer.Position).X - width / 2) / MathF.Max(Size.X - width, 1) * Most;
    }
}
