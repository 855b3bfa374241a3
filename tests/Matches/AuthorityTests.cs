/*
 * Plays an honest client against a server that stuns, warps, pulls, kills or knocks back his hero,
 * and checks that both ends come to agree. Match.Do changes the server's state, duel.Tap and
 * duel.Input act as the player, and Match.Run gives the messages time to cross. Hero is the
 * server's hero and duel.Player.Hero the player's replica. Many tests first establish that the
 * danger is real, such as a tower that does hurt, so that a pass means something.
 */
using Tidehold.Engine.Ground;
using Tidehold.Game.Ui.Match;
using static Tidehold.Game.Simulation.ConstantParameter;

namespace Tidehold.Matches.Tests;

/// <summary>An honest player at a tenth of a second's delay, where the server does something to his hero.</summary>
public sealed class AuthorityTests : IDisposable
{
    /// <summary>
    /// Not readonly, because one test swaps in a duel with another hero. Match and Hero read
    /// through it and follow the swap.
    /// </summary>
    LaneDuel duel = new("Axolt");

    TestMatch Match => duel.Match;
    HeroBase Hero => Match.Blue;

    /// <summary>
    /// The red tower nearest the middle of the lane. It is searched for on every call, so tests
    /// keep the result in a local.
    /// </summary>
    Tower RedTower => Match.Units.OfType<Tower>().Where(tower => tower.fraction == Fraction.Red).MinBy(tower => Vector3.Distance(tower.Object.Position, duel.Middle))!;

    public void Dispose() => duel.Dispose();

    [Fact]
    public void A_stun_ends_a_chase_where_it_struck()
    {
        duel.PutRedAt(Hero.Object.Position + duel.Lane * 10);
        duel.Tap(Key.Space);
        Match.Run(0.3);
        Match.Do(() => Hero.AddUniqueBuff(new StunDebuff(BuffID_StunDebuff, Hero, 40)));
        // Read as soon as the stun is on. After 1.5 s the place must be exactly the same, so not
        // one more step of the chase is allowed.
        var struck = Hero.Object.Position;
        Match.Run(1.5);

        Assert.Equal(struck, Hero.Object.Position);
        duel.AssertTogether();
        duel.AssertHurts(Match.Red);
    }

    [Fact]
    public void A_warp_is_not_dragged_back_by_reports_on_their_way()
    {
        duel.Input.KeyDown(Key.W);
        // Walking for a while puts reports of the old place on their way when the warp comes.
        Match.Run(0.5);
        var goal = Hero.Object.Position + duel.Lane * 6;
        Match.Do(() => Hero.Warp(goal));
        // Longer than the delay of 0.1 s, so those old reports have arrived and had their chance
        // to drag him back.
        Match.Run(0.15);
        Assert.InRange(Vector3.Distance(goal, Hero.Object.Position), 0, 0.01f);

        duel.Input.KeyUp(Key.W);
        Match.Run(1);
        duel.AssertTogether();
    }

    [Fact]
    public void Casting_on_the_walk_neither_pulls_him_back_nor_leaves_a_gap()
    {
        duel.Learn();
        duel.Input.KeyDown(Key.W);
        Match.Run(0.5);
        duel.Tap(Key.E);
        for (var frame = 0; frame < 20; frame++)
        {
            // Taken from the replica, where the player would see a pull. Between frames Z may fall
            // by 0.02 at most.
            var before = duel.Player.Hero.Object.Position.Z;
            // Frame 8 is 0.4 s after the tap, so the second of watching covers both walking and
            // coming to rest.
            if (frame == 8) duel.Input.KeyUp(Key.W);
            Match.Run(0.05);
            Assert.InRange(duel.Player.Hero.Object.Position.Z, before - 0.02f, float.MaxValue);
        }

        // Shows that the cast went through; a refused one would make the smooth walk prove
        // nothing.
        Assert.True(Hero.skill2.cooldownTick > 0);
        duel.AssertTogether();
    }

    [Fact]
    public void An_ultimate_tapped_within_a_frame_lands_at_the_pointer()
    {
        duel.Learn();
        var pointed = duel.PointAt(new(0.62f, 0.6f));
        duel.Tap(Key.R);
        Match.Run(0.3);

        // Keeps the pointed place well away from the hero, so an ultimate that landed at his feet
        // would fail the next check.
        Assert.InRange(Vector3.Distance(pointed, Hero.Object.Position), 3, 10);
        Assert.InRange(Vector3.Distance(pointed, Hero.Scene.Find<AxoltSkillUltimateManager>()!.Object.Position), 0, 0.1f);
    }

