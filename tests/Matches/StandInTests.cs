using Tidehold.Engine.Net;
using Tidehold.StandIns;

namespace Tidehold.Matches.Tests;

public sealed class StandInTests
{
    [Fact]
    public void Stand_ins_play_a_whole_match_until_a_Nexus_falls_and_leave_nothing_behind()
    {
        var errors = new List<string>();
        // The block ends the simulation before the errors are checked, so those that occur while
        // it shuts down count as well.
        using (var simulation = new MatchSimulation(TestMatch.Data, seed: 1, teamSize: 1, log: (level, text) =>
        {
            if (level == LogLevel.Error) errors.Add(text);
        }))
        {
            Assert.True(simulation.RunUntil(() => simulation.Match is { gameState: GameplayManager.GameState.End }, within: 3600));
            var match = simulation.Match!;
            var (winner, loser) = match.winnerFraction == Fraction.Blue ? (match.blueNexus!, match.redNexus!) : (match.redNexus!, match.blueNexus!);
            Assert.True(loser.IsDead && !winner.IsDead);
            Assert.All(match.allPlayers, player => Assert.Contains(player.hero!.items, item => item.Entry.ItemClass >= Game.Catalogue.ItemClass.Mystic));
            Assert.All(match.gameInfo!.score!, Assert.NotNull);

            Assert.True(simulation.RunUntil(() => simulation.Server.Manager.gamerooms.Count == 0, within: 11));
            Assert.Empty(simulation.Server.Peer.Scenes.Loaded);
        }
        Assert.Empty(errors);
    }

    [Fact]
    public void Stand_ins_hold_their_towers_through_the_first_minutes()
    {
        const int Minutes = 3;
        using var simulation = new MatchSimulation(TestMatch.Data, seed: 1);
        Assert.True(simulation.RunUntil(() => simulation.Match is { gameTick: > 0 }, within: 200));
        var roots = simulation.Match!.Scene.Roots;
        // A root without a Tower yields null, which OfType drops.
        var towers = roots.Select(root => root.Get<Tower>()).OfType<Tower>().ToList();
        var heroes = roots.Select(root => root.Get<HeroBase>()).OfType<HeroBase>().ToList();

        // The match runs for the full 180 seconds unless a tower falls before.
        Assert.False(simulation.RunUntil(() => towers.Exists(tower => tower.IsDead), within: Minutes * 60));

        // Who hides behind his tower gets no experience.
        Assert.All(heroes, hero => Assert.InRange(hero.entityLevel, 3, 8));
    }

    [Fact]
    public void A_stand_in_that_something_keeps_hurting_walks_home_instead_of_recalling_in_vain()
    {
        using var simulation = new MatchSimulation(TestMatch.Data, seed: 1, teamSize: 1);
        Assert.True(simulation.RunUntil(() => simulation.Match is { gameTick: > 200 }, within: 200));
        var hero = simulation.Match!.blueHeroes[0];
        var nest = TestMatch.Data.Map.Blue.BirdNest.At;
        simulation.Server.Peer.Run(() =>
        {
            hero.Warp(nest);
            hero.Health = hero.GetCalculatedStats(StatsType.maxHealth) * 0.1f;
            var health = hero.Health;
            // Each second sets the health to one less than the value last written, not than the
            // current one. Whatever he regains in between is lost again, so waiting doesn't help
            // him.
            hero.Every(1, () => hero.Health = --health);
        });

        Assert.True(simulation.RunUntil(() => hero.DistanceTo(nest) > 20, within: 10));
    }

