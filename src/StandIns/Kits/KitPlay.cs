/*
 * Picks one of the hero's skills and sends the commands for it. Attack and Flee both draw on
 * Ready, which offers the ultimate first, and both end in Use, which notes a pause and then sends
 * the aim before the request. KitHabits supplies what differs from skill to skill. The pauses are
 * kept per instance, and Pilot holds one for its hero.
 */
using static Tidehold.Game.Simulation.BaseSkill;

namespace Tidehold.StandIns;

/// <summary>Uses a hero's three skills, one at a time, with the commands of a player.</summary>
sealed class KitPlay
{
    /// <summary>Below this share, mana is saved for heroes.</summary>
    const float ManaForMinions = 0.55f;

    const float PursuerDistance = 8;

    /// <summary>
    /// Clock times indexed by skillIndex, which must therefore lie between 0 and 3.
    /// </summary>
    readonly double[] pausedUntil = new double[4];

    public static bool IsReady(HeroBase hero, BaseSkill skill) =>
        skill is { skillLevel: > 0, cooldownTick: < 1 } && (hero.Mana >= skill.manaUse || KitHabits.IsFree(hero, skill));

    /// <summary>
    /// Takes the first match in the order of Near, which need not be the closest.
    /// </summary>
    public static HeroBase? Pursuer(HeroBase hero, Surroundings around) => around.Near.OfType<HeroBase>().FirstOrDefault(other =>
        other.fraction != hero.fraction && other.DistanceTo(hero) < PursuerDistance);

    /// <summary>True when it has used one.</summary>
    public bool Attack(PlayerControllerTidehold me, Encounter fight)
    {
        if (fight.Target is Tower) return false;
        foreach (var skill in Ready(fight.Hero))
        {
            if (!IsWorthIt(skill, fight) || !KitHabits.Wants(skill, fight)) continue;
            if (skill.skillTargetType == SkillTargetType.SingleTarget) me.CmdSetMainTarget(fight.Target.Object);
            Use(me, fight.Hero, skill, KitHabits.Aim(skill, fight));
            return true;
        }
        return false;
    }

    public void Flee(PlayerControllerTidehold me, HeroBase hero, Surroundings around)
    {
        // Another skill would end Orca's dive.
        if (hero.IsInvisibility || Pursuer(hero, around) == null) return;
        if (Ready(hero).FirstOrDefault(KitHabits.IsEscape) is { } skill) Use(me, hero, skill, Turn.Unit(around.Home - hero.Object.Position) * skill.Reach);
    }

    /// <summary>
    /// Against anything but a hero, a skill that isn't free must not be the ultimate and needs mana
    /// above the share: at exactly 0.55 it is held back.
    /// </summary>
    static bool IsWorthIt(BaseSkill skill, Encounter fight) => fight.IsAgainstHero || KitHabits.IsFree(fight.Hero, skill)
        || (skill.skillType != SkillType.SkillUltimate && fight.Hero.GetManaPercent() > ManaForMinions);

    IEnumerable<BaseSkill> Ready(HeroBase hero) => new[] { hero.skillUltimate, hero.skill1, hero.skill2 }
        .Where(skill => !hero.clientIsStop && IsReady(hero, skill) && hero.Peer.Clock.Now >= pausedUntil[skill.skillIndex]);

    void Use(PlayerControllerTidehold me, HeroBase hero, BaseSkill skill, Vector3 way)
    {
        pausedUntil[skill.skillIndex] = hero.Peer.Clock.Now + KitHabits.PauseAfter(skill);
        // This target type takes a point in the world, the others an offset from the hero: from
        // (10, 0, 5) with way (3, 0, 0) it sends (13, 0, 5).
        var aim = skill.skillTargetType == SkillTargetType.FreeTransfromTarget ? hero.Object.Position + way : way;
        switch (skill.skillType)
        {
            case SkillType.Skill1:
                me.CmdSkill1IndicateInput(aim);
                me.CmdSkill1Request();
                break;
            case SkillType.Skill2:
                me.CmdSkill2IndicateInput(aim);
                me.CmdSkill2Request();
                break;
            default:
                me.CmdSkillUltimateIndicateInput(aim);
                me.CmdSkillUltimateRequest();
                break;
        }
    }
}