    [Theory]
    [InlineData("pressed twice")]
    [InlineData("returned")]
    public void He_can_walk_out_of_a_recall(string how)
    {
        duel.Tap(Key.B);
        Match.Run(1);
        if (how == "returned") duel.Return();
        else duel.Tap(Key.B);
        Match.Run(0.5);
        // Neither way of asking again may end the recall. Walking, further down, does.
        Assert.True(Hero.isPrepareWarping);
        Assert.InRange(duel.Player.Peer.Run(() => BtnControllerInGame.instance!.castingTick), 60, 120);

        duel.Input.KeyDown(Key.W);
        Match.Run(0.5);
        Assert.False(Hero.isPrepareWarping);
    }

    [Fact]
    public void His_own_minions_do_not_push_him()
    {
        Match.RunUntil(() => Match.Units.Any(unit => unit is Minion { fraction: Fraction.Blue }), within: 15);
        var minion = Match.Units.First(unit => unit is Minion { fraction: Fraction.Blue });
        // Puts him 0.2 beside the minion, close enough for any pushing to show.
        Match.Do(() => Hero.Warp(minion.Object.Position + Vector3.UnitX * 0.2f));
        var stood = Hero.Object.Position;
        Match.Run(3);

        Assert.Equal(stood, Hero.Object.Position);
    }

    [Fact]
    public void A_second_approach_to_a_tower_hits_again()
    {
        var tower = RedTower;
        Match.Do(() => tower.isStunning = true);
        // The second round matters: whatever the first attack left behind must not keep a new one
        // from hitting.
        for (var approach = 0; approach < 2; approach++)
        {
            Match.Do(() => Hero.Warp(tower.Object.Position + duel.Lane * -10));
            Match.Run(0.5);
            duel.Tap(Key.X);
            duel.AssertHurts(tower);
            duel.StepAside();
        }
    }

    [Fact]
    public void A_melee_hero_hits_the_Nexus_from_the_edge_of_his_reach()
    {
        // The Orca duel takes over the field, and the test's own Dispose will reach just that one,
        // so the first has to go here.
        duel.Dispose();
        duel = new LaneDuel("Orca");
        var nexus = Match.Match.redNexus!;
        Match.Do(() =>
        {
            Match.Match.SetNexusImmortalityOff(Fraction.Red);
            foreach (var tower in Match.Units.OfType<Tower>()) tower.isStunning = true;
            // 0.02 inside his reach, the narrowest case in which he should hit from where he
            // stands.
            Hero.Warp(nexus.Object.Position - duel.Lane * (Hero.ReachAgainst(nexus) - 0.02f));
        });
        Match.Run(0.5);
        duel.Tap(Key.X);

        duel.AssertHurts(nexus);
    }

    [Fact]
    public void A_held_key_attacks_whoever_comes_and_the_attacker_sees_the_glow()
    {
        duel.Input.KeyDown(Key.Space);
        // The key has been down for 2 s before anybody is near, so the attack has to come from
        // holding it and not from the press.
        Match.Run(2);
        duel.PutRedAt(Hero.Object.Position + duel.Lane * 4);

        duel.AssertHurts(Match.Red);
        Assert.Same(Hero.Owner, Match.Sent.Last("TargetSetGlowBlinking")!.To);
    }

    [Fact]
    public void Purify_frees_the_buttons_and_ends_the_stun_bar()
    {
        Match.Do(() => Hero.AddUniqueBuff(new StunDebuff(BuffID_StunDebuff, Hero, 200)));
        Match.Run(0.5);
        // More than 100 ticks of the stun must be left here. The zeros 0.3 s later then come from
        // the purifying and not from the stun running out.
        Assert.True(Shown().Block > 100 && Shown().Bar > 0.5f);
        Match.Do(() => Hero.AddUniqueBuff(new PurifyBuff(BuffID_ImmuneAbnormalStatus, Hero, 30)));
        Match.Run(0.3);

        Assert.Equal((0, 0), Shown());

        (int Block, float Bar) Shown() => duel.Player.Peer.Run(() =>
            (BtnControllerInGame.instance!.blockSkillDurationTick, duel.Player.Hero.gameUI!.Get<UILivingEntity>()!.stunBar));
    }

    [Fact]
    public void An_items_speed_counts_at_once_on_both_ends()
    {
        var before = Hero.agent!.Speed;
        Match.Do(() => Hero.AddItemStats(new BasicStats { [StatsType.walkSpeed] = 60 }, new BasicStats()));
        Match.Run(0.2);

        Assert.True(Hero.agent.Speed > before);
        // Compared exactly, since both ends should work out the speed from the same stats.
        Assert.Equal(Hero.agent.Speed, duel.Player.Hero.agent!.Speed);
    }

