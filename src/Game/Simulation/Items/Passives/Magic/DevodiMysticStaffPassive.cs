/*
 * Gives magical piercing that grows with level, and 100 points of bonus percent on skill damage
 * after 100 ticks, five seconds, without a skill. The quiet timer decides whether the bonus
 * applies. The charge buff only mirrors it, to keep the aura on.
 */
using static Tidehold.Game.Simulation.ConstantParameter;

namespace Tidehold.Game.Simulation.Passives;

/// <summary>Pierces ward by the hero's level. The first skill after a pause is much stronger.</summary>
sealed class DevodiMysticStaffPassive(int id, HeroBase hero) : ItemPassive(id, hero)
{
    QuietTimer quiet = null!;
    Aura aura = null!;

    protected override void Begin()
    {
        // The level-up callback brings only later levels, so the present one is applied here.
        Pierce();
        quiet = new QuietTimer(this, BuffID_DevodiMysticStaff_TimerStack, ticks: 100, Charge);
        Portrait.OpenCountdown(quiet);
        aura = Aura.OnBody(this, devodiMysticStaffVfxPrefabPath);
        Listen(Hero.onEntityLevelUpCallback, Pierce);
        Listen(Hero.onUseSkillCallBack, OnUseSkill);
        Listen(Hero.onChangeVaribleBeforeCalDamageCallback, OnChangeVarible);
    }

    /// <summary>
    /// Level 5 gives 80 + 50 = 130 flat piercing. Each level-up sends the new total under the same
    /// id, not an increment.
    /// </summary>
    void Pierce() => AddCompanion(new MagicalDefensePiercingBuff(BuffID_DevodiMysticStaff_MagicalDefensePiercing, Hero, 80 + 10 * Level, 0, Permanent));

    void Charge()
    {
        aura.ShowDuring(AddCompanion(new PermanentBuff(BuffID_DevodiMysticStaff_MagicalDamge, Hero, removeWhenDead: false)));
        Portrait.Light();
    }

    void OnChangeVarible(LivingEntity target, DamageType type)
    {
        if (quiet.isActive && type.IsSkill) Hero.additionPercent += 100;
    }

    void OnUseSkill(List<LivingEntity> targets, float manaUse, string skillName)
    {
        foreach (var target in targets) target.Live()?.netController?.RpcDevodiMysticStaffHitVfx(devodiMysticStaffHitVfxPrefabPath);
        // A skill with no targets spends the charge too, as this stands outside the loop.
        quiet.Restart();
        Hero.RemoveBuff(BuffID_DevodiMysticStaff_MagicalDamge);
    }
}
