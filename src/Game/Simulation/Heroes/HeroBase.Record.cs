namespace Tidehold.Game.Simulation;

/// <summary>Who hurt the hero, who gets the credit for its death, and what it did in the match.</summary>
public partial class HeroBase
{
    const float CreditSeconds = 6;

    public readonly HeroContinuousDamageHandler damageLogHandler = new();
    public int kill, dead, assist;
    public int doubleKillCount, trippleKillCount, quadraKillCount, pentaKillCount;
    public int bossKill, dragonKill;
    public int comittedTeamFight;

    readonly List<LivingEntity> defenders = [];

    public void RegisterDamageEvent(LivingEntity from, float damage, DamageType damageType)
    {
        var log = new DamageLog(from, this, damage, damageType, damageType.ToString());
        damageLogHandler.history.Add(damageLogHandler.currentLog = log);
        damageLogHandler.totalDamageReceivedFromHero += log.GetDamageTakenFromHero();
        if (from is HeroBase hero) hero.damageLogHandler.totalDamageDoneToHero += log.GetDamageTakenFromHero();
    }

    /// <summary>Towers and minions nearby turn on a hero that hurts this one, unless they can't hurt him: they would only lose their target.</summary>
    public void AssignTargetNearbyAlliesByAttacker(LivingEntity attacker, float damage, DamageType damageType)
    {
        if (attacker.Live() is not HeroBase { IsCanTargeted: true }) return;
        foreach (var ally in GetAllLivingEntitiesOfAlliesInRadius(Scene, Object.Position, fraction, ConstantParameter.RadiusAggressive, defenders))
            if (ally is not HeroBase && ally.DistanceTo(attacker) <= ally.GetCalculatedStats(StatsType.attackRange))
                ally.TurnOn(attacker);
    }

    /// <summary>The hero that struck last in the six seconds before the last blow; the others of that time helped.</summary>
    public LivingEntity? FindKiller(List<HeroBase> assisters)
    {
        assisters.Clear();
        if (damageLogHandler.currentLog is not { } last) return null;
        for (var i = damageLogHandler.history.Count - 1; i >= 0; i--)
        {
            var log = damageLogHandler.history[i];
            if (last.timeSecond - log.timeSecond >= CreditSeconds) break;
            if (Peer.Network.Find<LivingEntity>(log.damager) is HeroBase hero && !assisters.Contains(hero)) assisters.Add(hero);
        }
        if (assisters.Count == 0) return Peer.Network.Find<LivingEntity>(last.damager);
        var killer = assisters[0];
        assisters.RemoveAt(0);
        return killer;
    }

    /// <summary>A death with two heroes of a side around it is a team fight.</summary>
    public void CheckTeamFight(LivingEntity killer, HeroBase victim)
    {
        if (GameplayManager.GetGameplayByID(gameRoomID) is not { } room) return;
        List<HeroBase> present = [victim];
        foreach (var centre in new[] { killer.Live(), victim })
            if (centre != null)
                foreach (var unit in GetLivingEntityInRadius(Scene, centre.Object.Position, ConstantParameter.VisionDetect))
                    if (unit is HeroBase { IsDead: false } hero && !present.Contains(hero)) present.Add(hero);
        var red = present.Count(hero => hero.fraction == Fraction.Red);
        var blue = present.Count(hero => hero.fraction == Fraction.Blue);
        if (red == 0 || blue == 0) return;
        if (red >= 2) room.totalRedTeamFightHappen++;
        if (blue >= 2) room.totalBlueTeamFightHappen++;
        if (red >= 2 || blue >= 2) room.totalTeamFightHappen++;
        foreach (var hero in present)
            if ((hero.fraction == Fraction.Red ? red : blue) >= 2) hero.comittedTeamFight++;
    }

    void TrackScore()
    {
        onKillCallback.Add(_ =>
        {
            kill++;
            SendScore();
        });
        onKilledCallback.Add(killer =>
        {
            dead++;
            CheckTeamFight(killer, this);
            SendScore();
        });
        onAssistCallback.Add(_ =>
        {
            assist++;
            SendScore();
        });
    }

    void SendScore() => Player?.RpcSendHeroKDA(kill, dead, assist);
}
