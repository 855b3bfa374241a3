/*
 * Joins six aim slots to the hero's shapes, the buttons and the commands that carry an aim to the
 * server. On the owner, AimAll steps each slot once a frame; the slot reads its stick, shows its
 * shape and sends its aim through the command it was given, and the server passes that to the
 * hero. In the other direction the Send methods bring the skills' target types, which decide how a
 * slot aims, and the state of buttons and shapes.
 */
using Tidehold.Game.Ui.Match;
using static Tidehold.Game.Simulation.BaseSkill;

namespace Tidehold.Game.Net;

/// <summary>Where skills, spells and items are aimed, and how their buttons stand.</summary>
public sealed partial class PlayerControllerTidehold
{
    /// <summary>
    /// Serves for both components of the zoom. At 1 the camera would stay put, since
    /// OnSetHoldToAimSkill ignores that value.
    /// </summary>
    const float MiniBossZoom = 1.5f;

    readonly AimSlot skill1Aim, skill2Aim, ultimateAim, spellAim, miniBossAim, itemAim;
    /// <summary>
    /// Built on first use, when the constructor has set the slots, and then kept, so a frame makes
    /// no new array.
    /// </summary>
    AimSlot[] AimSlots => field ??= [skill1Aim, skill2Aim, ultimateAim, spellAim, miniBossAim, itemAim];

    /// <summary>How quickly an aimed place follows the stick: 0.1 to 1.</summary>
    public float skillIndicatorIntensity = 0.5f;

    /// <summary>The last aim that the server turned the hero to.</summary>
    public Vector3 currentSkillInput;

    public bool skill1CanTargetFreedom, skill2CanTargetFreedom, skillUltimateCanTargetFreedom;

    /// <summary>
    /// The slots are made here because they need this controller and its commands, which field
    /// initialisers can't reach. Each lambda reads the hero or the buttons anew when called, so a
    /// slot holds no stale skill or shape.
    /// </summary>
    public PlayerControllerTidehold()
    {
        // The name is the front part of the axes: this slot reads "Skill1Horizontal" and
        // "Skill1Vertical".
        skill1Aim = new AimSlot(this, "Skill1", new(
            hud => hud.canUseSkill1, hud => hud.onSelectedSkill1,
            hero => hero.skill1Collider, hero => hero.skill1TargetIndicator, hero => hero.skill1, CmdSkill1IndicateInput));
        skill2Aim = new AimSlot(this, "Skill2", new(
            hud => hud.canUseSkill2, hud => hud.onSelectedSkill2,
            hero => hero.skill2Collider, hero => hero.skill2TargetIndicator, hero => hero.skill2, CmdSkill2IndicateInput));
        // If the ultimate aims at a place, a resting stick with nobody locked on sends the hero's
        // own position, but zero for Tazia.
        ultimateAim = new AimSlot(this, "Ultimate", new(
            hud => hud.canUseUltimate, hud => hud.onSelectedSkillUltimate,
            hero => hero.skillUltimateCollider, hero => hero.skillUltimateTargetIndicator, hero => hero.skillUltimate, CmdSkillUltimateIndicateInput))
        {
            RestingAim = static hero => hero is Tazia ? Vector3.Zero : hero.Object.Position,
        };
        spellAim = new AimSlot(this, "SpellSelected", new(
            hud => hud.canUseSpellSelected, hud => hud.onSelectedSpellSeleted,
            hero => hero.selectedSpellCollider, _ => null, hero => hero.selectedSpell, CmdSpellSelectedIndicateInput));
        // The indicator goes in as the volume and the collider as the mark, the reverse of the
        // skills above. With LocksOn off, a resting stick leaves the mark on the hero.
        miniBossAim = new AimSlot(this, "MiniBoss", new(
            hud => hud.canUseMiniBoss, hud => hud.onSelectedMiniboss,
            hero => hero.miniBossIndicator, hero => hero.miniBossCollider, _ => miniBossReach, CmdMiniBossIndicateInput))
        {
            TargetType = SkillTargetType.FreeTransfromTarget,
            Zoom = _ => new(MiniBossZoom),
            LocksOn = false,
            RestingAim = static hero => hero.Object.Position,
        };
        // The type is fixed: a pushed stick gives a direction, and a resting one points at the
        // locked target or, without one, straight ahead.
        itemAim = new AimSlot(this, "Item", new(
            hud => hud.canUseItem, hud => hud.onSelectedItem,
            hero => hero.itemIndicator, _ => null, _ => itemReach, CmdItemIndicateInput))
        {
            TargetType = SkillTargetType.AOETarget,
        };
    }

