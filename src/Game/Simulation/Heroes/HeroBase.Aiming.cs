using Tidehold.Engine.Ground;
using Tidehold.Engine.Views;

namespace Tidehold.Game.Simulation;

/// <summary>Where the hero's player aims, and the volumes and marks on the ground that show it.</summary>
public partial class HeroBase
{
    public const float ItemReach = 10, MiniBossReach = 20;
    const float MarkSize = 2;

    /// <summary>Where the player aims now.</summary>
    public Vector3 skill1IndicateInput, skill2IndicateInput, skillUltimateIndicateInput, itemIndicateInput, miniBossIndicateInput, selectedSpellIndicateInput;

    /// <summary>Volumes that are turned to the aim; some skills hit what they cover.</summary>
    public SceneObject? skill1Collider, skill2Collider, skillUltimateCollider, selectedSpellCollider;

    /// <summary>Marks of aimed places.</summary>
    public SceneObject? skill1TargetIndicator, skill2TargetIndicator, skillUltimateTargetIndicator, itemIndicator, miniBossIndicator, miniBossCollider;

    /// <summary>The reach of its normal attack, also shown to its player.</summary>
    public SceneObject? attackCollider;

    /// <summary>The volume that is turned to the aim of a kind of skill.</summary>
    public SceneObject? AimVolumeOf(BaseSkill.SkillType type) => type switch
    {
        BaseSkill.SkillType.Skill1 => skill1Collider,
        BaseSkill.SkillType.Skill2 => skill2Collider,
        BaseSkill.SkillType.SkillUltimate => skillUltimateCollider,
        _ => null,
    };

    public void SetSkill1IndicateInput(Vector3 indicator) => Aim(skill1Collider, skill1IndicateInput = indicator);
    public void SetSkill2IndicateInput(Vector3 indicator) => Aim(skill2Collider, skill2IndicateInput = indicator);
    public void SetSkillUltimateIndicateInput(Vector3 indicator) => Aim(skillUltimateCollider, skillUltimateIndicateInput = indicator);
    public void SetSelectedSpellIndicateInput(Vector3 indicator) => Aim(selectedSpellCollider, selectedSpellIndicateInput = indicator);

    public void SetItemIndicateInput(Vector3 indicator)
    {
        itemIndicateInput = indicator;
        if (itemIndicator != null) itemIndicator.Position = Object.Position + ItemReach * indicator;
    }

    /// <summary>Aims the mini-boss at a place in the world.</summary>
    public void SetMiniBossIndicateInput(Vector3 point)
    {
        miniBossIndicateInput = point;
        if (miniBossCollider != null) miniBossCollider.Position = point;
    }

    /// <summary>Client: shows how far the attack reaches while its button is held.</summary>
    public void ShowAttackIndicator() => SetAttackIndicator(!IsDead);
    public void HideAttackIndicator() => SetAttackIndicator(false);

    void SetAttackIndicator(bool isShown)
    {
        if (IsClient && attackCollider != null) attackCollider.IsShown = isShown;
    }

    /// <summary>Hangs the volumes on the hero, as large as its skills reach.</summary>
    void PlaceAimVolumes()
    {
        var reach = GetCalculatedStats(StatsType.attackRange);
        attackCollider = Object.AddChild("AttackRange", made =>
        {
            made.Add(new Collider(Shape.Disc(reach), ColliderKind.Probe));
            made.Add(new GroundMark(GroundShape.Ring, reach) { Color = new(0.75f, 0.85f, 1, 0.4f) });
        });
        (skill1Collider, skill1TargetIndicator) = PlaceAim("Skill1", skill1);
        (skill2Collider, skill2TargetIndicator) = PlaceAim("Skill2", skill2);
        (skillUltimateCollider, skillUltimateTargetIndicator) = PlaceAim("SkillUltimate", skillUltimate);
        PlaceSpellAim();
        itemIndicator = PlaceMark("Item", MarkSize);
        miniBossIndicator = AimVolume.AddTo(Object, "MiniBoss", MiniBossReach, MiniBoss.StunRadius, hasDirection: false);
        miniBossCollider = PlaceMark("MiniBossMark", MiniBoss.StunRadius);
        if (!IsClient) return;
        // They show themselves while the player aims.
        foreach (var shape in new[]
        {
            attackCollider, skill1Collider, skill2Collider, skillUltimateCollider, selectedSpellCollider, miniBossIndicator,
            skill1TargetIndicator, skill2TargetIndicator, skillUltimateTargetIndicator, itemIndicator, miniBossCollider,
        })
            shape?.IsShown = false;
    }

    /// <summary>The spell comes later than the skills, and may come again.</summary>
    void PlaceSpellAim()
    {
        selectedSpellCollider?.Remove();
        (selectedSpellCollider, _) = PlaceAim("Spell", selectedSpell);
        selectedSpellCollider.IsShown = !IsClient;
    }

    (SceneObject Volume, SceneObject? Mark) PlaceAim(string name, BaseSkill skill)
    {
        var hasDirection = skill.skillTargetType is BaseSkill.SkillTargetType.SingleTarget or BaseSkill.SkillTargetType.AOETarget;
        var hasMark = skill.skillTargetType == BaseSkill.SkillTargetType.FreeTransfromTarget;
        return (AimVolume.AddTo(Object, name, skill.Reach, skill.AimWidth, hasDirection), hasMark ? PlaceMark(name + "Mark", skill.AimWidth) : null);
    }

    SceneObject PlaceMark(string name, float radius) =>
        Object.AddChild(name, made => made.Add(new GroundMark(GroundShape.Ring, radius)));

    static void Aim(SceneObject? volume, Vector3 along)
    {
        if (volume != null) volume.Forward = along;
    }
}
