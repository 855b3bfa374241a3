using static Tidehold.Game.Simulation.ConstantParameter;

namespace Tidehold.Game.Simulation;

/// <summary>Returning Tide: a skill that bursts on an enemy hero pays its mana back.</summary>
public sealed class ZeziSkillPassive(Zezi zezi) : BaseSkill(zezi, SkillType.Passive, SkillTargetType.Default)
{
    protected override void Install() => zezi.onUseSkillCallBack.Add(OnSkillUsed);

    void OnSkillUsed(List<LivingEntity> hit, float mana, string skill)
    {
        if (!isActive || !hit.Exists(unit => unit is HeroBase && unit.fraction != zezi.fraction)) return;
        OnUse();
        zezi.ShowEffect(zeziPassiveVfxPrefabPath, seconds: 1);
        zezi.Mana += mana;
        AfterUse();
    }
}
