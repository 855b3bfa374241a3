/*
 * Covers players who lose their client and come back, at each stage from the hero selection to the
 * end of the match. Crash leaves a player away so that a test can change the server meanwhile,
 * while Return gives a new TestPlayer for the old one, whose handlers and objects must not be used
 * any more. Most tests then wait for the new client's controller and compare its copies with the
 * heroes on the server, which live on without him.
 */
using Tidehold.Game.Ui.Match;
using static Tidehold.Game.Simulation.ConstantParameter;

namespace Tidehold.Matches.Tests.Rooms;

public sealed class ReturnTests
{
    /// <summary>
    /// In seconds, as the tests' clock counts; the simulation makes twenty ticks in each.
    /// </summary>
    const double TwentyTicks = 1;

    [Theory]
    [InlineData(0)]
    [InlineData(1.3)]
    [InlineData(7)]
    public void A_player_whose_program_died_has_his_hero_back_within_twenty_ticks(double secondsIntoTheMatch)
    {
        using var match = TestMatch.Start();
        match.Run(secondsIntoTheMatch);
        var hero = match.Red;

        var player = match.Return(match.Players[1]);
        match.RunUntil(() => player.Peer.Run(() => PlayerControllerTidehold.instance) != null, TwentyTicks);

        var own = player.Peer.Run(() => PlayerControllerTidehold.instance!);
        // The same NetId shows that he was given back the object he had, not a second one spawned
        // for him.
        Assert.Equal(hero.Player!.NetId, own.NetId);
        Assert.Equal((Fraction.Red, Fraction.Red), (player.Manager.currentFraction, own.hero!.fraction));
        match.Run(0.2);
        Assert.NotEmpty(match.Sent.Of("TargetSendOverallKill"));
        // The room's list has to hold the entry of the new connection too, found here by the user
        // ID, which outlasts the connection.
        Assert.Contains(match.Manager.players.Values.Single(one => one.userID == hero.Player.ownerUserID), match.Room.teamRed);
    }

    [Fact]
    public void His_hero_is_back_as_it_stands()
    {
        using var match = TestMatch.Start(players: 2, "Axolt", "Orca");
        // Gone before anything changes, so the old client never heard of the values below.
        match.Crash(match.Players[0]);
        match.Do(() =>
        {
            match.Blue.Health -= 200;
            match.Blue.DamageShield = 50;
            match.Blue.Gold = 777;
            match.Blue.GainExp(50);
            match.Blue.AddUniqueBuff(new PermanentBuff(BuffID_Boots_Speed, match.Blue, false));
            match.Red.AddUniqueBuff(new InvisibilityBuff(BuffID_Invisibility, match.Red, 10000));
        });
        match.Run(3);

        var player = match.Return(match.Players[0]);
        match.RunUntil(() => player.Peer.Run(() => PlayerControllerTidehold.instance) != null, within: 1);
        match.Run(0.2);

        var (hero, blue) = (player.Hero, match.Blue);
        Assert.Equal("Axolt", hero.entityName);
        Assert.Equal((blue.Health, blue.DamageShield, blue.Gold), (hero.Health, hero.DamageShield, hero.Gold));
        // A range, because experience may still grow on the server and his copy may be slightly
        // behind. The 50 gained in his absence are the least he must have.
        Assert.InRange(hero.currentExp, 50, blue.currentExp);
        Assert.Equal(blue.GetCalculatedStats(StatsType.maxHealth), hero.GetCalculatedStats(StatsType.maxHealth));
        Assert.InRange(Vector3.Distance(blue.Object.Position, hero.Object.Position), 0, 0.1f);
        // A buff on another hero has to reach him as well: he may not see Red, who became
        // invisible while he was away.
        Assert.False(player.Copy(match.Red)!.isSeen);
        Assert.Equal(Fraction.Blue, player.Manager.currentFraction);
    }