    [Fact]
    public void A_stand_in_at_a_tower_turns_on_the_hero_who_attacks_it()
    {
        using var simulation = new MatchSimulation(TestMatch.Data, seed: 1, teamSize: 1);
        Assert.True(simulation.RunUntil(() => simulation.Match?.blueHeroes is [{ attackTarget: Tower }], within: 900));
        var (besieger, other) = (simulation.Match!.blueHeroes[0], simulation.Match.redHeroes[0]);
        var hand = TakeOver(simulation, other);
        var tower = besieger.attackTarget!;
        simulation.Server.Peer.Run(() =>
        {
            other.Health = other.GetCalculatedStats(StatsType.maxHealth);
            besieger.Health = besieger.GetCalculatedStats(StatsType.maxHealth);
            var away = Turn.Unit(besieger.Object.Position - tower.Object.Position);
            // The other hero lands 2 beyond the tower's detection distance, on the side where the
            // besieger stands. Both have full health, so the loss measured below starts from a
            // known value.
            other.Warp(tower.Object.Position + away * (tower.detectionDistance + 2));
        });
        var health = besieger.Health;
        // Strikes comes first in the condition so that it runs at each check: the waiting itself
        // drives the attack. Once the besieger has lost more than five percent, he gets three
        // seconds to turn round.
        Assert.True(simulation.RunUntil(() => Strikes() && besieger.Health < health * 0.95f, within: 5));

        Assert.True(simulation.RunUntil(() => Strikes() && besieger.attackTarget == other, within: 3));

        bool Strikes() => hand.Run(() =>
        {
            var me = PlayerControllerTidehold.instance!;
            // A new request waits until the last one is answered. The target is looked up by its
            // net id, because this client has its own copy of the besieger.
            if (!me.waitForRespond) me.RequestAttack(hand.Network.Find<LivingEntity>(besieger.netController!.NetId));
            return true;
        });
    }

    /// <summary>
    /// The last value is the lane that the seat leaves uncovered: middle for seat 0, top for 1 and
    /// bottom for 2. In the row without a chosen lane the player stands at a jungle camp.
    /// </summary>
    [Theory]
    [InlineData(5, 0, null, LaneType.Middle)]
    [InlineData(5, 0, LaneType.Bottom, LaneType.Middle)]
    [InlineData(3, 0, LaneType.Top, LaneType.Middle)]
    [InlineData(3, 1, LaneType.Middle, LaneType.Top)]
    [InlineData(3, 2, LaneType.Middle, LaneType.Bottom)]
    public void Stand_ins_cover_the_lane_that_a_player_leaves_for_another_or_for_the_jungle(int teamSize, int seat, LaneType? chosen, LaneType left)
    {
        const int Seconds = 60;
        const float InLane = 13;
        using var simulation = new MatchSimulation(TestMatch.Data, seed: 1, teamSize: teamSize);
        Assert.True(simulation.RunUntil(() => simulation.Match is { gameTick: > 200 }, within: 200));
        var match = simulation.Match!;
        var player = match.blueHeroes[seat];
        TakeOver(simulation, player);
        var half = TestMatch.Data.Map.Blue;
        var place = chosen is { } lane ? half.Lane(lane).Waypoints[2] : half.Camps[0].At;
        // The first minute gives the others time to respond, and its count is dropped. In the
        // second, somebody has to be in the lane for at least 36 of the 60 seconds.
        Pass(Seconds);

        var guarded = Pass(Seconds);

        Assert.InRange(guarded, Seconds * 0.6, Seconds);

        // Counts the seconds at whose end a friend is in the lane. The condition is never true, so
        // RunUntil just lets one second pass and gives false, which leaves the decision to the
        // check after it. The warp each second holds the player in place.
        int Pass(int seconds) => Enumerable.Range(0, seconds).Count(_ =>
        {
            simulation.Server.Peer.Run(() => player.Warp(place));
            return simulation.RunUntil(static () => false, within: 1) || match.blueHeroes.Exists(IsInLeftLane);
        });

        // The first waypoint doesn't count, so a friend has to be near one further along the lane.
        bool IsInLeftLane(HeroBase hero) => hero != player && half.Lane(left).Waypoints[1..].Any(point => hero.DistanceTo(point) < InLane);
    }

    [Fact]
    public void A_stand_in_keeps_out_of_reach_of_the_hero_whom_it_spares_at_his_tower()
    {
        const int Sight = 14, Seconds = 8;
        using var simulation = new MatchSimulation(TestMatch.Data, seed: 6, teamSize: 1);
        Assert.True(simulation.RunUntil(() => simulation.Match is { gameTick: > 0 }, within: 200));
        var (player, other) = (simulation.Match!.blueHeroes[0], simulation.Match.redHeroes[0]);
        TakeOver(simulation, player);
        var outermost = TestMatch.Data.Map.Blue.Lane(LaneType.Middle).Towers[^1].At;
        var tower = simulation.Match.Scene.Roots.Select(root => root.Get<Tower>()).OfType<Tower>().MinBy(tower => tower.DistanceTo(outermost))!;
        // Half a unit beyond the tower's detection distance, on the side from which the other hero
        // comes. Without a pilot the player stays there.
        simulation.Server.Peer.Run(() => player.Warp(outermost + Turn.Unit(other.Object.Position - outermost) * (tower.detectionDistance + 0.5f)));

        Assert.True(simulation.RunUntil(() => other.DistanceTo(player) < Sight, within: 60));
        Assert.False(simulation.RunUntil(() => other.DistanceTo(player) < player.GetCalculatedStats(StatsType.attackRange), within: Seconds));
    }

