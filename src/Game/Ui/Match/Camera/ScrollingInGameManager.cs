/*
 * Lets the player look away from the hero while he holds a stick or drags an area. Grab records
 * the pointer and where the camera stood; each Update then turns that pointer into a new
 * overridePoint and raises isOverridingByScrolling, which makes CameraController stand there in
 * its LateUpdate. When the pointer lifts, the flag falls and scrolling no longer leads the camera.
 */
using Tidehold.Engine.Widgets;
using Tidehold.Game.Ui.Settings;

namespace Tidehold.Game.Ui.Match;

/// <summary>Looking around without moving the hero: by a stick that pushes the camera, or an area that drags it.</summary>
public sealed class ScrollingInGameManager : Component, IUpdated
{
    const float SlowestStick = 0.5f, SlowestSlide = 0.2f;
    const float StickRadius = 26;

    readonly Widget joyStick = null!, thumb = null!, slide = null!;

    Pointer? holder;
    Vector3 originalCamPos;

    public RotateCameraModeBtn scrollingMode { get; private set; }

    /// <summary>World units for a unit of input.</summary>
    public float scrollIntensity { get; private set; } = 1;

    public void Update()
    {
        if (CameraController.instance is not { } camera) return;
        // The mouse is one pointer for ever: its next press elsewhere must not count.
        if (holder is not { IsDown: true, Pressed.IsActive: true }) holder = null;
        camera.isOverridingByScrolling = holder != null;
        if (holder == null)
        {
            thumb.AnchoredPosition = Vector2.Zero;
            return;
        }
        var place = camera.Object.Position;
        // The stick sets a speed, so the camera moves on while it is pushed; the slide sets a
        // place, counted from where the drag began, and the camera covers half of the rest in each
        // reference frame.
        var next = scrollingMode == RotateCameraModeBtn.Joystick
            ? place + OnGround(Push(holder)) * CameraController.ReferenceFrames
            : CameraController.Approach(place, originalCamPos + OnGround(holder.Position - holder.Start));
        camera.overridePoint = next with { Y = camera.LedHeight };
    }

    protected override void OnCreated()
    {
        Screens.Current!.Show("match/look", this);
        joyStick.Events.Down.Add(Grab);
        slide.Events.Down.Add(Grab);
        Listen(OptionSettingManager.instance.onApplySetting, ApplySettings);
        ApplySettings();
    }

    void ApplySettings()
    {
        var options = OptionSettingManager.instance;
        scrollingMode = options.rotateCameraMode;
        joyStick.IsShown = scrollingMode == RotateCameraModeBtn.Joystick;
        slide.IsShown = scrollingMode == RotateCameraModeBtn.Slide;
        // At a cameraSpeed of 50 the slide gets 0.2 + 0.8 * 0.5 = 0.6, the stick 0.75.
        scrollIntensity = float.Lerp(slide.IsShown ? SlowestSlide : SlowestStick, 1, options.cameraSpeed / 100f);
    }

    void Grab(Pointer pointer)
    {
        // A second pointer can't take over while the first is down.
        if (holder is { IsDown: true } && holder != pointer || CameraController.instance is not { } camera) return;
        (holder, originalCamPos) = (pointer, camera.Object.Position);
    }

    Vector2 Push(Pointer pointer)
    {
        var push = pointer.Position - joyStick.ScreenPosition;
        // Inside the radius the push grows with the distance, 13 giving 0.5; beyond it the length
        // stays 1. In the middle the radius keeps the divisor above zero.
        push /= MathF.Max(StickRadius, push.Length());
        thumb.AnchoredPosition = push * StickRadius;
        return push;
    }

    Vector3 OnGround(Vector2 input) => CameraController.FromScreen(input) * scrollIntensity;
}
