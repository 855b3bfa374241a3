using Tidehold.Engine.Views;
using Tidehold.Game.Ui.Match;
using static Tidehold.Game.Simulation.BaseSkill;

namespace Tidehold.Game.Net;

/// <summary>
/// One thing that the player aims: while its button is held, it shows its shape on the ground, follows the stick and tells
/// the server where it points.
/// </summary>
/// <param name="axis">The stick's axes: this with Horizontal and Vertical.</param>
sealed class AimSlot(PlayerControllerTidehold player, string axis, AimSlot.Parts parts)
{
    const float FlashSeconds = 0.1f;

    /// <summary>Seconds between two aims that are sent while the button is held; the one that counts goes with the request.</summary>
    const double TellPause = 0.1;

    readonly List<GroundMark> marks = [];
    readonly string horizontal = axis + "Horizontal", vertical = axis + "Vertical";
    Vector3 aim, markOffset;

    /// <summary>Where the hero let go. By the time of the server's answer he may have dashed away.</summary>
    Vector3 castPlace;
    Vector3? told;
    double lastTold;
    bool isShown, isZooming, isConfirmed;

    /// <summary>What the slot needs of the hero and the interface.</summary>
    /// <param name="Volume">The hero's shape on the ground.</param>
    /// <param name="Mark">The hero's mark of an aimed place.</param>
    /// <param name="Tell">Sends the aim to the server.</param>
    public sealed record Parts(
        Func<BtnControllerInGame, bool> CanUse,
        Func<BtnControllerInGame, bool> IsHeld,
        Func<HeroBase, SceneObject?> Volume,
        Func<HeroBase, SceneObject?> Mark,
        Func<HeroBase, BaseSkill> Skill,
        Action<Vector3> Tell);

    public SkillTargetType TargetType { get; set; }

    /// <summary>How far the camera draws back meanwhile.</summary>
    public Func<BaseSkill, Vector2> Zoom { get; init; } = static skill => new(skill.multipleCameraPosY, skill.multipleCameraPosZ);

    /// <summary>The aimed place that is sent when the stick rests and nobody is locked on.</summary>
    public Func<HeroBase, Vector3> RestingAim { get; init; } = static _ => Vector3.Zero;

    /// <summary>Whether a resting stick puts the mark of a place on an enemy nearby.</summary>
    public bool LocksOn { get; init; } = true;

    bool IsAimed => TargetType is not (SkillTargetType.Default or SkillTargetType.NoTarget);

    /// <summary>Whether the server is expected to stop the hero for the use.</summary>
    public bool StopsHero(HeroBase hero) => IsAimed && parts.Skill(hero).isStopWhenUse;

    /// <summary>The button was let go: sends the aim of this moment, without smoothing.</summary>
    public void Commit(HeroBase hero, Vector3 stick)
    {
        if (!IsAimed || parts.Volume(hero) is not { } volume) return;
        Show(hero, isShown: true);
        Aim(hero, volume, stick, smoothing: 1);
        castPlace = hero.Object.Position;
        parts.Tell(aim);
    }

    /// <summary>Reads the stick; a button that can't be used has none.</summary>
    public Vector3 Stick(BtnControllerInGame hud, float sign)
    {
        if (!parts.CanUse(hud)) return Vector3.Zero;
        var input = Input.Current;
        return new Vector3(input.Axis(horizontal), 0, input.Axis(vertical)) * sign;
    }

    /// <summary>The server says that it was used: its shape flashes once.</summary>
    public void Confirm() => isConfirmed = true;

    /// <summary>One frame of aiming.</summary>
    public void Step(BtnControllerInGame hud, HeroBase hero, Vector3 stick)
    {
        // What works on the hero himself has nothing to aim.
        if (TargetType == SkillTargetType.Default || parts.Volume(hero) is not { } volume) return;
        var isAiming = parts.IsHeld(hud) && parts.CanUse(hud);
        SetZoom(hero, isAiming);
        if (!isAiming)
        {
            if (isShown) Show(hero, isShown: false);
            if (isConfirmed) player.Run(WaitAndCloseIndicator(volume, parts.Mark(hero)));
            (told, markOffset, isConfirmed) = (null, default, false);
            return;
        }
        isConfirmed = false;
        Show(hero, isShown: true);
        Paint(volume, parts.Mark(hero), hud.onCancelSkill ? AimColors.Cancelled : AimColors.Ready);
        if (!IsAimed) return;
        Aim(hero, volume, stick, player.skillIndicatorIntensity);
        if (told == aim || hero.Peer.Clock.Now < lastTold + TellPause) return;
        (told, lastTold) = (aim, hero.Peer.Clock.Now);
        parts.Tell(aim);
    }

