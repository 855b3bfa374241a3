namespace Tidehold.Game.Ui.Match;

/// <summary>Who waits to come back can drag the map about under his pointer.</summary>
public sealed class CameraRotatingWhenDead : Component
{
    const float UnitsPerPixel = 0.075f;

    protected override void OnCreated() => BtnControllerInGame.instance!.deadOverlay.Events.Drag.Add(OnDragCamera);

    static void OnDragCamera(Pointer pointer)
    {
        if (CameraController.instance is not { } camera) return;
        var sign = TideholdNetworkManager.instance.currentFraction == Fraction.Red ? 1 : -1;
        camera.overridePoint = camera.Object.Position + new Vector3(pointer.Delta.X, 0, pointer.Delta.Y) * (sign * UnitsPerPixel);
    }
}