    [Fact]
    public void He_is_shown_what_his_hero_holds_with_the_time_that_is_left()
    {
        using var match = TestMatch.Start();
        // The effects below are to be the ones under test, so the state from the start of the
        // match has to be over first.
        match.RunUntil(() => !match.Blue.isFrosting, within: 10);
        var hero = match.Blue;
        match.Crash(match.Players[0]);
        match.Do(() =>
        {
            // Durations are in ticks. Two seconds later 40 have passed: the red buff with its 10
            // is over, while the stun with its 100 and the blue buff with its 1200 still run.
            hero.AddUniqueBuff(new BlueBuff(hero, 1200));
            // Sent while he is away, so this call can't be what shows the effect on his new
            // client; it has to be made up for when he returns.
            hero.Player!.RpcCreateBlueBuffVFX();
            hero.AddUniqueBuff(new StunDebuff(BuffID_StunDebuff, hero, 100));
            hero.AddUniqueBuff(new BurnDebuff(BuffID_Red_BurnDebuff, hero, match.Red, 100, 1, 1));
            hero.AddUniqueBuff(new RedBuff(hero, 10));
            hero.Player.RpcCreateRedBuffVFX();
        });
        match.Run(2);

        var player = match.Return(match.Players[0]);
        match.RunUntil(() => player.Controller != null, TwentyTicks);

        player.Do(() =>
        {
            // Sorted, as only which buffs he has matters, not the order in which they came to him.
            Assert.Equal(hero.appliedBuff.Select(buff => buff.buffID).Order(), player.Hero.appliedBuff.Select(buff => buff.buffID).Order());
            // The stun and the burn are on the hero but have no portrait; their effects are
            // checked instead.
            Assert.Equal([BuffID_Blue, BuffID_Fountain], HeroInfoManager.instance!.Buffs.Select(portrait => portrait.buffID).Order());
            Assert.All([blueBuffVfxPrefabPath, stunVfxPrefabPath, burntNormalVfxPrefabPath], effect => Assert.True(player.Hero.Wears(effect), effect));
            Assert.False(player.Hero.Wears(redBuffVfxPrefabPath));
            // Taken from the server at this moment, not from the 100 it began with. Three ticks
            // either way allow for the journey to the client.
            var left = ((DurationBuff)hero.GetBuffByID(BuffID_StunDebuff)!).durationTick;
            Assert.InRange(BtnControllerInGame.instance!.blockSkillDurationTick, left - 3, left + 3);
        });
    }

    [Theory]
    [InlineData("dead")]
    [InlineData("in a dash")]
    [InlineData("in a cast")]
    public void Whatever_his_hero_was_in_the_middle_of_he_walks_on(string state)
    {
        using var match = TestMatch.Start(players: 2, "Axolt", "Orca");
        match.RunUntil(() => !match.Blue.isFrosting, within: 10);
        var hero = match.Blue;
        if (state == "dead") match.Kill(match.Red, hero);
        else if (state == "in a dash") match.Do(() => hero.StartStepWarp(hero.Object.Position, hero.Object.Position + hero.Object.Forward * 5, 0.5f));
        else Cast(match.Players[0].Controller!);
        // Makes sure that the hero really is dead or stopped before his player is replaced;
        // otherwise the test could pass without trying the case.
        match.RunUntil(() => hero.IsDead || hero.IsStopped, within: 1);

        var player = match.Return(match.Players[0]);
        match.RunUntil(() => player.Controller != null, TwentyTicks);
        // Waits for the server's hero to be free and for the client's copy to be alive again. The
        // limit is the longest death, since one of the cases has to sit that out.
        match.RunUntil(() => !hero.IsDead && !hero.IsStopped && !player.Hero.IsDead, TestMatch.LongestDeath);
        match.Run(0.5);
        // Measured only now, so that a respawn or the rest of the dash doesn't count as walking.
        var start = hero.Object.Position;
        player.Do(() => Input.Current.SetAxis("Vertical", 1));
        match.Run(1);
        player.Do(() => Input.Current.SetAxis("Vertical", 0));
        // The key is up and the hero comes to rest, so that the copy can catch up before the two
        // positions are compared.
        match.Run(0.5);

        // At least 3 shows that his input reaches the hero again, at most 12 that he walked and
        // wasn't thrown across the map.
        Assert.InRange(Vector3.Distance(start, hero.Object.Position), 3, 12);
        Assert.InRange(Vector3.Distance(player.Hero.Object.Position, hero.Object.Position), 0, 0.1f);

        // The skill is raised first, then aimed, then requested, all in one step through the
        // controller of the client that is about to go.
        void Cast(PlayerControllerTidehold own) => match.Players[0].Do(() =>
        {
            own.CmdSkill2LevelUp();
            own.CmdSkill2IndicateInput(Vector3.UnitX);
            own.CmdSkill2Request();
        });
    }

    [Fact]
    public void Who_comes_back_dead_sees_how_long_he_still_waits()
    {
        using var match = TestMatch.Start();
        // Set before the kill, because the wait for the respawn is worked out from the level; at
        // level 10 it outlasts the five seconds and the return.
        match.Do(() => match.Blue.entityLevel = 10);
        match.Kill(match.Red, match.Blue);
        match.Run(5);

        var player = match.Return(match.Players[0]);
        match.RunUntil(() => player.Controller != null, TwentyTicks);
        match.Run(0.5);

        // If he were alive by now, the checks below would say nothing about the return.
        Assert.True(match.Blue.IsDead);
        // The client may lag behind the server by up to twenty ticks, one second, but has to show
        // some wait.
        Assert.InRange(player.Hero.respawnCooldownTick, 1, match.Blue.TicksUntilRespawn + 20);
        Assert.True(player.Peer.Run(() => BtnControllerInGame.instance!.deadOverlay.IsShown));
    }

