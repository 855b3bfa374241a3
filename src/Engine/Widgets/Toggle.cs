namespace Tidehold.Engine.Widgets;

/// <summary>A switch. Of its parts "on" and "off" it shows the one that holds.</summary>
public sealed class Toggle : Button
{
    bool isOn;

    public bool IsOn
    {
        get => isOn;
        set
        {
            var changed = isOn != value;
            isOn = value;
            ShowState();
            if (changed) Changed.Invoke(value);
        }
    }

    public Callbacks<bool> Changed { get; } = new();

    protected override void OnClicked() => IsOn = !IsOn;

    internal override void OnBuilt() => ShowState();

    void ShowState()
    {
        if (Find("on") is { } on) on.IsShown = isOn;
        if (Find("off") is { } off) off.IsShown = !isOn;
    }
}
