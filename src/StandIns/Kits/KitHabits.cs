using static Tidehold.Game.Simulation.ConstantParameter;

namespace Tidehold.StandIns;

/// <summary>What a stand-in knows about single skills, beyond aiming them by their type within their reach.</summary>
static class KitHabits
{
    /// <summary>Whether a skill that is ready should be used now.</summary>
    public static bool Wants(BaseSkill skill, Encounter fight) => skill switch
    {
        BullockSkill1 => IsInReach(skill, fight) && fight.IsSafeAt(fight.Distance) && fight.Hero.GetHealthPercent() > 0.5f,
        BullockSkill2 => !((Bullock)fight.Hero).isSkill2Active && fight.IsClose && fight.Hero.GetManaPercent() > 0.3f,
        DeradeSkill1 => fight.IsClose,
        // She dives to get near; up close her next attack would end it at once.
        OrcaSkillUltimate => !fight.IsClose && fight.IsSafeAt(fight.Distance),
        TaziaSkill1 => fight.IsClose || (fight.IsAgainstHero && KitPlay.IsReady(fight.Hero, fight.Hero.skillUltimate) && fight.IsSafeAt(fight.Distance)),
        TaziaSkill2 => !fight.IsClose && fight.IsSafeAt(skill.Reach),
        TaziaSkillUltimate => ((Tazia)fight.Hero).IsEmpowered && IsInReach(skill, fight) && fight.IsSafeAt(fight.Distance),
        YanoSkill2 or YanoSkillUltimate => IsInReach(skill, fight) && fight.IsSafeAt(fight.Distance),
        ZeziSkill1 => ((Zezi)fight.Hero).skill1Orb == null && IsInReach(skill, fight),
        DashSkill => IsInReach(skill, fight) && fight.IsSafeAt(skill.Reach),
        { skillTargetType: BaseSkill.SkillTargetType.NoTarget } => fight.IsClose,
        _ => IsInReach(skill, fight),
    };

    /// <summary>Where it is aimed, from the hero.</summary>
    public static Vector3 Aim(BaseSkill skill, Encounter fight) =>
        skill is DeradeSkill1 ? Turn.Unit(fight.Around.Home - fight.Hero.Object.Position) : fight.Way;

    /// <summary>Skills that help to get away.</summary>
    public static bool IsEscape(BaseSkill skill) => skill is DashSkill or BullockSkill1 or OrcaSkillUltimate or AxoltSkill1;

    public static bool IsFree(HeroBase hero, BaseSkill skill) => skill is OrcaSkill1 && hero.Holds(BuffID_Orca_Skill1);

    /// <summary>Seconds without another use. Zezi's second press would burst her orb in her hand.</summary>
    public static double PauseAfter(BaseSkill skill) => skill is ZeziSkill1 ? 1.2 : 0.5;

    static bool IsInReach(BaseSkill skill, Encounter fight) => fight.Distance <= skill.Reach * 0.9f;
}
