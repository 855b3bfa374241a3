/*
 * Checks whom a tower shoots, how its damage grows, when it is protected, whom it warns and what
 * its fall pays, and that a fountain guardian can't be hurt by reflected damage. Most tests put a
 * blue tower with a range of 8 at the arena's centre and move red units in and out of that range.
 * Damage is noted through onGetDamageCallback, and warnings are read from the sent calls, which
 * are cleared between steps.
 */
namespace Tidehold.Game.Tests.Simulation;

public sealed class TowerTests : IDisposable
{
    readonly Arena arena = new();

    [Fact]
    public void It_shoots_minions_before_heroes_and_monsters_never()
    {
        var tower = Tower();
        arena.Add<JungleEntity>(Fraction.Neutral, 1);
        Assert.Null(arena.Run(tower.TargetOpponentMinionFirst));
        var hero = arena.Hero(Fraction.Red, 2);
        Assert.Same(hero, arena.Run(tower.TargetOpponentMinionFirst));
        // Farther away than the hero, so it is chosen for its kind and not for its distance.
        var minion = arena.Add<Minion>(Fraction.Red, 6);
        Assert.Same(minion, arena.Run(tower.TargetOpponentMinionFirst));
    }

    [Fact]
    public void Each_shot_at_the_same_hero_hits_harder()
    {
        var tower = Tower();
        var hero = arena.Hero(Fraction.Red, 3, 0, (StatsType.maxHealth, 5000));
        var damage = new List<float>();
        hero.onGetDamageCallback.Add((_, value, _) => damage.Add(value));
        arena.Play(7);
        // Each shot does half as much again as the last: 150 times 1.5 is 225, and times 1.5 again
        // is 337.5.
        Assert.Equal([150, 225, 337.5f], damage.Take(3));

        // Gives the tower something else to shoot while the hero is away, after which his count
        // must begin at 150 again.
        var minion = arena.Add<Minion>(Fraction.Red, 4, 0, (StatsType.maxHealth, 1));
        arena.Run(() => hero.Warp(new(40, 0, 0)));
        arena.Play(3);
        Assert.True(minion.IsDead);
        arena.Run(() => hero.Warp(new(3, 0, 0)));
        damage.Clear();
        arena.Play(2);
        Assert.Equal(150, damage[0]);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Another_hero_starts_anew_while_the_shot_on_its_way_keeps_what_it_had_grown_to(bool turnsTwice)
    {
        var tower = ShootingTower();
        // Both are within range at once and have health enough to survive the grown shots.
        var (first, second) = (arena.Hero(Fraction.Red, 7, 0, (StatsType.maxHealth, 9000)), arena.Hero(Fraction.Red, -7.5f, 0, (StatsType.maxHealth, 9000)));
        var third = arena.Hero(Fraction.Red, 0, 7.5f);
        var shots = new List<(HeroBase, float)>();
        foreach (var hero in (HeroBase[])[first, second]) hero.onGetDamageCallback.Add((_, value, _) => shots.Add((hero, value)));
        arena.PlayUntil(() => shots.Count == 2);
        // Now the third shot has left the tower but not yet landed. It was fired at 337.5 and must
        // arrive with that, whatever the tower turns to meanwhile.
        arena.PlayUntil(() => !tower.IsAttacking());

        // Turning by way of a third hero must change nothing. His own damage isn't noted, so a
        // shot at him would not show in the list.
        if (turnsTwice) arena.Run(() => tower.TurnOn(third));
        arena.Run(() => tower.TurnOn(second));
        arena.PlayUntil(() => shots.Count == 5);

        Assert.Equal([(first, 150), (first, 225), (first, 337.5f), (second, 150), (second, 225)], shots);
    }

    [Fact]
    public void Who_comes_back_later_is_hit_as_at_first_also_when_the_tower_turns_away_from_him_again()
    {
        var tower = ShootingTower();
        var hero = arena.Hero(Fraction.Red, 7, 0, (StatsType.maxHealth, 9000));
        var damage = new List<float>();
        hero.onGetDamageCallback.Add((_, value, _) => damage.Add(value));
        arena.PlayUntil(() => damage.Count == 3);
        arena.Run(() => hero.Warp(new(40, 0, 0)));
        arena.Play(5);
        // Drops the hits of the first visit, with any shot that was still flying when he left.
        damage.Clear();

        arena.Run(() => hero.Warp(new(7, 0, 0)));
        // Waits for the first new shot to be in the air, so that the tower turns away before it
        // lands.
        arena.PlayUntil(() => arena.Match.Scene.Find<AttackEntity>() != null);
        var minion = arena.Add<Minion>(Fraction.Red, -7);
        arena.Run(() => tower.TurnOn(minion));
        arena.PlayUntil(() => damage.Count == 1);

        Assert.Equal([150], damage);
    }

    [Theory]
    [InlineData("dead")]
    [InlineData("immortal")]
    public void A_blow_of_somebody_it_cannot_shoot_doesnt_turn_it_from_its_target(string attacker)
    {
        var tower = Tower();
        // The attacker stands in range too, so distance is no reason for the tower to ignore him.
        var (friend, target, other) = (arena.Hero(Fraction.Blue, 2), arena.Hero(Fraction.Red, 3, 0, (StatsType.maxHealth, 9000)), arena.Hero(Fraction.Red, 4));
        arena.Play(4);
        var hits = tower.continuousAttack;
        Assert.True(hits > 0);

        arena.Run(() =>
        {
            if (attacker == "dead") other.Health = 0;
            else other.AddUniqueBuff(new ImmortalBuff(ConstantParameter.BuffID_Immortal, 38));
            other.DealPhysical(friend, percent: 0, flat: 10, DamageType.Overtime_True_Damage);
        });

        // The count is compared as well, because a tower that turned away and back would have the
        // same target but a lost count.
        Assert.Equal((target, hits), (tower.attackTarget, tower.continuousAttack));
    }

    [Fact]
    public void With_the_red_buff_its_burn_is_no_shot()
    {
        var tower = Tower();
        var hero = arena.Hero(Fraction.Red, 3, 0, (StatsType.maxHealth, 4000));
        var burns = new List<float>();
        hero.onGetDamageCallback.Add((_, value, type) =>
        {
            if (type == DamageType.Overtime_True_Damage) burns.Add(value);
        });
        arena.Run(() => tower.AddUniqueBuff(new RedBuff(tower, 900)));
        arena.Play(3);

        // Every burn does the same 10, so burns don't grow as shots do. An empty list would fail
        // too.
        Assert.Equal([10], burns.Distinct());
    }

    [Fact]
    public void It_is_hard_to_hurt_while_no_enemy_minion_is_near()
    {
        var tower = Tower((StatsType.physicalDefense, 100));
        arena.Step(tower);
        // Ten times its own defence while it is protected.
        Assert.Equal(1000, tower.GetCalculatedStats(StatsType.physicalDefense));
        // Beyond the attack range of 8, yet near enough to lift the protection.
        arena.Add<Minion>(Fraction.Red, 11.9f);
        arena.Step(tower);
        Assert.Equal(100, tower.GetCalculatedStats(StatsType.physicalDefense));
    }

    /// <summary>
    /// The fade runs from 0 at the attack range to 1 five units farther out: at 10.5 it is 2.5 of
    /// 5, so 0.5.
    /// </summary>
    [Theory]
    [InlineData(8, 0)]
    [InlineData(10.5f, 0.5f)]
    [InlineData(13, 1)]
    public void It_warns_heroes_who_come_near(float distance, float fade)
    {
        var tower = Tower();
        var hero = arena.Hero(Fraction.Red, distance);
        arena.Run(tower.DetectPlayersInRadius);
        Assert.Equal([Game.Simulation.Tower.WarningType.Yellow], Told("TargetDisplayWarningAttackIndicator"));
        Assert.Equal([fade], Told("TargetFadeIndicatorTower"));

        arena.Sent.Clear();
        // The same hero in the same place is warned in red once he is the target.
        tower.attackTarget = hero;
        arena.Run(tower.DetectPlayersInRadius);
        Assert.Equal([Game.Simulation.Tower.WarningType.Red], Told("TargetDisplayWarningAttackIndicator"));

        arena.Run(() => hero.Warp(new(20, 0, 0)));
        arena.Sent.Clear();
        arena.Run(tower.DetectPlayersInRadius);
        Assert.Equal("TargetClosedWarningAttackIndicator", arena.Told());

        // Single fails unless exactly one such call was sent, hence the clearing before each new
        // look.
        object?[] Told(string method) => [.. arena.Sent.All.Single(call => call.Method == method).Arguments];
    }

    [Fact]
    public void A_fountain_guardian_cannot_be_killed_by_what_it_did_itself()
    {
        var guardian = arena.Add<FountainGuardian>(Fraction.Blue, 0, 0, (StatsType.attackRange, 8));
        var hero = arena.Hero(Fraction.Red, 2);
        // Removes the calls made while the two were set up, so that the check for silence sees
        // only the hit.
        arena.Sent.Clear();
        arena.Run(() => hero.PhysicalDamageCalculation(0, 1e6f, hero, guardian, DamageType.Reflect_Damage));
        Assert.Equal(1000, guardian.Health);
        Assert.Equal("", arena.Told());
        Assert.False(guardian.IsCanTargeted);
    }

    [Fact]
    public void A_fallen_tower_pays_the_whole_other_side_and_takes_the_lanes_heal_stone_along()
    {
        var lane = arena.Create("lane", made => made.Add(new LaneTowerManager { fraction = Fraction.Blue })).Get<LaneTowerManager>()!;
        // Who strikes the last blow gets 30 gold more.
        var far = arena.Hero(Fraction.Red, 90);
        lane.opponentTeamHeroes = [far];
        var (inner, outer) = (Tower(), Tower());
        arena.Run(() => lane.OnSpawnEntity(inner));
        // The tower added last is the first that can fall.
        arena.Run(() => lane.OnSpawnEntity(outer));
        var lost = 0;
        lane.onAllTowerDestroy.Add(_ => lost++);

        // The inner tower is still protected by the outer one, so even a million damage leaves
        // both standing.
        Destroy(inner);
        Assert.Equal([inner, outer], lane.towers);
        Destroy(outer);
        // 500 gold for the side and 30 for the last blow. The failed attempt before paid nothing.
        Assert.Equal((530, 800), (far.gold, far.currentExp));
        Assert.Equal([inner], lane.towers);
        Assert.Equal(0, lost);
        Destroy(inner);
        Assert.Equal(1, lost);

        // The step after the blow lets the tower act on its own death.
        void Destroy(Tower tower)
        {
            arena.Run(() => far.PhysicalDamageCalculation(0, 1e6f, far, tower, DamageType.Normal_True_Physical_Damage));
            arena.Step(tower);
        }
    }

    /// <summary>Its shots are slow, so that it can turn away while one flies.</summary>
    Tower ShootingTower()
    {
        var tower = Tower();
        (tower.attackType, tower.attackEntityPrefab) = (AttackType.Range, arena.Known(UnitTemplates.OfShot("Shot", new ShotKind(Speed: 8, DelayDestroy: 0.2f), isTowers: true)));
        return tower;
    }

    Tower Tower(params (StatsType, float)[] stats) => arena.Add<Tower>(Fraction.Blue, 0, 0, [(StatsType.attackRange, 8), .. stats]);

    public void Dispose() => arena.Dispose();
}
