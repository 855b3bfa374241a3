using Tidehold.Engine.Widgets;
using Tidehold.Game.Ui.Settings;

namespace Tidehold.Game.Ui.Front;

/// <summary>The picture's resolution, quality and frame rate. The first two act at once.</summary>
sealed class GeneralOptions : OptionPage
{
    const int UltraParticles = 2;

    readonly StepSlider hdDisplay = null!, displayQuality = null!, particleQuality = null!;
    readonly Toggle highFPSBtn = null!;

    protected override void OnBound()
    {
        displayQuality.Stops = [0, 0.33f, 0.66f, 1];
        displayQuality.Thresholds = [0, 0.33f, 0.66f, 0.9f];
        Bind(hdDisplay.Steps, () => (int)Options.hdDisplayQuality, step => Options.SetHDDisplay(step));
        Bind(displayQuality.Steps, () => (int)Options.displayQuality, step => Options.SetDisplayQuality(step));
        // Nothing reads this one, so it isn't stored.
        Bind(particleQuality.Steps, static () => UltraParticles, static _ => { });
        Bind(highFPSBtn, () => Options.isHighFPS, isOn => Options.isHighFPS = isOn);
    }
}