    [Fact]
    public void After_several_deaths_a_stand_in_goes_home_earlier()
    {
        using var simulation = new MatchSimulation(TestMatch.Data, seed: 1, teamSize: 1);
        Assert.True(simulation.RunUntil(() => simulation.Match is { gameTick: > 200 }, within: 200));
        var (careful, fresh) = (simulation.Match!.blueHeroes[0], simulation.Match.redHeroes[0]);
        simulation.Server.Peer.Run(() =>
        {
            // Both heroes get the same 36 percent of health, so the six deaths are what should
            // send this one home.
            careful.Player!.RpcSendHeroKDA(kill: 0, dead: 6, assist: 0);
            foreach (var hero in (HeroBase[])[careful, fresh]) hero.Health = hero.GetCalculatedStats(StatsType.maxHealth) * 0.36f;
        });

        var way = fresh.DistanceTo(fresh.respawnPosition);
        Assert.True(simulation.RunUntil(() => careful.DistanceTo(careful.respawnPosition) < 5, within: 10));
        // By the time the careful one is home, the other has to be farther from his own base than
        // before.
        Assert.True(fresh.DistanceTo(fresh.respawnPosition) > way);
    }

    [Theory]
    [InlineData(1)]
    [InlineData(3)]
    public void A_stand_in_comes_home_from_anywhere_when_somebody_attacks_the_Nexus_whoever_idles_nearer(int teamSize)
    {
        using var simulation = new MatchSimulation(TestMatch.Data, seed: 1, teamSize);
        Assert.True(simulation.RunUntil(() => simulation.Match is { gameTick: > 200 }, within: 200));
        var (attacker, defenders, nexus) = (simulation.Match!.blueHeroes[0], simulation.Match.redHeroes, simulation.Match.redNexus!);
        TakeOver(simulation, attacker);
        // In a team of one this leaves nobody idle. In a team of three, two friends without pilots
        // do nothing, and the last defender must not rely on them.
        foreach (var idle in defenders.SkipLast(1)) TakeOver(simulation, idle);
        Assert.True(simulation.RunUntil(() => simulation.Match.gameTick > GameplayManager.FirstWave + 25 * ConstantParameter.TicksASecond, within: 200));
        simulation.Server.Peer.Run(() =>
        {
            defenders[^1].Warp(TestMatch.Data.Map.Blue.Lane(LaneType.Top).Waypoints[2]);
            // Repeated each second, so that neither hero dies and the attacker is put back beside
            // the Nexus if anything moves him.
            attacker.Every(1, () =>
            {
                foreach (var hero in (HeroBase[])[attacker, defenders[^1]]) hero.Health = hero.GetCalculatedStats(StatsType.maxHealth);
                attacker.Warp(nexus.Object.Position + new Vector3(4, 0, 4));
            });
        });

        Assert.True(simulation.RunUntil(() => defenders[^1].attackTarget == attacker, within: 30));
    }

    /// <summary>
    /// At 45 the nearer friend is busy with an opponent 3 beyond him, so the far one has to set
    /// out. At 18 he has no such opponent, and the Nexus is left to him.
    /// </summary>
    [Theory]
    [InlineData(45, true)]
    [InlineData(18, false)]
    public void A_far_friend_leaves_the_Nexus_to_a_nearer_one_unless_he_fights_elsewhere(float distance, bool hasOpponent)
    {
        const int LongerThanAsleep = 35, ShorterThanPatience = 9;
        using var simulation = new MatchSimulation(TestMatch.Data, seed: 1, teamSize: 3);
        Assert.True(simulation.RunUntil(() => simulation.Match is { gameTick: > 200 }, within: 200));
        var (attackers, defenders, nexus) = (simulation.Match!.blueHeroes, simulation.Match.redHeroes, simulation.Match.redNexus!);
        var (near, far) = (defenders[0], defenders[^1]);
        foreach (var hero in attackers.Concat(defenders.SkipLast(1))) TakeOver(simulation, hero);
        Assert.True(simulation.RunUntil(() => simulation.Match.gameTick > GameplayManager.FirstWave + LongerThanAsleep * ConstantParameter.TicksASecond, within: 200));
        var outwards = Turn.Unit(TestMatch.Data.Map.Red.Lane(LaneType.Middle).Towers[^1].At - nexus.Object.Position);
        simulation.Server.Peer.Run(() =>
        {
            far.Warp(TestMatch.Data.Map.Blue.Lane(LaneType.Top).Waypoints[2]);
            near.Every(1, () =>
            {
                foreach (var hero in attackers.Concat(defenders)) hero.Health = hero.GetCalculatedStats(StatsType.maxHealth);
                attackers[0].Warp(nexus.Object.Position + outwards * 6);
                near.Warp(nexus.Object.Position + outwards * distance);
                if (hasOpponent) attackers[1].Warp(nexus.Object.Position + outwards * (distance + 3));
            });
        });

        // The time has to stay short for the row that expects no warp: the test before shows that
        // a far defender does come within 30 seconds when idle friends do nothing.
        Assert.Equal(hasOpponent, simulation.RunUntil(() => far.isPrepareWarping, within: ShorterThanPatience));
    }

