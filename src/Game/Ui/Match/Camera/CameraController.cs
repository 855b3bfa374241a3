using Tidehold.Engine.Ground;
using Tidehold.Engine.Views;

namespace Tidehold.Game.Ui.Match;

/// <summary>
/// Follows the player's hero from behind his side, or stands where scrolling, the minimap or an aimed skill put it.
/// One lives through all scenes.
/// </summary>
public sealed partial class CameraController : Component, ILateUpdated
{
    const float UsualSight = 80, ZoomedSight = 150;
    const float EndFieldOfView = 27, ZoomRate = 4;

    static readonly Vector3 LowestPoint = new(-2.5f, float.MinValue, -20), HighestPoint = new(172, float.MaxValue, 153);

    /// <summary>The red side stands behind the map's other edge.</summary>
    static readonly Vector3 RedShift = new(0, 0, 35);

    /// <summary>Where the camera stands, from its target.</summary>
    public Vector3 offsetBlue = new(0, 22, -17.5f), offsetRed = new(0, 22, 17.5f);

    /// <summary>What it looks at, from its target.</summary>
    public Vector3 upFromGround;

    public Vector3 offsetNearBlue = new(0, -5, 5), offsetFurtherBlue = new(0, 5, -5);
    public Vector3 offsetNearRed = new(0, -5, -5), offsetFurtherRed = new(0, 5, 5);
    public Vector3 offsetNormal;

    /// <summary>The side of the player's hero.</summary>
    public Fraction fraction;
    public CameraDistance cameraDistanceOffset = CameraDistance.Normal;

    /// <summary>Where the camera stands while something else than its target leads it.</summary>
    public Vector3 overridePoint;
    public bool isOverridingByMiniMap, isOverridingByScrolling, isOverridingBySkill;

    /// <summary>Scales the camera's offset from its target.</summary>
    public float multiplierOffset = 1, targetMultiplierOffset = 1;

    /// <summary>How high the hero was thrown.</summary>
    public float knockUpOffset;
    public float shakingOffset;

    /// <summary>The match is over and the camera shows the Nexus.</summary>
    public bool isEndGame;

    float velocity;
    Routine? glide, pan;

    public static CameraController? instance => Peer.Current.Find<CameraController>();

    public static Template Template { get; } = new(nameof(CameraController), made =>
    {
        made.Add(new CameraView { FarClip = UsualSight });
        made.Add<CameraController>();
    });

    public List<CameraView> cam { get; } = [];

    /// <summary>What the camera follows.</summary>
    public SceneObject? target
    {
        get => field.Live();
        set;
    }

    /// <summary>How high the camera stands while scrolling or the observer leads it.</summary>
    public float LedHeight => isOverridingBySkill ? overrideOffset.Y : offsetBlue.Y + GetCameraOffset().Y;

    Vector3 SideOffset => OffsetOf(fraction);

    bool IsLed => isOverridingByScrolling || isOverridingByMiniMap;

    /// <summary>A match begins: the camera belongs to the hero again, whatever the last match left on it.</summary>
    public void OnStartLerpingCam()
    {
        isEndGame = isOverridingBySkill = isOverridingByScrolling = isOverridingByMiniMap = false;
        isZoomIn = isZoomOut = isScreenShaking = false;
        knockUpOffset = shakingOffset = velocity = 0;
        targetMultiplierOffset = 1;
        foreach (var camera in cam) camera.FieldOfView = CameraView.UsualFieldOfView;
        SetSight(UsualSight);
        pan?.Stop();
        glide?.Stop();
        glide = Run(LerpingFieldOfView());
    }

    /// <summary>What the player's setting adds to the side's offset.</summary>
    public Vector3 GetCameraOffset() => (cameraDistanceOffset, fraction) switch
    {
        (CameraDistance.Near, Fraction.Blue) => offsetNearBlue,
        (CameraDistance.Near, _) => offsetNearRed,
        (CameraDistance.Further, Fraction.Blue) => offsetFurtherBlue,
        (CameraDistance.Further, _) => offsetFurtherRed,
        _ => offsetNormal,
    };

    public Vector3 OffsetOf(Fraction side) => side == Fraction.Red ? offsetRed : offsetBlue;

    /// <summary>A way on the player's screen as a way on the ground. The red side looks at the map from its other end.</summary>
    public static Vector3 FromScreen(Vector2 way) =>
        way.AtHeight(0) * (TideholdNetworkManager.instance.currentFraction == Fraction.Red ? -1 : 1);

    public void SetCameraDistance(int mode) => cameraDistanceOffset = (CameraDistance)mode;

    /// <summary>The nearest place from which the camera still looks at the map.</summary>
    public Vector3 WithinMap(Vector3 place)
    {
        var shift = fraction == Fraction.Red ? RedShift : Vector3.Zero;
        return Vector3.Clamp(place, LowestPoint + shift, HighestPoint + shift);
    }

    public void LateUpdate()
    {
        if (isEndGame) Zoom();
        if (isEndGame || target is not { } followed) return;
        var unit = followed.Get<LivingEntity>();
        knockUpOffset = unit?.knockUpHeight ?? 0;
        if (IsLed || unit is { IsDead: true }) Object.Position = overridePoint = WithinMap(overridePoint);
        else if (isOverridingBySkill) Object.Position = overridePoint;
        else Follow(followed.Position);
    }

    protected override void OnCreated()
    {
        if (!Peer.Claim(this))
        {
            Object.Remove();
            return;
        }
        Object.KeepAcrossScenes();
        Object.GetInChildren(cam);
        overridePoint = Object.Position;
    }

    void Follow(Vector3 place)
    {
        // Steps and slopes under the hero don't shake the picture.
        var ground = place with { Y = 0 };
        var sway = new Vector3(shakingOffset, knockUpOffset, 0);
        Object.Position = overridePoint = ground + SideOffset * multiplierOffset + sway + GetCameraOffset();
        Object.Forward = place + upFromGround + sway - Object.Position;
    }

    /// <summary>While the rig backs away from the fallen Nexus, the lens keeps it near.</summary>
    void Zoom()
    {
        var share = 1 - MathF.Exp(-ZoomRate * Peer.Clock.Delta);
        foreach (var camera in cam)
            camera.FieldOfView = float.Lerp(camera.FieldOfView, EndFieldOfView / multiplierOffset, share);
    }

    void SetSight(float distance)
    {
        foreach (var camera in cam) camera.FarClip = distance;
    }
}
