using Tidehold.Game.Backend.Assets;

namespace Tidehold.Game.Simulation;

/// <summary>What makes each hero itself. A hero whose skills aren't made yet fights with empty slots.</summary>
public partial class HeroBase
{
    /// <summary>Puts in the hero's skills.</summary>
    /// <param name="names">What players call them: passive, skill 1, skill 2, ultimate.</param>
    protected virtual void InstallSkills(IReadOnlyList<string> names) { }

    /// <summary>Tells the hero's player how each skill is aimed.</summary>
    public void TellSkillTypes(Connection? to) => Player?.TargetSendSkillIndicatorType(to,
        (int)skill1.skillTargetType, (int)skill2.skillTargetType, (int)skillUltimate.skillTargetType);

    void InstallKit()
    {
        var page = AssetManager.instance?.storedEntities.Get(entityName);
        InstallSkills(page?.allSkill.Select(skill => skill.skillName).ToArray() ?? ["", "", "", ""]);
        recoverySpell = new RecoverySpell(this);
        PlaceAimVolumes();
        if (!IsClient)
        {
            Player?.RpcSetHeroName(entityName);
            TellSkillTypes(null);
        }
        passiveSkill.SetSkillIntensity(1);
    }
}