    [Fact]
    public void A_revived_hero_can_be_pulled()
    {
        Match.Do(() => Hero.AddUniqueBuff(new ReviveBuff(BuffID_IsReviving, Hero, 20, 500)));
        Match.Run(1.5);
        // The centre is 4 away and he must end within 1 of it, so standing still fails.
        var centre = Hero.Object.Position + duel.Lane * 4;
        Match.Do(() => Hero.AddUniqueBuff(new GravityDebuff(BuffID_Zezi_SkillUltimateGravityDebuff, Hero, 30, centre, 2, Match.Red)));
        Match.Run(2.5);

        Assert.InRange(Vector3.Distance(centre, Hero.Object.Position), 0, 1);
        duel.AssertTogether();
    }

    [Fact]
    public void Who_died_in_a_pull_can_chase_again()
    {
        Match.Do(() => Hero.AddUniqueBuff(new GravityDebuff(BuffID_Zezi_SkillUltimateGravityDebuff, Hero, 30, duel.Middle, 1, Match.Red)));
        Match.Run(0.3);
        // As a blow does that lands after the hero's own tick.
        Hero.Peer.Run(() => Hero.Run(DieLate()));
        // Gives DieLate time to finish. Without it the wait for his return would be over at once,
        // as he would still be alive.
        Match.Run(1);
        Match.RunUntil(() => !Hero.IsDead, TestMatch.LongestDeath);
        // Starts 6 before the middle with the enemy 4 beyond it, so the chase leads across the
        // centre of the old pull.
        Match.Do(() => Hero.Warp(duel.Middle - duel.Lane * 6));
        duel.PutRedAt(Hero.Object.Position + duel.Lane * 10);
        duel.Tap(Key.Space);
        duel.AssertHurts(Match.Red);

        IEnumerator<Wait> DieLate()
        {
            yield return Wait.Seconds(TickSeconds);
            yield return Wait.EndOfFrame;
            Hero.Health = 0;
        }
    }

    [Fact]
    public void Knockbacks_take_their_last_step_and_never_cross_a_wall_of_the_map()
    {
        // The fixed seed gives the same hundred flights on each run on the same runtime, so a
        // failure can be repeated.
        var (random, mesh, blocked) = (new Random(1), Hero.Scene.Walkable.Mesh!, 0);
        Match.Do(() =>
        {
            foreach (var unit in Match.Units.Where(unit => unit != Hero)) unit.isStunning = true;
            Hero.AddUniqueBuff(new ImmortalBuff(BuffID_Immortal, -1));
        });
        for (var flight = 0; flight < 100; flight++)
        {
            // The random place may lie off the walkable ground; Nearest moves it onto the mesh,
            // where a flight can begin.
            var from = mesh.Nearest(duel.Middle.OnGround() + new Vector2(random.Next(-50, 50), random.Next(-50, 50)));
            var to = from.Point + GroundPlane.Direction(random.NextSingle() * MathF.Tau) * 8;
            Match.Do(() => Hero.StartStepKnockback(from.Point.AtHeight(0), to.AtHeight(0), 0.2f, 0));
            // The flight takes 0.2 s. The rest leaves room for its last step, which the check of
            // the landing needs.
            Match.Run(0.3);

            var landed = Hero.Object.Position.OnGround();
            // Tests 99 % of the way, so that a landing right at a wall isn't taken for a crossing.
            Assert.True(mesh.IsStraight(from, Vector2.Lerp(from.Point, landed, 0.99f)), $"From {from.Point} through a wall to {landed}.");
            if (mesh.IsStraight(from, to)) Assert.InRange(Vector2.Distance(to, landed), 0, 0.01f);
            else blocked++;
        }

        // Of 100 flights, 20 to 90 must meet a wall. That leaves at least 10 free ones, so both
        // kinds are really tried.
        Assert.InRange(blocked, 20, 90);
        Match.Run(0.5);
        duel.AssertTogether();
    }

    [Fact]
    public void Nobody_is_hurt_once_the_match_is_decided()
    {
        var tower = RedTower;
        Match.Do(() => Hero.Warp(tower.Object.Position - duel.Lane * 4));
        // The tower must be hurting him before the match is decided, or the unharmed seconds
        // afterwards would show nothing.
        duel.AssertHurts(Hero);
        Match.Do(() => Match.Match.SetWinnerFraction(Fraction.Blue));
        var health = Hero.Health;
        Match.Run(4);

        // His health may rise meanwhile but not fall.
        Assert.InRange(Hero.Health, health, float.MaxValue);
    }
}
