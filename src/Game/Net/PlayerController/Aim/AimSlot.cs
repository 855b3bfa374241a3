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

    static readonly Vector4 ready = new(0.25f, 0.65f, 1, 0.7f), cancelled = new(1, 0.3f, 0.25f, 0.7f), used = new(0.4f, 1, 0.5f, 0.8f);

    readonly List<GroundMark> marks = [];
    readonly string horizontal = axis + "Horizontal", vertical = axis + "Vertical";
    Vector3? told;
    bool isZooming, isConfirmed;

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

    /// <summary>Reads the stick; a button that can't be used has none.</summary>
    public Vector3 Stick(BtnControllerInGame hud, float sign)
    {
        if (!parts.CanUse(hud)) return Vector3.Zero;
        var input = Input.Current;
        return new Vector3(input.Axis(horizontal), 0, input.Axis(vertical)) * sign;
    }

    public bool IsHeld(BtnControllerInGame hud) => parts.IsHeld(hud);

    /// <summary>The server says that it was used: its shape flashes once.</summary>
    public void Confirm() => isConfirmed = true;

    /// <summary>One frame of aiming.</summary>
    public void Step(BtnControllerInGame hud, HeroBase hero, Vector3 stick)
    {
        // What works on the hero himself has nothing to aim.
        if (TargetType == SkillTargetType.Default || parts.Volume(hero) is not { } volume) return;
        var isAiming = parts.IsHeld(hud) && parts.CanUse(hud);
        SetZoom(hero, isAiming);
        if (isConfirmed && !isAiming)
        {
            isConfirmed = false;
            player.Run(Flash(volume, parts.Mark(hero)));
        }
        if (!isAiming)
        {
            if (told != null) Show(hero, false);
            told = null;
            return;
        }
        isConfirmed = false;
        Show(hero, true);
        Paint(volume, parts.Mark(hero), hud.onCancelSkill ? cancelled : ready);
        Aim(hero, volume, stick);
    }

    public void Hide(HeroBase hero) => Show(hero, false);

    void Aim(HeroBase hero, SceneObject volume, Vector3 stick)
    {
        var radius = parts.Skill(hero).skillRadius;
        var isPushed = stick != Vector3.Zero;
        switch (TargetType)
        {
            case SkillTargetType.SingleTarget when isPushed:
                player.SetMainTargetBySkill(volume, radius);
                AimAlong(volume, stick);
                break;
            case SkillTargetType.AOETarget when isPushed:
                player.SetCloseAutoLockVfx();
                AimAlong(volume, stick);
                break;
            case SkillTargetType.SingleTarget or SkillTargetType.AOETarget:
                player.SetAutoLockMainTarget(volume, radius, false);
                Tell(player.mainTarget is { } target ? target.Object.Position - volume.Position : hero.Object.Forward);
                break;
            case SkillTargetType.FreeTransfromTarget when parts.Mark(hero) is { } mark:
                AimAtPlace(hero, volume, mark, stick, radius);
                break;
        }
    }

    void AimAlong(SceneObject volume, Vector3 stick)
    {
        var direction = Vector3.Normalize(stick);
        volume.Forward = direction;
        Tell(direction);
    }

    /// <summary>The mark glides to where the stick points, or lies on whom it locked on.</summary>
    void AimAtPlace(HeroBase hero, SceneObject volume, SceneObject mark, Vector3 stick, float radius)
    {
        var place = hero.Object.Position;
        if (stick != Vector3.Zero)
        {
            player.SetCloseAutoLockVfx();
            volume.Rotation = Quaternion.Identity;
            mark.Position = Vector3.Lerp(mark.Position, place + stick * radius, player.skillIndicatorIntensity);
            Tell(mark.Position);
            return;
        }
        player.SetAutoLockMainTarget(volume, radius, true);
        if (player.mainTarget is { } target) place = target.Object.Position;
        mark.Position = place with { Y = mark.Position.Y };
        Tell(player.mainTarget == null ? Vector3.Zero : mark.Position);
    }

    void Tell(Vector3 aim)
    {
        aim.Y = 0;
        if (told == aim) return;
        told = aim;
        parts.Tell(aim);
    }

    void Show(HeroBase hero, bool isShown)
    {
        if (parts.Volume(hero) is { } volume) volume.IsShown = isShown;
        if (parts.Mark(hero) is { } mark) mark.IsShown = isShown;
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

    IEnumerator<Wait> Flash(SceneObject volume, SceneObject? mark)
    {
        volume.IsShown = true;
        if (mark != null) mark.IsShown = true;
        Paint(volume, mark, used);
        yield return Wait.Seconds(FlashSeconds);
        if (told != null) yield break;
        volume.IsShown = false;
        if (mark != null) mark.IsShown = false;
    }
}
