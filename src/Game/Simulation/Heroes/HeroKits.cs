/*
 * Ties each hero's class to its four skill classes, its actions and the templates that its skills
 * spawn, in one fixed list that Find searches by class name.
 */
namespace Tidehold.Game.Simulation;

/// <summary>The one place where a hero is entered. One that is only in content fights with empty slots.</summary>
public static class HeroKits
{
    /// <summary>
    /// The type arguments go by position: hero, passive, skill 1, skill 2, ultimate. The skills
    /// need only derive from BaseSkill, so two in the wrong order still compile.
    /// </summary>
    public static readonly IReadOnlyList<HeroKit> All =
    [
        HeroKit.Of<Axolt, AxoltSkillPassive, AxoltSkill1, AxoltSkill2, AxoltSkillUltimate>(HeroActions.Axolt,
            AxoltSkill2Manager.Template, AxoltSkillUltimateManager.Template),
        HeroKit.Of<Bullock, BullockSkillPassive, BullockSkill1, BullockSkill2, BullockSkillUltimate>(HeroActions.Bullock),
        HeroKit.Of<Derade, DeradeSkillPassive, DeradeSkill1, DeradeSkill2, DeradeSkillUltimate>(HeroActions.Derade),
        HeroKit.Of<Orca, OrcaSkillPassive, OrcaSkill1, OrcaSkill2, OrcaSkillUltimate>(HeroActions.Orca),
        HeroKit.Of<Tazia, TaziaSkillPassive, TaziaSkill1, TaziaSkill2, TaziaSkillUltimate>(HeroActions.Tazia,
            TaziaUltimateArea.Template),
        HeroKit.Of<Yano, YanoSkillPassive, YanoSkill1, YanoSkill2, YanoSkillUltimate>(HeroActions.Yano),
        HeroKit.Of<Zezi, ZeziSkillPassive, ZeziSkill1, ZeziSkill2, ZeziSkillUltimate>(HeroActions.Zezi,
            ZeziSkill1OrbMoveForward.Template, ZeziSkill2OrbManager.Template, ZeziSkillUltimateOrbManager.Template),
    ];

    /// <summary>
    /// Matches the whole name, case included. Null means that the hero has no kit, and callers then
    /// fall back on defaults.
    /// </summary>
    public static HeroKit? Find(string name) => All.FirstOrDefault(kit => kit.Name == name);
}
