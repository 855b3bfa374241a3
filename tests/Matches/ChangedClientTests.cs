/*
 * Sends the server requests that an honest client would not, and checks that rules on movement,
 * attacks, skills and traffic hold there. Requests go straight to the player's controller inside
 * Player.Do, past the interface and its checks, and results are read from the server's heroes.
 * Claim reports places and lets one frame of 0.05 s pass, while Attack sends a request and leaves
 * the waiting to its caller. Tests that expect a refusal often show first that the same request
 * works under fair conditions.
 */
using Tidehold.Engine.Net;
using static Tidehold.Game.Simulation.ConstantParameter;

namespace Tidehold.Matches.Tests;

/// <summary>A client that sends whatever it likes gains nothing.</summary>
public sealed class ChangedClientTests : IDisposable
{
    readonly LaneDuel duel = new("Axolt");

    TestMatch Match => duel.Match;
    HeroBase Hero => Match.Blue;

    public void Dispose() => duel.Dispose();

    [Fact]
    public void He_takes_no_step_before_tick_100_nor_while_stunned()
    {
        // Needs a match at its very start, so it runs one of its own beside the duel.
        using var opening = TestMatch.Start();
        var spawn = opening.Blue.Object.Position;
        while (opening.Match.gameTick < 100)
        {
            Assert.Equal(spawn, opening.Blue.Object.Position);
            // Claim also moves the match on by a frame; without that gameTick would stand still
            // and the loop would not end.
            Claim(opening, spawn + Vector3.UnitX, Vector3.UnitX);
        }
        Assert.False(opening.Blue.IsStopped);

        var stood = Hero.Object.Position;
        Match.Do(() => Hero.AddUniqueBuff(new StunDebuff(BuffID_StunDebuff, Hero, 60)));
        for (var frame = 0; frame < 50; frame++) Claim(Match, stood + duel.Lane, duel.Lane);
        Assert.Equal(stood, Hero.Object.Position);
    }

    [Theory]
    [InlineData(30, 1, 1)]
    [InlineData(0.5f, 5, 1)]
    [InlineData(1, 1, 4)]
    [InlineData(3, 2, 12)]
    public void No_mix_of_reports_and_coasting_is_faster_than_walking(float stride, int reportsAtOnce, int framesBetween)
    {
        const int Frames = 72;
        // Without delay, the distance measured at the end holds no reports still on their way.
        Match.Air.Delay = 0;
        Match.Do(() => Hero.Warp(duel.Middle - duel.Lane * 16));
        Match.Run(1);
        // The 72 frames last 3.6 s. With 2 % tolerance and the 0.6 s once, he may cover what he
        // walks in 4.272 s. He must also cover 10, or a server that ignored the reports would
        // pass.
        var from = Hero.Object.Position;
        for (var frame = 0; frame < Frames; frame += framesBetween)
        {
            // For (3, 2, 12) this happens six times, with places 3 and 6 ahead of where the server
            // has him now.
            Claim(Match, [.. Enumerable.Range(1, reportsAtOnce).Select(report => Hero.Object.Position + duel.Lane * (stride * report))], duel.Lane);
            // Claim has used one frame already, so one less remains: none for a gap of 1, and 11
            // for a gap of 12.
            Match.Run((framesBetween - 1) * 0.05);
        }

        // The budget holds 0.6 s for late packets, once.
        Assert.InRange(Vector3.Distance(from, Hero.Object.Position), 10, Hero.agent!.Speed * (Frames * 0.05f * 1.02f + 0.6f));
    }

