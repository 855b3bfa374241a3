/*
 * Warns players of towers and jungle camps with rings on the ground, an attack line and a warning
 * sound, and lets a model glow briefly when hit. Tower rings belong to this controller, while camp
 * rings belong to the camp, which a monster knows only after SendJungleCampParent has found it.
 * Until then the calls for camp rings do nothing.
 */
using Tidehold.Game.Ui;

namespace Tidehold.Game.Net;

/// <summary>Warning rings of towers and camps, lines of attack and the glow of what was hit.</summary>
public partial class EntityNetController
{
    const float GlowSeconds = 0.05f;

    /// <summary>
    /// One ring per controller, shared by the methods that show, fade, hide and remove it.
    /// </summary>
    readonly WarningRing towerRing = new();

    [Rpc, Target]
    void ClosedJungleWarningIndicator() => Camp?.jungleWarningIndicator.Hide();

    /// <summary>Where several camps fit, the last one counts.</summary>
    [Rpc(IsKept = true)]
    void SendJungleCampParent(int jungleType, byte fraction)
    {
        if (target is not JungleEntity monster || Scene.Find<Battlefield>() is not { } field) return;
        // If no camp matches both type and side, the monster keeps the camp it had.
        foreach (var camp in field.JungleCamps)
            if ((int)camp.jungleType == jungleType && (byte)camp.jungleFraction == fraction) monster.campParent = camp;
    }

    /// <summary>The tower's replica draws the line itself, from its own top to its target; the tower's own id means no target.</summary>
    [Rpc(IsKept = true)]
    void SetTowerAttackLine(Vector3 from, uint targetID)
    {
        // An id that this client can't resolve leaves the present line untouched.
        if (target is not Tower tower || Peer.Network.Find<LivingEntity>(targetID) is not { } aimed) return;
        // The sound must be decided before the new target is stored, or the comparison would never
        // differ. It plays only when the tower turns to the local player's own hero, not on each
        // repeat of the same target.
        if (aimed != tower.attackTarget && aimed is HeroBase { playerController.IsMine: true }) UiSound.Play(ConstantParameter.SFX_Tower_Warning);
        tower.attackTarget = aimed;
    }

    [Rpc(IsKept = true)]
    void DestroyTowerComponent()
    {
        // The ring, the line and the glow would outlast the tower's fall, so each is ended here.
        if (target is not Tower tower) return;
        towerRing.Remove();
        tower.attackTarget = null;
        Mark(ModelMarks.Glowing, isOn: false);
    }

    [Rpc(IsKept = true)]
    void SendTowerStunStatus(bool isStatus) => Object.GetInChildren<IUnitBars>()?.SetTowerStunStatus(isStatus);

    [Target]
    void FadeIndicatorTower(float fadeValue) => towerRing.Fade(fadeValue);

    [Target]
    void FadeIndicatorJungle(float fadeValue) => Camp?.jungleWarningIndicator.Fade(fadeValue);

    [Target]
    void DisplayJungleWarningIndicator(JungleCampSpawner.WarningType warnType)
    {
        // Camp is non-null only for a jungle entity, which is also a living one, so Unit can't be
        // null here. The warning type is cast by number, so the two enums must keep the same
        // values.
        if (Camp is { } camp) camp.jungleWarningIndicator.Show(camp.Object, Unit!.detectionDistance, (Tower.WarningType)warnType);
    }

    [Target]
    void DisplayWarningAttackIndicator(Tower.WarningType warnType)
    {
        if (target is Tower tower) towerRing.Show(Object, tower.detectionDistance, warnType);
    }

    [Target]
    void ClosedWarningAttackIndicator() => towerRing.Hide();

    [Target]
    void SetGlowBlinking() => Run(Glow());

    JungleCampSpawner? Camp => (target as JungleEntity)?.campParent;

    /// <summary>
    /// Switches the glow on for 0.05 seconds. The wait needs a running routine, so SetGlowBlinking
    /// starts it through Run.
    /// </summary>
    IEnumerator<Wait> Glow()
    {
        Mark(ModelMarks.Glowing, isOn: true);
        yield return Wait.Seconds(GlowSeconds);
        Mark(ModelMarks.Glowing, isOn: false);
    }
}
