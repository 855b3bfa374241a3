using Tidehold.Engine.Widgets;

namespace Tidehold.Game.Ui.Settings;

/// <summary>A slider for whole percents, with its number beside it.</summary>
public sealed class PercentSlider : View
{
    readonly Slider slider = null!;
    readonly Text percentage = null!;

    /// <summary>A picture that fills with the slider.</summary>
    readonly Image? level = null;

    public Callbacks<int> Changed { get; } = new();

    public bool IsInteractable
    {
        get => slider.IsInteractable;
        set => (slider.IsInteractable, percentage.Opacity) = (value, value ? 1 : 0.4f);
    }

    public int Percent
    {
        get => (int)slider.Value;
        set
        {
            slider.Value = value;
            ShowPercent();
        }
    }

    protected override void OnBound()
    {
        // Counted in percents, not shares: 0.53 × 100 is 52 in single precision.
        slider.Most = 100;
        slider.Changed.Add(_ =>
        {
            ShowPercent();
            Changed.Invoke(Percent);
        });
    }

    void ShowPercent()
    {
        percentage.Value = $"{Percent}%";
        level?.FillAmount = slider.Value / slider.Most;
    }
}