    [Fact]
    public void Naming_no_target_does_not_reach_the_last_one_far_away()
    {
        duel.PutRedAt(Hero.Object.Position + duel.Lane * 4);
        // A proper attack comes first, so that the server has a last target that the empty request
        // could fall back on.
        Attack(Match.Red.netController!.NetId);
        duel.AssertHurts(Match.Red);
        duel.PutRedAt(Hero.Object.Position + duel.Lane * 10);
        // Lets a blow still under way land before the health is read.
        Match.Run(1);
        var health = Match.Red.Health;

        Attack(uint.MaxValue);
        Match.Run(2);

        Assert.InRange(Match.Red.Health, health, float.MaxValue);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void No_blow_is_stored_while_he_is_frozen(bool isFrozenFirst)
    {
        duel.PutRedAt(Hero.Object.Position + duel.Lane * 4);
        var blows = 0;
        Hero.onDealDamageCallback.Add((_, _, _) => blows++);
        // The two orders differ: either the request meets a frozen hero, or the frost catches an
        // attack 0.2 s old.
        if (isFrozenFirst) Freeze();
        Attack(Match.Red.netController!.NetId);
        Match.Run(0.2);
        if (!isFrozenFirst) Freeze();
        Match.Run(3);

        Attack(Match.Red.netController.NetId);
        Match.Run(2);

        // One blow, from the second request. Two would mean that the first was kept and struck
        // after the thaw.
        Assert.Equal(1, blows);

        void Freeze() => Match.Do(() => Hero.AddUniqueBuff(new FrostDebuff(BuffID_FrostDebuff, Hero, 40)));
    }

    [Fact]
    public void A_spell_does_not_free_him_to_cast_or_strike_during_a_dash()
    {
        duel.Learn();
        Match.Do(() => Hero.StartStepWarp(Hero.Object.Position, duel.Middle, duration: 1));
        var controller = duel.Player.Controller!;
        foreach (var request in (Action[])[() => controller.CmdAttackRequest(Tags.Hero, uint.MaxValue), controller.CmdSkill2Request])
        {
            // Joined delegates run in order, so the heal goes out just before the forbidden
            // request, in the same turn. Two rounds of 0.25 s stay within the dash of 1 s.
            duel.Player.Do(controller.CmdUseHealSpellRequest + request);
            Match.Run(0.25);
            Assert.Equal((false, 0), (Hero.isAttacking, Hero.skill2.cooldownTick));
        }
    }

    [Fact]
    public void He_learns_nothing_without_a_point_and_no_ultimate_before_its_level()
    {
        var controller = duel.Player.Controller!;
        // The ultimate is asked for first, before another skill could spend a point, so its
        // refusal must come from the level.
        duel.Player.Do(controller.CmdSkillUltimateLevelUp);
        duel.Player.Do(controller.CmdSkill1LevelUp);
        duel.Player.Do(controller.CmdSkill2LevelUp);
        Match.Run(0.3);

        Assert.Equal((1, 0, 0), (Hero.skill1.skillLevel, Hero.skill2.skillLevel, Hero.skillUltimate.skillLevel));
    }

    [Theory]
    [InlineData(5, false, true)]
    [InlineData(5, true, false)]
    [InlineData(18, false, false)]
    public void The_main_target_is_checked_when_it_is_used(float distance, bool isInvisible, bool isUsed)
    {
        Match.Do(() => Hero.SetSpellSelected(BattleSpells.FireBall));
        // At 4 and visible, the target is a fair choice. What changes afterwards must be noticed
        // on use: 18 is too far, and at 5 invisibility alone decides.
        duel.PutRedAt(Hero.Object.Position + duel.Lane * 4);
        duel.Player.Do(() => duel.Player.Controller!.CmdSetMainTarget(duel.Player.Copy(Match.Red)!.Object));
        Match.Run(0.3);
        duel.PutRedAt(Hero.Object.Position + duel.Lane * distance);
        if (isInvisible) Match.Do(() => Match.Red.AddUniqueBuff(new InvisibilityBuff(BuffID_Invisibility, Match.Red, 100)));

        duel.Player.Do(duel.Player.Controller!.CmdUseSelectedSpellRequest);
        Match.Run(0.3);

        Assert.Equal(isUsed, Hero.selectedSpell.cooldownTick > 0);
    }

    [Fact]
    public void Coming_back_does_not_refill_the_budget_of_a_flood()
    {
        const int Seconds = 20;
        var (flooder, victim) = (Match.Players[0], Match.Red.Player!.Owner!);
        var (before, floods) = (victim.BytesSent, 0);
        for (var end = Match.Air.Now + Seconds; Match.Air.Now < end; Match.Run(0.05))
        {
            // Joins again whenever the connection is gone, which is the way a fresh budget might
            // be had.
            if (!flooder.Peer.Network.IsActive) flooder.Do(flooder.Manager.Play);
            // Until a controller of his own exists there is nothing to send with. The loop still
            // runs a frame, so time goes on.
            if (flooder.Controller is not { IsMine: true } controller) continue;
            floods++;
            flooder.Do(() =>
            {
                for (var i = 0; i < 5000; i++) controller.CmdAlertRallyRequest();
            });
        }

        // Rules out a pass in which he hardly sent anything.
        Assert.InRange(floods, 5, int.MaxValue);
        // One burst plus 20 s of the steady rate. If each return brought a new burst, the victim
        // would receive more than this.
        Assert.InRange(victim.BytesSent - before, 0, NetLimits.BudgetBurst + Seconds * NetLimits.BudgetPerSecond);
    }

    void Attack(uint target) => duel.Player.Do(() => duel.Player.Controller!.CmdAttackRequest(Tags.Hero, target));

    static void Claim(TestMatch match, Vector3 place, Vector3 heading) => Claim(match, [place], heading);

    /// <summary>Reports places, each with the next correction's number as well as the last, and lets a frame pass.</summary>
    static void Claim(TestMatch match, Vector3[] places, Vector3 heading)
    {
        var (player, yaw) = (match.Players[0], Turn.YawOf(Turn.Along(heading, default)));
        // The number of the last correction sent to this hero's player, or 1 if there was none.
        // The cast to byte below wraps, so 255 is followed by 0.
        var number = match.Sent.All.LastOrDefault(call => call.Method == "TargetCorrectPosition" && call.Component == match.Blue.Player)?.Arguments[0] as byte? ?? 1;
        player.Do(() =>
        {
            foreach (var place in places)
                for (var ahead = 0; ahead < 2; ahead++) player.Controller!.CmdMoveRequestDirectional(place, yaw, isWalking: true, (byte)(number + ahead));
        });
        match.Run(0.05);
    }
}