    [Fact]
    public void A_spell_that_was_used_isnt_ready_again_for_who_comes_back()
    {
        using var match = TestMatch.Start();
        match.RunUntil(() => !match.Blue.isFrosting, within: 10);
        // Called on the server's hero, so the client about to be replaced isn't where the new one
        // could learn of it.
        match.Do(match.Blue.OnUseSelectedSpell);
        match.Run(1);

        var player = match.Return(match.Players[0]);
        match.RunUntil(() => player.Controller != null, TwentyTicks);
        match.Run(0.5);

        Assert.False(player.Peer.Run(() => BtnControllerInGame.instance!.canUseSpellSelected));
    }

    [Fact]
    public void Who_comes_back_during_the_hero_selection_goes_on_there()
    {
        using var rooms = TestMatch.Open();
        rooms.Join("Axolt");
        var slow = rooms.Join();
        // He accepts by this handler and has no hero to pick, so he is still undecided when he is
        // replaced.
        slow.Manager.road.OnMatchFound.Add(_ => slow.Manager.localPlayer!.CmdSendReadySignal(slow.Manager.currentGameroom!));
        slow.Do(me => me.CmdStartMatchMakingRequest());
        rooms.RunUntil(() => slow.Diary.Contains("selection"), within: 1);

        slow = rooms.Return(slow);
        // The new client has none of the old one's handlers. QuickEntry is attached before the
        // clock runs on, in time to hear that he is back in the selection and to take Yano.
        _ = new QuickEntry(slow.Manager, ["Yano"]);

        rooms.RunUntil(() => rooms.Room.isStart, within: 2);
        // Place 1 is his because he joined second; the new connection has kept it.
        Assert.Equal("Yano", rooms.Room.allPlayer[1].selectedHero);
    }

    [Fact]
    public void Who_loads_his_way_back_while_the_match_is_decided_sees_that_he_won()
    {
        using var match = TestMatch.Start();
        var player = match.Return(match.Players[1]);
        // The decision has to fall while the scene is loading, when his client can't yet show the
        // end.
        match.RunUntil(() => player.Manager.isLoadingGameScene, within: 1);
        // Written to the server's profile, so that the 20 in the result can be told from a
        // default.
        match.Do(() => match.Red.Player!.GetProfile()!.mmr = 20);

        // Blue's Nexus falls, so Red wins, and the returning player is Red.
        match.Do(() => match.Match.OnDestroyNexus(Fraction.Blue));
        match.RunUntil(() => match.HandsOf(player).IsOpen("match/result"), within: 12);

        var result = player.Peer.Run(() => MatchResultManager.instance!);
        Assert.Equal((true, 20), (result.isWin, result.mmr));
    }

    [Fact]
    public void Who_loads_longer_than_the_end_lasts_is_sent_back()
    {
        using var match = TestMatch.Start();
        var player = match.Return(match.Players[1]);
        match.RunUntil(() => player.Manager.isLoadingGameScene, within: 1);

        // From here only the server gets frames, until the room is gone. The messages wait for
        // him, and the run after the loop lets him read them.
        match.Do(() => match.Match.OnDestroyNexus(Fraction.Blue));
        // His client hangs meanwhile.
        while (match.Manager.gamerooms.Count > 0) match.Server.Frame();
        match.Run(0.2);

        Assert.Equal("MatchOver", player.Diary[^1]);
    }

    [Fact]
    public void Nobody_comes_back_as_somebody_else()
    {
        using var match = TestMatch.Start();
        var stranger = match.Join();
        // The stranger has a connection of his own but asks with the user ID of a player in the
        // match.
        var victim = match.Red.Player!.ownerUserID!;

        stranger.Do(me => me.CmdRequestDataFromServer(victim, true));
        match.Run(0.5);

        Assert.Null(stranger.Peer.Run(() => GameplayManager.clientInstance));
        Assert.Contains(match.Warnings, line => line.Contains(victim));
        // Both heroes still have their owners, so the request neither took one over nor drove
        // anyone out.
        Assert.Equal(2, match.Match.allPlayers.Count(hero => hero.Owner != null));
    }

    [Fact]
    public void A_match_that_everybody_left_is_taken_apart()
    {
        using var match = TestMatch.Start();

        // Stopped within each player's own peer, one after another, so the room is empty only
        // after the last.
        foreach (var player in match.Players) player.Peer.Run(player.Manager.StopClient);
        match.RunUntil(() => match.Manager.gamerooms.Count == 0, within: 0.5);

        Assert.Empty(match.Server.Peer.Scenes.Loaded);
    }
}