    void Aim(HeroBase hero, SceneObject volume, Vector3 stick, float smoothing)
    {
        var skill = parts.Skill(hero);
        var isPushed = stick != Vector3.Zero;
        switch (TargetType)
        {
            case SkillTargetType.SingleTarget when isPushed:
                volume.Forward = aim = Vector3.Normalize(stick);
                player.SetMainTargetBySkill(volume, skill, hero.Object.Position + stick * skill.Reach);
                break;
            case SkillTargetType.AOETarget when isPushed:
                player.SetCloseAutoLockVfx();
                volume.Forward = aim = Vector3.Normalize(stick);
                break;
            case SkillTargetType.SingleTarget or SkillTargetType.AOETarget:
                player.SetAutoLockMainTarget(volume, skill, isTargetFreedom: false);
                aim = player.mainTarget is { } target ? target.Object.Position - volume.Position : hero.Object.Forward;
                break;
            case SkillTargetType.FreeTransfromTarget when parts.Mark(hero) is { } mark:
                AimAtPlace(hero, volume, mark, stick, skill, smoothing);
                break;
        }
        aim.Y = 0;
    }

    /// <summary>The mark glides to where the stick points, or lies on whom it locked on.</summary>
    void AimAtPlace(HeroBase hero, SceneObject volume, SceneObject mark, Vector3 stick, BaseSkill skill, float smoothing)
    {
        var place = hero.Object.Position;
        if (stick != Vector3.Zero)
        {
            player.SetCloseAutoLockVfx();
            volume.Rotation = Quaternion.Identity;
            markOffset = Vector3.Lerp(markOffset, stick * skill.Reach, smoothing);
            mark.Position = aim = place + markOffset;
            return;
        }
        if (LocksOn) player.SetAutoLockMainTarget(volume, skill, isTargetFreedom: true);
        var target = LocksOn ? player.mainTarget : null;
        if (target != null) place = target.Object.Position;
        mark.Position = place with { Y = mark.Position.Y };
        markOffset = place - hero.Object.Position;
        aim = target == null ? RestingAim(hero) : place;
    }

    void Show(HeroBase hero, bool isShown)
    {
        this.isShown = isShown;
        parts.Volume(hero)?.IsShown = isShown;
        parts.Mark(hero)?.IsShown = isShown;
    }

    void SetZoom(HeroBase hero, bool isAiming)
    {
        if (isZooming == isAiming) return;
        isZooming = isAiming;
        player.OnSetHoldToAimSkill(isAiming, Zoom(parts.Skill(hero)));
    }

    void Paint(SceneObject volume, SceneObject? mark, Vector4 color)
    {
        marks.Clear();
        volume.GetInChildren(marks);
        mark?.GetInChildren(marks);
        foreach (var one in marks) one.Color = color;
    }

    /// <summary>Shows for a moment where the cast went, without the ring of its reach.</summary>
    IEnumerator<Wait> WaitAndCloseIndicator(SceneObject volume, SceneObject? mark)
    {
        var (shape, reach) = (mark ?? volume, volume.Get<AimVolume>()?.SkillRadius);
        shape.IsShown = true;
        Paint(volume, mark, AimColors.Used);
        reach?.IsShown = false;
        for (var end = player.Peer.Clock.Now + FlashSeconds; player.Peer.Clock.Now < end && !isShown;)
        {
            // Both hang on the hero, which turns for the cast and may leave with it.
            if (mark == null && IsAimed) (volume.Position, volume.Forward) = (castPlace, aim);
            if (mark != null && aim != Vector3.Zero) mark.Position = aim;
            yield return Wait.EndOfFrame;
        }
        volume.LocalPosition = Vector3.Zero;
        shape.IsShown = isShown;
        reach?.IsShown = true;
    }
}
