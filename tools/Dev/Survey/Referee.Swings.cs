namespace Tidehold.Dev.Survey;

/// <summary>A hero's attack hurts whom it was meant for, if he was in reach when the swing began and then only walked.</summary>
public sealed partial class Referee
{
    readonly Dictionary<HeroBase, Swing> swings = [];
    readonly Dictionary<(LivingEntity Attacker, LivingEntity Unit), double> lastHits = [];

    void FollowSwing(HeroBase hero)
    {
        if (!hero.waitForAttackAnimator) swings.Remove(hero);
        else if (!swings.ContainsKey(hero)) swings[hero] = Swing.Of(hero);
    }

    void WatchSwings(HeroBase hero)
    {
        hero.onDealNormalDamageFirstCallback.Add((struck, _) =>
        {
            if (hero.attackType == AttackType.Melee && swings.GetValueOrDefault(hero) is { Target: { } target } swing && swing.CanLand(hero) && !struck.Contains(target))
                Note("a begun swing misses", $"{Name(hero)} misses {Name(target)}, {hero.DistanceTo(target):0.0} away");
        });
        hero.onAfterDealNormalDamageCallback.Add((struck, _) =>
        {
            if (struck is [{ IsRemoved: false, IsDead: false, IsImmortal: false } target, ..]
                && lastHits.GetValueOrDefault((hero, target)) < match.Peer.Clock.Now)
                Note("an attack deals nothing", $"{Name(hero)} attacks {Name(target)}");
        });
    }

    /// <param name="Target">Nobody when none was in reach.</param>
    readonly record struct Swing(LivingEntity? Target, int ForcedMoves)
    {
        public static Swing Of(HeroBase hero) =>
            hero.meleeAttackTarget is { IsCarried: false } target && hero.IsInReach(target) ? new(target, target.ForcedMoves + hero.ForcedMoves) : default;

        public bool CanLand(HeroBase hero) => Target is { IsRemoved: false, IsCanTargeted: true, IsInvisibility: false }
            && Target.IsSeenByFraction(hero.fraction) && hero.attackTarget != null && Target.ForcedMoves + hero.ForcedMoves == ForcedMoves;
    }
}
