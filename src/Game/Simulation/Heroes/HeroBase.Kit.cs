using Tidehold.Game.Catalogue;

namespace Tidehold.Game.Simulation;

/// <summary>The hero's kit. A hero whose skills aren't made yet fights with empty slots.</summary>
public partial class HeroBase
{
    /// <summary>Where its skills and spells find their values. A hero without one, as in a picture, has none.</summary>
    public GameCatalogue? catalogue;

    void InstallKit()
    {
        skill1.owner = skill2.owner = skillUltimate.owner = this;
        if (catalogue != null && HeroKits.Find(GetType().Name) is { } kit)
        {
            var entries = catalogue.Heroes.First(hero => hero.TargetName == kit.Name).Skills;
            var skills = kit.Skills.Zip(entries, (type, entry) => BaseSkill.Create(type, this, entry.SkillName, entry.Values)).ToArray();
            (passiveSkill, skill1, skill2, skillUltimate) = (skills[0], skills[1], skills[2], skills[3]);
        }
        if (catalogue != null) recoverySpell = BattleSpells.CreateRecovery(this);
        PlaceAimVolumes();
        if (!IsClient)
        {
            Player?.RpcSetHeroName(entityName);
            Player?.TargetSendSkillIndicatorType(null, (int)skill1.skillTargetType, (int)skill2.skillTargetType, (int)skillUltimate.skillTargetType);
        }
    }
}
