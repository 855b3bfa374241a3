namespace Tidehold.StandIns;

/// <summary>
/// Plays a hero in a simple way: down its lane with the minions, whatever stands there is fought, and home when it hurts.
/// It knows no more than its client does.
/// </summary>
public sealed class Pilot : Component
{
    /// <summary>Seconds after which an attack that the server never answered is given up.</summary>
    const double AnswerTimeout = 3;

    /// <summary>Shares of its health: where the retreat begins, at the least and above that by chance, and where it ends.</summary>
    const float LowestRetreat = 0.15f, RetreatSpread = 0.2f, Healed = 0.9f;

    /// <summary>How much earlier the retreat of the most careful hero begins.</summary>
    const float CautiousRetreat = 0.2f;

    /// <summary>From nearer than this it walks home instead of recalling.</summary>
    const float NearHome = 30;

    /// <summary>Seconds without a wound before it recalls: a bird or a burn would break every recall off.</summary>
    const double SecondsUnhurt = 2;

    readonly Surroundings around = new();
    readonly Footwork footwork = new();
    readonly KitPlay kit = new();
    readonly Hunting hunting = new();
    bool isGoingHome;
    double lastAttack;
    Engine.Timer? thoughts;

    /// <summary>The share of its health below which it retreats; rolled anew each time that it sets out.</summary>
    float retreatHealth;

    public Habits Habits { get; private set; } = new();

    /// <summary>It can be done at any time, also in the middle of a match.</summary>
    public void Take(Habits habits)
    {
        Habits = habits;
        thoughts?.Stop();
        thoughts = Every(habits.SecondsBetweenThoughts, Think);
    }

    protected override void OnStart()
    {
        RollRetreatHealth();
        Take(Habits);
    }

    void Think()
    {
        if (Seat.Me is not { hero: { } hero } me) return;
        if (hero.IsDead)
        {
            me.waitForRespond = isGoingHome = false;
            RollRetreatHealth();
            return;
        }
        around.Look(hero, Seat.GameTick);
        if (me.waitForRespond && Peer.Clock.Now < lastAttack + AnswerTimeout) return;
        me.waitForRespond = false;
        Learn(me, hero);
        var health = hero.GetHealthPercent();
        if (isGoingHome && health >= Healed) RollRetreatHealth();
        isGoingHome = health < (isGoingHome ? Healed : MathF.Min(Habits.HomeBelow, retreatHealth + CautiousRetreat * Nerve.CautionOf(hero)));
        // A recall that has begun is finished: an attacker of the base who steps back for a moment would break it off each time.
        if (isGoingHome || hero.isPrepareWarping || around is { IsCalledHome: true, Target: null }) GoHome(me, hero);
        else if (!(Takes(Habits.Dodging) && MarkedGround.Dodges(hero, around)) && !SummonsMiniBoss(me, hero)) Advance(me, hero);
    }

    /// <summary>An enemy hero comes first, then the hunt, then the lane.</summary>
    void Advance(PlayerControllerTidehold me, HeroBase hero)
    {
        hunting.Plan(hero, around, Seat.GameTick);
        if (around.Target is HeroBase enemy) Fight(me, hero, enemy);
        else if (hunting.Prey is { } prey) Fight(me, hero, prey);
        else if (hunting.Goal is { } goal) Legs.Go(hero, goal);
        else if (around.Target is { } target) Fight(me, hero, target);
        else Legs.Go(hero, around.Ahead);
    }

    bool SummonsMiniBoss(PlayerControllerTidehold me, HeroBase hero)
    {
        if (!hero.Holds(ConstantParameter.BuffID_MiniBossBuff) || around.OpenTowerWithin(HeroBase.MiniBossReach) is not { } tower) return false;
        Legs.Stand(hero);
        me.CmdMiniBossIndicateInput(tower.Object.Position);
        me.CmdMiniBossRequest();
        return true;
    }

    /// <summary>Whether he takes a chance of which he takes a certain share.</summary>
    bool Takes(float share) => share >= 1 || Peer.Random.NextSingle() < share;

    void RollRetreatHealth() => retreatHealth = LowestRetreat + RetreatSpread * Peer.Random.NextSingle();

    /// <summary>Walks away from enemies first, then recalls.</summary>
    void GoHome(PlayerControllerTidehold me, HeroBase hero)
    {
        if (hero.isPrepareWarping) return;
        if (isGoingHome) me.CmdUseHealSpellRequest();
        kit.Flee(me, hero, around);
        SpellPlay.Flee(me, hero, around);
        if (!around.IsQuiet || Peer.Clock.Now < around.LastWound + SecondsUnhurt || hero.DistanceTo(around.Home) < NearHome)
        {
            Legs.Go(hero, around.Home);
            return;
        }
        Legs.Stand(hero);
        me.ClientWarpToSpawnpoint();
    }

    void Fight(PlayerControllerTidehold me, HeroBase hero, LivingEntity target)
    {
        var fight = new Encounter(hero, target, around);
        SpellPlay.Attack(me, fight);
        if (Takes(Habits.SkillUse) && kit.Attack(me, fight)) return;
        hero.attackTarget = target;
        if (target is not JungleEntity && Takes(Habits.Dodging) && footwork.Steps(hero, target, around)) return;
        if (!hero.IsInAttackRange())
        {
            Legs.Go(hero, target.Object.Position);
            return;
        }
        footwork.NoteBlow();
        lastAttack = Peer.Clock.Now;
        me.RequestAttack(target);
    }

    /// <summary>Spends a point that is free: on the ultimate when it can grow, else on the skills by turns.</summary>
    static void Learn(PlayerControllerTidehold me, HeroBase hero)
    {
        var (first, second) = (hero.CanLevelUp(hero.skill1), hero.CanLevelUp(hero.skill2));
        if (hero.CanLevelUp(hero.skillUltimate)) me.CmdSkillUltimateLevelUp();
        else if (first && (!second || hero.skill1.skillLevel <= hero.skill2.skillLevel)) me.CmdSkill1LevelUp();
        else if (second) me.CmdSkill2LevelUp();
    }
}
