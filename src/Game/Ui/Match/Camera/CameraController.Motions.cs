namespace Tidehold.Game.Ui.Match;

/// <summary>What moves the camera beyond following: the glide at the start, the view of the Nexus, aiming far, and shaking.</summary>
public sealed partial class CameraController
{
    const float GlideTime = 2, CloseEnough = 0.1f;
    const float ReferenceFrameRate = 30;
    const float PanTime = 0.5f, ZoomOutTime = 1.25f, ZoomInTime = 0.5f;

    /// <summary>After a far skill: the time for its casting to begin, and how long the view stays wide once that is over.</summary>
    const float SecondsToCasting = 0.05f, SecondsAfterCasting = 0.35f;

    const float ShakeRadiansASecond = 60;

    /// <summary>The hero aims a skill that reaches far.</summary>
    public bool isZoomOut;

    /// <summary>The camera comes back from that.</summary>
    public bool isZoomIn;
    public bool isScreenShaking;

    /// <summary>The side's offset as the aimed skill stretches it.</summary>
    public Vector3 overrideOffset;

    /// <summary>This frame's length in frames of the reference rate, to which the speeds of looking around refer.</summary>
    public static float ReferenceFrames => Peer.Current.Clock.Delta * ReferenceFrameRate;

    /// <summary>One frame's way towards a goal: half of what is left in each reference frame.</summary>
    public static Vector3 Approach(Vector3 place, Vector3 goal) => Vector3.Lerp(goal, place, MathF.Pow(0.5f, ReferenceFrames));

    /// <summary>Shows a Nexus, whose fall ended the match.</summary>
    public void SetEndGameToNexus(SceneObject nexus)
    {
        isEndGame = true;
        glide?.Stop();
        pan?.Stop();
        pan = Run(PanToNexus(nexus.Position + SideOffset * multiplierOffset, nexus.Position));
    }

    public IEnumerator<Wait> LerpingFieldOfView()
    {
        while (MathF.Abs(multiplierOffset - targetMultiplierOffset) > CloseEnough)
        {
            foreach (var _ in cam) Glide();
            yield return Wait.EndOfFrame;
        }
        multiplierOffset = 1;
    }

    /// <summary>Goes to the Nexus, then backs away from it.</summary>
    public IEnumerator<Wait> PanToNexus(Vector3 goal, Vector3 nexus)
    {
        var speed = Vector3.Zero;
        while (Vector3.Distance(Object.Position, goal) > 1)
        {
            Object.Position = Spring.Step(Object.Position, goal, ref speed, PanTime, Peer.Clock.Delta);
            yield return Wait.EndOfFrame;
        }
        targetMultiplierOffset *= 2;
        while (MathF.Abs(targetMultiplierOffset - multiplierOffset) > CloseEnough)
        {
            Glide();
            Object.Position = nexus + SideOffset * multiplierOffset;
            yield return Wait.EndOfFrame;
        }
    }

    /// <summary>Shows more of the ground while a far skill is aimed.</summary>
    public IEnumerator<Wait> CameraZoomOut(float multiPosY, float multiPosZ)
    {
        var speed = Vector3.Zero;
        overrideOffset = SideOffset;
        var goal = SideOffset * new Vector3(1, multiPosY, multiPosZ);
        SetSight(ZoomedSight);
        while (isOverridingBySkill && isZoomOut && !isZoomIn)
        {
            Stretch(goal, ref speed, ZoomOutTime);
            yield return Wait.EndOfFrame;
        }
    }

    /// <summary>Comes back once the skill is cast.</summary>
    public IEnumerator<Wait> ExitCameraZoomOut()
    {
        var speed = Vector3.Zero;
        var goal = SideOffset;
        yield return Wait.Seconds(SecondsToCasting);
        while (BtnControllerInGame.instance is { castingTick: >= 1 })
        {
            PlaceBySkill();
            yield return Wait.EndOfFrame;
        }
        for (var end = Peer.Clock.Now + SecondsAfterCasting; Peer.Clock.Now < end;)
        {
            PlaceBySkill();
            yield return Wait.EndOfFrame;
        }
        while (isOverridingBySkill && isZoomIn && !isZoomOut)
        {
            if (!Stretch(goal, ref speed, ZoomInTime))
            {
                isOverridingBySkill = isZoomIn = false;
                SetSight(UsualSight);
            }
            yield return Wait.EndOfFrame;
        }
    }

    public IEnumerator<Wait> OnScreenShake(float shakeTimeSec, float intensityMultiplier)
    {
        isScreenShaking = true;
        try
        {
            var time = 0f;
            for (var end = Peer.Clock.Now + shakeTimeSec; isScreenShaking && Peer.Clock.Now < end;)
            {
                time += Peer.Clock.Delta;
                shakingOffset = intensityMultiplier * MathF.Sin(ShakeRadiansASecond * time) * (1 - time / shakeTimeSec) * 0.5f;
                yield return Wait.EndOfFrame;
            }
        }
        finally
        {
            // Whoever shakes the camera may go before it is over.
            shakingOffset = 0;
            isScreenShaking = false;
        }
    }

    public void OnStopScreenShake() => isScreenShaking = false;

    void Glide() =>
        multiplierOffset = Spring.Step(multiplierOffset, targetMultiplierOffset, ref velocity, GlideTime, Peer.Clock.Delta);

    /// <summary>Eases the offset and the camera towards a goal; false once it is reached.</summary>
    bool Stretch(Vector3 goal, ref Vector3 speed, float time)
    {
        var isOnWay = Vector3.Distance(overrideOffset, goal) > 1;
        if (isOnWay) overrideOffset = Spring.Step(overrideOffset, goal, ref speed, time, Peer.Clock.Delta);
        PlaceBySkill();
        return isOnWay;
    }

    void PlaceBySkill()
    {
        if (IsLed || target is not { } followed) return;
        overridePoint = followed.Position + overrideOffset * multiplierOffset + GetCameraOffset() + new Vector3(shakingOffset, knockUpOffset, 0);
    }
}
