namespace Tidehold.StandIns;

/// <summary>
/// Plays a hero in a simple way: down its lane with the minions, whatever stands there is fought, and home when it hurts.
/// It knows no more than its client does.
/// </summary>
public sealed class Pilot : Component
{
    const double SecondsBetweenThoughts = 0.25;

    /// <summary>Seconds after which an attack that the server never answered is given up.</summary>
    const double AnswerTimeout = 3;

    const float Healed = 0.9f, NearHome = 30;

    readonly Surroundings around = new();
    readonly Footwork footwork = new();
    readonly KitPlay kit = new();
    readonly Hunting hunting = new();
    bool isGoingHome;
    double lastAttack;

    /// <summary>The share of its health below which it retreats; rolled anew each time that it sets out.</summary>
    float retreatHealth;

    protected override void OnStart()
    {
        RollRetreatHealth();
        Every(SecondsBetweenThoughts, () => Play(Think));
    }

    static void Play(Action<PlayerControllerTidehold, HeroBase> how)
    {
        if (PlayerControllerTidehold.instance is not { hero: { } hero } me) return;
        if (GameplayManager.clientInstance is { gameState: GameplayManager.GameState.InProgress, clientGameTick: > 0 }) how(me, hero);
    }

    void Think(PlayerControllerTidehold me, HeroBase hero)
    {
        if (hero.IsDead)
        {
            me.waitForRespond = isGoingHome = false;
            RollRetreatHealth();
            return;
        }
        if (me.waitForRespond && Peer.Clock.Now < lastAttack + AnswerTimeout) return;
        me.waitForRespond = false;
        Learn(me, hero);
        around.Look(hero, GameplayManager.clientInstance!.clientGameTick);
        var health = hero.GetHealthPercent();
        if (isGoingHome && health >= Healed) RollRetreatHealth();
        isGoingHome = health < (isGoingHome ? Healed : retreatHealth);
        if (isGoingHome) GoHome(me, hero);
        else if (!MarkedGround.Dodges(hero, around) && !SummonsMiniBoss(me, hero)) Advance(me, hero);
    }

    /// <summary>An enemy hero comes first, then the hunt, then the lane.</summary>
    void Advance(PlayerControllerTidehold me, HeroBase hero)
    {
        hunting.Plan(hero, around, GameplayManager.clientInstance!.clientGameTick);
        var isHunting = around.Target is not HeroBase && (hunting.Prey != null || hunting.Goal != null);
        if ((isHunting ? hunting.Prey : around.Target) is { } target) Fight(me, hero, target);
        else Legs.Go(hero, isHunting ? hunting.Goal!.Value : around.Ahead);
    }

    bool SummonsMiniBoss(PlayerControllerTidehold me, HeroBase hero)
    {
        if (!hero.Holds(ConstantParameter.BuffID_MiniBossBuff) || around.OpenTowerWithin(HeroBase.MiniBossReach) is not { } tower) return false;
        Legs.Stand(hero);
        me.CmdMiniBossIndicateInput(tower.Object.Position);
        me.CmdMiniBossRequest();
        return true;
    }

    void RollRetreatHealth() => retreatHealth = 0.15f + 0.2f * Peer.Random.NextSingle();

    /// <summary>Walks away from enemies first, then recalls.</summary>
    void GoHome(PlayerControllerTidehold me, HeroBase hero)
    {
        if (hero.isPrepareWarping) return;
        me.CmdUseHealSpellRequest();
        kit.Flee(me, hero, around);
        SpellPlay.Flee(me, hero, around);
        if (!around.IsQuiet || Vector3.Distance(hero.Object.Position, around.Home) < NearHome)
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
        if (kit.Attack(me, fight)) return;
        hero.attackTarget = target;
        if (target is not JungleEntity && footwork.Steps(hero, target, around)) return;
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
