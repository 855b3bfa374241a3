using Tidehold.Engine.Net;
using Tidehold.Game.Backend.Assets;

namespace Tidehold.Game.Simulation;

/// <summary>What each hero's own class does with this one at its start.</summary>
public partial class HeroBase
{
    /// <summary>Puts in the hero's skills, which take their names from the hero's page, and tells the clients.</summary>
    protected void InstallKit(string name, AttackType attack, AttackDamageType damage, Action<string[]> skills)
    {
        entityName = name;
        attackType = attack;
        attackDamageType = damage;
        skills([.. AssetManager.instance!.GetStoreEntity(name).allSkill.Select(skill => skill.skillName)]);
        recoverySpell = new RecoverySpell(this);
        if (!IsClient)
        {
            Player?.RpcSetHeroName(entityName);
            TellSkillTypes(Owner);
        }
        if (selectedSpellCollider != null) selectedSpellCollider.IsShown = !IsClient;
        passiveSkill.SetSkillIntensity(1);
    }

    /// <summary>Tells the hero's player how each skill is aimed.</summary>
    public void TellSkillTypes(Connection? to) => Player?.TargetSendSkillIndicatorType(to,
        (int)skill1.skillTargetType, (int)skill2.skillTargetType, (int)skillUltimate.skillTargetType);
}
