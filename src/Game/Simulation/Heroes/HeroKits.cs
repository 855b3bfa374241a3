namespace Tidehold.Game.Simulation;

/// <summary>The one place where a hero is entered. One that is only in content fights with empty slots.</summary>
public static class HeroKits
{
    public static readonly IReadOnlyList<HeroKit> All =
    [
        HeroKit.Of<Axolt, AxoltSkillPassive, AxoltSkill1, AxoltSkill2, AxoltSkillUltimate>() with
        {
            Objects = [AxoltSkill2Manager.Template, AxoltSkillUltimateManager.Template],
        },
    ];

    public static HeroKit? Find(string name) => All.FirstOrDefault(kit => kit.Name == name);
}
