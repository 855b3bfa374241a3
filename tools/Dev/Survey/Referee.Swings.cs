namespace Tidehold.Dev.Survey;

/// <summary>A hero's attack hurts whom it was meant for, if he was in reach when the swing began and then only walked.</summary>
public sealed partial class Referee
{
    readonly Dictionary<HeroBase, Swing> swings = [];

    /// <summary>How often each had been moved by force a tick ago: who leaps in the tick in which a swing begins escapes it too.</summary>
    readonly Dictionary<LivingEntity, int> leaps = [];
    readonly Dictionary<(LivingEntity Attacker, LivingEntity Unit), double> lastHits = [];

    void FollowSwing(HeroBase hero)
    {
        if (!hero.waitForAttackAnimator) swings.Remove(hero);
        else if (!swings.ContainsKey(hero)) swings[hero] = new Swing(TargetInReach(hero), Leaps(hero) + Leaps(hero.meleeAttackTarget));

        int Leaps(LivingEntity? unit) => unit == null ? 0 : leaps.GetValueOrDefault(unit);
    }

    static LivingEntity? TargetInReach(HeroBase hero) =>
        hero.meleeAttackTarget is { IsCarried: false } target && hero.IsInReach(target) ? target : null;

    void WatchSwings(HeroBase hero)
    {
        hero.onDealNormalDamageFirstCallback.Add((struck, _) =>
        {
            if (hero.attackType == AttackType.Melee && swings.GetValueOrDefault(hero) is { Target: { } target } swing && swing.CanLand(hero) && !struck.Contains(target))
                Note("a begun swing misses", $"{Name(hero)} misses {Name(target)}, {hero.DistanceTo(target):0.0} away");
        });
        hero.onAfterDealNormalDamageCallback.Add((struck, _) =>
        {
            if (match.gameState != GameplayManager.GameState.End && struck is [{ IsRemoved: false, IsDead: false, IsImmortal: false } target, ..]
                && lastHits.GetValueOrDefault((hero, target)) < match.Peer.Clock.Now)
                Note("an attack deals nothing", $"{Name(hero)} attacks {Name(target)}");
        });
    }

    /// <param name="Target">Nobody when none was in reach.</param>
    readonly record struct Swing(LivingEntity? Target, int ForcedMoves)
    {
        public bool CanLand(HeroBase hero) => Target is { IsRemoved: false, IsCanTargeted: true, IsInvisibility: false }
            && Target.IsSeenByFraction(hero.fraction) && hero.attackTarget != null && Target.ForcedMoves + hero.ForcedMoves == ForcedMoves;
    }
}