    /// <summary>
    /// Only the radius is set, to give the slots a reach. All controllers share these two, so a
    /// change to one would reach every player in the process.
    /// </summary>
    static readonly BaseSkill miniBossReach = new() { skillRadius = HeroBase.MiniBossReach }, itemReach = new() { skillRadius = HeroBase.ItemReach };

    /// <summary>
    /// The slot alone holds the type, so a new value counts from its next step.
    /// </summary>
    public SkillTargetType skill1TargetType { get => skill1Aim.TargetType; set => skill1Aim.TargetType = value; }
    public SkillTargetType skill2TargetType { get => skill2Aim.TargetType; set => skill2Aim.TargetType = value; }
    public SkillTargetType skillUltimateTargetType { get => ultimateAim.TargetType; set => ultimateAim.TargetType = value; }

    /// <summary>The player's setting, in percent.</summary>
    public void SetSkillIndicatorTargetIntensity(int intensity) => skillIndicatorIntensity = Math.Clamp(intensity / 100f, 0.1f, 1);

    /// <summary>Draws the camera back while a far skill is aimed.</summary>
    public void OnSetHoldToAimSkill(bool isStartHold, Vector2 zoom)
    {
        if (zoom == Vector2.One || camCon is not { } camera) return;
        // While the button is held only isZoomOut is true, and after release only isZoomIn.
        camera.isOverridingBySkill = true;
        (camera.isZoomOut, camera.isZoomIn) = (isStartHold, !isStartHold);
        camera.Run(isStartHold ? camera.CameraZoomOut(zoom.X, zoom.Y) : camera.ExitCameraZoomOut());
    }

    /// <summary>Owner, each frame.</summary>
    void AimAll(BtnControllerInGame hud, HeroBase unit)
    {
        CheckCloseAimVfx(hud);
        // Read anew before the slots step, so another chosen spell aims in its own way within the
        // same frame.
        spellAim.TargetType = unit.selectedSpell.skillTargetType;
        foreach (var slot in AimSlots) slot.Step(hud, unit, slot.Stick(hud, ViewSign));
    }

    /// <summary>
    /// Receives what skill1Aim sends, both while the button is held and on release. Without a hero
    /// the aim is dropped.
    /// </summary>
    [Command]
    void Skill1IndicateInput(Vector3 indicator) => hero?.SetSkill1IndicateInput(indicator);

    [Command]
    void Skill2IndicateInput(Vector3 indicator) => hero?.SetSkill2IndicateInput(indicator);

    [Command]
    void SkillUltimateIndicateInput(Vector3 indicator) => hero?.SetSkillUltimateIndicateInput(indicator);

    [Command]
    void MiniBossIndicateInput(Vector3 indicator) => hero?.SetMiniBossIndicateInput(indicator);

    [Command]
    void SpellSelectedIndicateInput(Vector3 indicator) => hero?.SetSelectedSpellIndicateInput(indicator);

    [Command]
    void ItemIndicateInput(Vector3 indicator) => hero?.SetItemIndicateInput(indicator);

    /// <summary>
    /// The numbers must be values of SkillTargetType, as the casts don't check them. The overload
    /// with booleans sets the freedom flags instead.
    /// </summary>
    [Target(IsKept = true)]
    void SendSkillIndicatorType(int skill1TargetType, int skill2TargetType, int skillUltimateTargetType)
    {
        this.skill1TargetType = (SkillTargetType)skill1TargetType;
        this.skill2TargetType = (SkillTargetType)skill2TargetType;
        this.skillUltimateTargetType = (SkillTargetType)skillUltimateTargetType;
    }

    [Target(IsKept = true)]
    void SendActiveSkillActive([Key] int index, bool isActive) => UISkillAndSpell.instance?.SetActiveSkill(index, isActive);

    [Target(IsKept = true)]
    void SendCanTruelyUseSkill([Key] int skillIndex, bool canUse) => Hud?.OnSetCanTruelyUseSkill(skillIndex, canUse);

    [Target(IsKept = true)]
    void SendHideIndicatorSkill([Key] int skillIndex, bool isHide)
    {
        // Skills count from 1 here; another index, or a missing hero, changes nothing.
        var volume = skillIndex switch
        {
            1 => hero?.skill1Collider,
            2 => hero?.skill2Collider,
            3 => hero?.skillUltimateCollider,
            _ => null,
        };
        // Scaled to nothing rather than switched off, because the slot sets IsShown in each frame
        // of aiming and would bring the shape back.
        if (volume != null) volume.LocalScale = isHide ? Vector3.Zero : Vector3.One;
    }

    [Target]
    void SendSkillIndicatorType(bool skill1, bool skill2, bool skillUltimate) =>
        (skill1CanTargetFreedom, skill2CanTargetFreedom, skillUltimateCanTargetFreedom) = (skill1, skill2, skillUltimate);
}
