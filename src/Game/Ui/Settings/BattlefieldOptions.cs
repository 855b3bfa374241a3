/*
 * Ties the battlefield controls to the settings through Bind, which registers a loader for Load
 * and a writer for the player's changes. The writers change the settings in memory; storing them
 * takes a separate save.
 */
using Tidehold.Engine.Widgets;

namespace Tidehold.Game.Ui.Settings;

/// <summary>How the battlefield is shown.</summary>
public sealed class BattlefieldOptions : OptionPage
{
    readonly ChoiceGroup allCameraDistanceModeBtn = null!;
    readonly Toggle displayFogBtn = null!;

    /// <summary>The menu has it on another page.</summary>
    readonly Toggle? highFPSBtn = null;

    protected override void OnBound()
    {
        // The button's place is the enum's value: 2 selects Far.
        Bind(allCameraDistanceModeBtn, () => (int)Options.cameraDistance, mode => Options.cameraDistance = (CameraDistanceModeBtn)mode);
        Bind(displayFogBtn, () => Options.isFog, isOn => Options.isFog = isOn);
        if (highFPSBtn != null) Bind(highFPSBtn, () => Options.isHighFPS, isOn => Options.isHighFPS = isOn);
    }
}
