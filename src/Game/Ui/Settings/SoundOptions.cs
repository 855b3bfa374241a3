/*
 * Connects two percent sliders with Options.bgmSound and Options.fxSound, handing Bind a getter
 * and a setter for each.
 */
namespace Tidehold.Game.Ui.Settings;

/// <summary>The two volumes.</summary>
public sealed class SoundOptions : OptionPage
{
    readonly PercentSlider bgmSoundScrollbar = null!, fxSoundScrollbar = null!;

    protected override void OnBound()
    {
        Bind(bgmSoundScrollbar, () => Options.bgmSound, percent => Options.bgmSound = percent);
        Bind(fxSoundScrollbar, () => Options.fxSound, percent => Options.fxSound = percent);
    }
}
