/*
 * Decides from the fight or the flight whether the hero's one selected spell is of use, and
 * requests it. It keeps no state and checks no cooldown, so the request goes out again at each
 * call while the condition holds. Pilot calls Attack before the skills, so a spell and a skill can
 * go out in the same thought.
 */
using static Tidehold.Game.Simulation.ConstantParameter;

namespace Tidehold.StandIns;

/// <summary>Asks for the battle spell whenever it would help. The server knows whether it is ready.</summary>
static class SpellPlay
{
    const float Low = 0.35f;

    /// <summary>Furiosment is for the one who hunts in the jungle.</summary>
    static readonly string[] LaneSpells = [.. BattleSpells.Names.Except([BattleSpells.Furiosment])];

    /// <summary>Stand-ins with seeds in a row take different ones.</summary>
    public static string Choose(int seed) => LaneSpells[(uint)seed % LaneSpells.Length];

    public static void Attack(PlayerControllerTidehold me, Encounter fight)
    {
        var spell = fight.Hero.selectedSpell;
        if (!Wants(spell, fight)) return;
        if (spell.skillTargetType == BaseSkill.SkillTargetType.SingleTarget) me.CmdSetMainTarget(fight.Target.Object);
        me.CmdUseSelectedSpellRequest();
    }

    public static void Flee(PlayerControllerTidehold me, HeroBase hero, Surroundings around)
    {
        if (KitPlay.Pursuer(hero, around) == null) return;
        // Purify only helps a hero who is stunned or asleep; the other three are asked for
        // whatever his health.
        if (hero.selectedSpell is not (FlickerSpell or SprintSpell or HealSpell) && !(hero.selectedSpell is PurifySpell && IsHeld(hero))) return;
        me.CmdSpellSelectedIndicateInput(Turn.Unit(around.Home - hero.Object.Position));
        me.CmdUseSelectedSpellRequest();
    }

    /// <summary>
    /// The order of the arms matters: Furiosment comes first because the next arm refuses every
    /// target that is not a hero. With a rawDamage of 500, a monster in reach is struck at 500
    /// health but not at 501.
    /// </summary>
    static bool Wants(BaseSkill spell, Encounter fight) => spell switch
    {
        FuriosmentSpell smite => smite.CanTarget(fight.Target) && fight.Distance < smite.Reach
            && (fight.Target.Health <= smite.rawDamage || fight.IsAgainstHero),
        _ when !fight.IsAgainstHero => false,
        ExecuteSpell or FireBallSpell => fight.Distance < spell.Reach && fight.Target.GetHealthPercent() < Low,
        SprintSpell => !fight.IsClose && fight.Target.GetHealthPercent() < Low,
        RoarSpell => fight.IsClose,
        HealSpell => fight.Hero.GetHealthPercent() < Low,
        PurifySpell => IsHeld(fight.Hero),
        _ => false,
    };

    static bool IsHeld(HeroBase hero) => hero.Holds(BuffID_StunDebuff) || hero.Holds(BuffID_SleepDebuff);
}
