namespace Tidehold.Game.Ui.Match;

/// <summary>Who waits to come back can drag the map about under his pointer.</summary>
public sealed class CameraRotatingWhenDead : Component
{
    const float UnitsPerPixel = 0.075f;

    protected override void OnCreated() => BtnControllerInGame.instance!.deadOverlay.Events.Drag.Add(OnDragCamera);

    static void OnDragCamera(Pointer pointer)
    {
        if (CameraController.instance is not { } camera) return;
        camera.overridePoint = camera.Object.Position - CameraController.FromScreen(pointer.Delta) * UnitsPerPixel;
    }
}