    [Fact]
    public void A_stand_in_gives_the_Dragon_up_when_an_enemy_shows_himself_at_the_pit_again_and_again()
    {
        const float Contested = 18;
        using var simulation = new MatchSimulation(TestMatch.Data, seed: 1, teamSize: 3);
        Assert.True(simulation.RunUntil(() => simulation.Match is { gameTick: > 200 }, within: 200));
        var (raider, friend, enemy) = (simulation.Match!.blueHeroes[0], simulation.Match.blueHeroes[1], simulation.Match.redHeroes[0]);
        foreach (var hero in simulation.Match.blueHeroes.Concat(simulation.Match.redHeroes).Where(hero => hero != raider)) TakeOver(simulation, hero);
        // The pit is contested only from the sixth minute on, so the raider is moved there after
        // that.
        Assert.True(simulation.RunUntil(() => simulation.Match.gameTick >= 6 * ConstantParameter.TicksAMinute, within: 400));
        var pit = simulation.Match.Scene.Find<Battlefield>()!.JungleCamps.Single(static camp => camp.jungleType == JungleCampSpawner.JungleType.Dragon).Object.Position;
        var inwards = Turn.Unit(raider.respawnPosition - pit);
        var seconds = 0;
        simulation.Server.Peer.Run(() =>
        {
            raider.Warp(pit + inwards * 10);
            enemy.Every(1, () =>
            {
                foreach (var hero in (HeroBase[])[raider, friend, enemy]) hero.Health = hero.GetCalculatedStats(StatsType.maxHealth);
                friend.Warp(pit + inwards * 25);
                // The enemy is 9 from the pit in one second out of five and 40 away in the others.
                // In the 40 seconds below he thus shows himself about eight times, without ever
                // staying.
                enemy.Warp(pit - inwards * (seconds++ % 5 == 0 ? 9 : 40));
            });
        });

        // The raider starts 10 from the pit, so a distance above 18 means that he has moved away
        // from it.
        Assert.True(simulation.RunUntil(() => (raider.Object.Position - pit).Length() > Contested, within: 40));
    }

    /// <summary>By the mmr of the other side's seats; the stand-ins there have none.</summary>
    [Theory]
    [InlineData(0, 0)]
    [InlineData(0.25, 1)]
    [InlineData(0.5, 13)]
    [InlineData(1, 45)]
    [InlineData(1, 500)]
    [InlineData(0.8, 0, null, null, null, null)]
    [InlineData(1, null, null, null)]
    public void Stand_ins_play_as_strong_as_the_side_that_they_meet(double strength, params int?[] opponents) =>
        Assert.Equal(strength, Strength.Against(opponents, TestMatch.Data.Catalogue.Ranks), precision: 3);

    /// <summary>Lets nobody steer a stand-in's hero any more; tells whose client it was.</summary>
    static Peer TakeOver(MatchSimulation simulation, HeroBase hero)
    {
        // Each client has its own copy of the hero, so the owner is found by net id, and Single
        // fails if there isn't exactly one. Without its Pilot the client stays connected but gives
        // no orders of its own. A hero can be taken over once, since there is no Pilot to find a
        // second time.
        var peer = simulation.Players.Select(player => player.Peer)
            .Single(peer => peer.Run(() => PlayerControllerTidehold.instance!.hero!.netController!.NetId) == hero.netController!.NetId);
        peer.Run(() => peer.Scenes.Lasting.Find<Pilot>()!.Object.Remove());
        return peer;
    }
}
