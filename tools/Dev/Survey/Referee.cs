/*
 * Checks the rules of play while a match runs and collects the breaches. The constructor hooks
 * Tick into the match's clock; Tick finds the units, gives each new one its callbacks through
 * Watch, and checks targets and swings every tick, waves and sights once a second. Hits and kills
 * are checked from the callbacks instead, at the moment they happen. All checks end in Note, which
 * counts by rule, and Faults turns the counts into text.
 */
using static Tidehold.Game.Simulation.ConstantParameter;

namespace Tidehold.Dev.Survey;

/// <summary>Watches a match on its server for what every player takes for granted, and notes where it isn't so.</summary>
public sealed partial class Referee
{
    readonly GameplayManager match;
    readonly StandIn onlooker;
    readonly HashSet<LivingEntity> watched = [];
    /// <summary>
    /// Who struck the blow that was enough to kill, kept from CheckHit until CheckKill compares it
    /// with the credit.
    /// </summary>
    readonly Dictionary<LivingEntity, LivingEntity> fatalBlows = [];
    readonly Dictionary<string, (string First, int Count)> faults = [];

    /// <param name="onlooker">One of the players, who sees what a player sees.</param>
    public Referee(GameplayManager match, StandIn onlooker)
    {
        (this.match, this.onlooker) = (match, onlooker);
        match.Peer.Run(() => match.Every(TickSeconds, Tick));
    }

    /// <summary>Each broken rule with its first case and how often it was broken.</summary>
    public IEnumerable<string> Faults => faults.Select(static fault => $"{fault.Key}, {fault.Value.Count} times, first {fault.Value.First}");

    void Tick()
    {
        foreach (var root in match.Scene.Roots)
        {
            if (root.Get<LivingEntity>() is not { } unit) continue;
            // Add is true only the first time, so callbacks are registered once for each unit. It
            // comes before the test for death, so a unit first met dead is watched too.
            if (watched.Add(unit)) Watch(unit);
            if (unit.IsDead) continue;
            CheckTarget(unit);
            if (unit is HeroBase hero) FollowSwing(hero);
        }
        // Must come after the loop: FollowSwing reads the counts of the tick before, and would
        // otherwise miss a leap made in the tick in which a swing begins.
        foreach (var unit in watched) leaps[unit] = unit.ForcedMoves;
        if (match.gameTick % TickRate != 0) return;
        CheckWaves();
        // Runs as the onlooker's peer, because CheckSights reads the current peer's replicas and
        // the side it views from.
        onlooker.Peer.Run(CheckSights);
    }

    void Watch(LivingEntity unit)
    {
        unit.onCalledBeforeGetDamage.Add((attacker, damage, type) => CheckHit(attacker, unit, damage, type));
        unit.onKilledCallback.Add(killer => CheckKill(killer, unit));
        if (unit is HeroBase hero) WatchSwings(hero);
    }

    /// <param name="damage">What the shields have left of it.</param>
    void CheckHit(LivingEntity attacker, LivingEntity unit, float damage, DamageType type)
    {
        // With 80 health left, a hit of 80 counts as fatal. A hit on the dead is noted and doesn't
        // replace the striker.
        if (unit.IsDead) Note("the dead are hit", $"{Name(attacker)} hits {Name(unit)} with {type}");
        else if (unit.Health <= damage) fatalBlows[unit] = attacker;
        if (attacker.IsDead && type == DamageType.Reflect_Damage) Note("the dead hit back", $"{Name(attacker)} hits {Name(unit)}");
        var passesShields = type is DamageType.Skill_True_Physical_Damage or DamageType.Skill_True_Magical_Damage;
        // A shield has to be used up before a skill hurts. With a shield of 50, a hit of 80 leaves
        // 30 damage and no shield, which is fine; damage left over beside a remaining shield is
        // not.
        if (damage > 0 && unit.DamageShield > 0 && type.IsSkill && !passesShields) Note("a skill passes a shield", $"{Name(attacker)}'s {type} on {Name(unit)}");
        // WatchSwings compares this time with the clock after an attack, to tell whether the
        // attack reached its target at all.
        lastHits[(attacker, unit)] = match.Peer.Clock.Now;
    }

    /// <summary>
    /// When a hero struck down a hero, the victim's own FindKiller has to name the striker as well
    /// as the callback. In other cases the callback's killer alone is compared. Without a recorded
    /// fatal blow the striker is null and appears as "nobody".
    /// </summary>
    void CheckKill(LivingEntity killer, LivingEntity unit)
    {
        var striker = fatalBlows.GetValueOrDefault(unit);
        // Who dies to a tower or a minion may have been brought down by a hero.
        var credited = unit is HeroBase victim && striker is HeroBase ? victim.FindKiller([]) : killer;
        if (killer != striker || credited != striker) Note("a kill is stolen", $"{Name(striker)} struck {Name(unit)} down, {Name(credited)} gets the credit");
    }

    void CheckTarget(LivingEntity unit)
    {
        if (unit.attackTarget is not { } target) return;
        // Towers and minions may only attack the opposing side, so a neutral target is a breach
        // for them, while heroes and others may attack any side but their own.
        var mayAttack = unit switch
        {
            MiniBoss => target is Tower or Minion,
            Tower or Minion => target.fraction == unit.fraction.Opponent(),
            _ => target.fraction != unit.fraction,
        };
        if (!mayAttack) Note("a unit attacks whom it should leave alone", $"{Name(unit)} attacks {Name(target)}");
    }

    /// <summary>
    /// An unknown rule starts from null and 0, so the first case is written once and later ones
    /// only raise the count. A breach that lasts is counted at each check: a wrong target held for
    /// 10 ticks counts 10.
    /// </summary>
    void Note(string rule, string what)
    {
        var (first, count) = faults.GetValueOrDefault(rule);
        faults[rule] = (first ?? $"at {match.gameTick / TicksASecond} s: {what}", count + 1);
    }

    static string Name(LivingEntity? unit) => unit == null ? "nobody" : $"{unit.fraction} {unit.entityName}";
}
