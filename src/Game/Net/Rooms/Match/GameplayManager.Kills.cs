/*
 * Settles the death of a hero on the server. SpawnHeroAccordingToInfo ties OnHeroKilled to a
 * hero's onKilledCallback, together with the index of that hero's line in the score. From there
 * the killer and assisters are found, the score is counted and sent, the banner is shown and gold
 * is paid, and last comes the check for an ace.
 */
namespace Tidehold.Game.Net;

/// <summary>The death of a hero: who gets the credit, the banner and the gold.</summary>
public sealed partial class GameplayManager
{
    const float AssistShare = 0.25f;

    void OnHeroKilled(HeroBase victim, int scoreIndex)
    {
        var assisters = new List<HeroBase>();
        // The list goes in empty and is filled by the search; the steps below rely on it.
        var killer = victim.FindKiller(assisters);
        Peer.Log.Debug($"Killer is <color=red>{killer?.Object.Name}</color>");
        killer?.onKillCallback.Invoke(victim);
        foreach (var assister in assisters) assister.onAssistCallback.Invoke(victim);
        CountKill(killer, assisters, victim, scoreIndex);
        // Must follow CountKill, or clients would get the score without this death.
        RpcSendGameInfoUpdate(gameInfo!);
        AnnounceAndPay(killer, assisters, victim);
        CheckAce(victim);
    }

    void CountKill(LivingEntity? killer, List<HeroBase> assisters, HeroBase victim, int scoreIndex)
    {
        if (ScoreOf(killer) is { } killerScore) killerScore.kill++;
        // The line exists by now: the hero's spawning fills this slot before it registers the
        // callback.
        gameInfo!.score![scoreIndex]!.death++;
        // The team score goes by the victim's side, so a death by a tower or without any killer
        // still counts for the opponents.
        if (victim.fraction == Fraction.Blue) gameInfo.redKill++;
        else gameInfo.blueKill++;
        foreach (var assister in assisters)
        {
            Peer.Log.Debug($"<color=yellow>{assister.Object.Name}</color> contribute to assist");
            if (ScoreOf(assister) is { } score) score.assist++;
        }
    }

    /// <summary>
    /// Gives null for an entity without a controller or without a line, such as a minion, so
    /// callers skip it. Slots of heroes not yet spawned are null and are passed over.
    /// </summary>
    HeroScore? ScoreOf(LivingEntity? entity) =>
        entity?.netController == null ? null : Array.Find(gameInfo!.score!, score => score?.heroId == entity.netController.NetId);

    /// <summary>Shows the kill to everybody and pays for it. One by a tower, a minion or somebody who is gone pays nobody.</summary>
    void AnnounceAndPay(LivingEntity? killer, List<HeroBase> assisters, HeroBase victim)
    {
        string[] helpers = [.. assisters.Select(assister => assister.entityName)];
        if (killer is not HeroBase hero)
        {
            // Without a killer the victim's opponents get the credit, under an empty name.
            var side = killer?.fraction ?? victim.fraction.Opponent();
            victim.netController!.RpcSendBannerKill(killer?.entityName ?? "", victim.entityName, (int)side, (int)victim.fraction, helpers);
            return;
        }
        var banner = hero.killStreakManager.OnHeroKilledHero((float)Peer.Clock.Now, victim.killStreakManager.IsShutdown);
        victim.netController!.RpcSendBannerHeroKill(hero.entityName, victim.entityName, (int)hero.fraction, (int)victim.fraction, helpers, banner);
        var bounty = victim.killStreakManager.KillStreakToGoldCount();
        // An assister's share is paid on top, not taken from the killer: a bounty of 300 with two
        // assisters pays 75 to each and the full 300 to the killer.
        foreach (var assister in assisters) assister.Earn(bounty * AssistShare, assister);
        hero.Earn(bounty, hero);
    }

    /// <summary>A side whose heroes all lie dead gave the other an ace.</summary>
    void CheckAce(HeroBase victim)
    {
        // One living hero on the victim's side is enough to prevent the ace.
        if (!HeroesOf(victim.fraction).TrueForAll(static hero => hero.IsDead)) return;
        var winner = victim.fraction.Opponent();
        if (winner == Fraction.Blue) blueAce++;
        else redAce++;
        victim.netController!.RpcSendBannerAce((int)winner);
    }
}
