using Tidehold.Engine.Widgets;

namespace Tidehold.Game.Ui.Front;

/// <summary>A few steps as buttons, with a slider below that has a stop for each. Let go, the slider moves to a stop.</summary>
sealed class StepSlider : View
{
    readonly ChoiceGroup steps = null!;
    readonly Slider slider = null!;

    public ChoiceGroup Steps => steps;
    public float[] Stops { get; set; } = [0, 0.5f, 1];

    /// <summary>From where on each step is chosen during a drag. Without them only its very stop chooses it.</summary>
    public float[]? Thresholds { get; set; }

    protected override void OnBound()
    {
        steps.Chosen.Add(step =>
        {
            if (slider.PressedBy == 0) slider.Value = Stops[step];
        });
        slider.Changed.Add(value =>
        {
            if (StepAt(value) is >= 0 and var step && step != steps.Selected) steps.Select(step);
        });
        slider.Events.Up.Add(_ => steps.Select(Thresholds != null ? steps.Selected : NearestStep()));
    }

    int NearestStep() => Stops.Index().MinBy(stop => MathF.Abs(stop.Item - slider.Value)).Index;

    int StepAt(float value) => Thresholds == null ? Array.IndexOf(Stops, value) : Array.FindLastIndex(Thresholds, threshold => value >= threshold);
}
