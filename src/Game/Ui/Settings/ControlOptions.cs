/*
 * Ties the targeting, aiming and camera controls to the settings, each with a reader that Load
 * runs and a writer that runs on a change. One further callback makes the camera speed slider
 * depend on the chosen rotation mode.
 */
using Tidehold.Engine.Widgets;

namespace Tidehold.Game.Ui.Settings;

/// <summary>Targeting, aiming and looking around.</summary>
public sealed class ControlOptions : OptionPage
{
    readonly ChoiceGroup allTargetingProrityModeBtn = null!, allRotateCameraModeBtn = null!;
    readonly Toggle attackWhileMovingBtn = null!;
    readonly PercentSlider abilityWheelSensitivityScrollbar = null!, rotateCameraSpeedScrollbar = null!;

    protected override void OnBound()
    {
        // The casts rely on buttons standing in the enum's order: place 0 is LowerHPPercent, 2 is
        // Nearest.
        Bind(allTargetingProrityModeBtn, () => (int)Options.targetingPriority, mode => Options.targetingPriority = (TargetingPriorityModeBtn)mode);
        Bind(attackWhileMovingBtn, () => Options.isCanAttackWhileMoving, isOn => Options.isCanAttackWhileMoving = isOn);
        Bind(abilityWheelSensitivityScrollbar, () => Options.abilityWheelSensitivity, percent => Options.abilityWheelSensitivity = percent);
        Bind(allRotateCameraModeBtn, () => (int)Options.rotateCameraMode, mode => Options.rotateCameraMode = (RotateCameraModeBtn)mode);
        Bind(rotateCameraSpeedScrollbar, () => Options.cameraSpeed, percent => Options.cameraSpeed = percent);
        // Runs beside the writer that Bind added to the same Chosen. With Close the slider is
        // locked, but its stored speed is kept for the other modes.
        allRotateCameraModeBtn.Chosen.Add(mode => rotateCameraSpeedScrollbar.IsInteractable = mode != (int)RotateCameraModeBtn.Close);
    }
}
