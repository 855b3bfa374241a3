/*
 * Hits the enemy heroes within skillRadius for a flat amount plus a share of what each has
 * recently suffered.
 */
using static Tidehold.Game.Simulation.ConstantParameter;

namespace Tidehold.Game.Simulation;

/// <summary>Strikes the enemy heroes around, the harder the more they have just suffered.</summary>
public sealed class ExecuteSpell(LivingEntity owner) : Spell(owner, SkillTargetType.NoTarget)
{
    [FromContent] public float rawDamage, recentDamagePercent;
    [FromContent] public int recentDuration;

    protected override void Cast()
    {
        owner.ShowEffect(executeVfxPrefabPath, seconds: 2);
        var around = LivingEntity.GetAllLivingEntitiesOfOpponentInRadius(owner.Scene, owner.Object.Position, owner.fraction, skillRadius, isAoe: true);
        foreach (var hero in around.OfType<HeroBase>())
        {
            hero.netController?.RpcSpawnHitVfx(executeHitVfxPrefabPath, duration: 2);
            // With rawDamage 100, recentDamagePercent 10 and 500 recently suffered, it deals 100 +
            // 500 * 10 / 100 = 150. The sum is taken before the blow, so the blow does not raise
            // itself.
            owner.DealPhysical(hero, percent: 0, rawDamage + RecentDamage(hero) * recentDamagePercent / 100, DamageType.Skill_True_Physical_Damage);
        }
    }

    float RecentDamage(HeroBase hero)
    {
        var since = (float)owner.Peer.Clock.Now - recentDuration / TickRate;
        var history = hero.damageLogHandler.history;
        var sum = 0f;
        // Walks back from the newest entry and stops at the first that is too old, which relies on
        // the log being in order of time.
        for (var i = history.Count - 1; i >= 0 && history[i].timeSecond > since; i--) sum += history[i].damage;
        return sum;
    }
}
