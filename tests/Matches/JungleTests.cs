/*
 * Plays out fights with jungle monsters on the server and checks what the two players' own scenes
 * and interfaces show of them. A test usually gets its monster from Monster, which places the blue
 * hero before it, and wakes or kills it with Hit. ComeBack then makes the first player leave and
 * return, to show whether his new client is told of a state that began before it. The constructor
 * waits until the blue hero is no longer frosting, so the tests can act at once.
 */
using Tidehold.Engine.Effects;
using Tidehold.Engine.Views;
using Tidehold.Game.Ui.Match;
using static Tidehold.Game.Simulation.JungleCampSpawner;

namespace Tidehold.Matches.Tests;

public sealed class JungleTests : IDisposable
{
    readonly TestMatch match = TestMatch.Start();

    public JungleTests() => match.RunUntil(() => !match.Blue.isFrosting, within: 10);

    public void Dispose() => match.Dispose();

    [Fact]
    public void Only_the_chased_player_sees_the_ring_also_after_a_return_and_no_longer_than_the_fight()
    {
        var bear = Monster(JungleType.Bear);
        Hit(bear, 100);
        match.Run(0.3);
        // The blue player struck the bear, so the ring is his alone.
        Assert.Equal([true, false], match.Players.Select(SeesRing));

        ComeBack();
        Assert.True(SeesRing(match.Players[0]));

        Hit(bear, 1e6f);
        match.Run(0.3);
        Assert.False(SeesRing(match.Players[0]));

        static bool SeesRing(TestPlayer player) => player.Hero.Scene.Find<Battlefield>()!.JungleCamps
            .Any(camp => camp.Object.Child("Mark_Warning") is { IsActive: true });
    }

    [Fact]
    public void A_cleared_camp_leaves_the_minimap_of_the_side_that_saw_it_until_it_is_back()
    {
        match.RunUntil(() => match.Match.gameTick > 31 * 20, within: 30);
        Hit(Monster(JungleType.Bear), 1e6f);
        match.Run(0.3);
        // Blue stood there and saw the camp cleared. Red's marker stays, as his side hasn't seen
        // it.
        Assert.Equal([0, 1], match.Players.Select(Marker));

        match.Run(30);
        ComeBack();
        Assert.Equal(0, Marker(match.Players[0]));
        match.RunUntil(() => Marker(match.Players[0]) == 1, within: 40);
        // At 20 ticks a second this is between 102 and 104 seconds into the match, about 70
        // seconds after the kill.
        Assert.InRange(match.Match.gameTick, 102 * 20, 104 * 20);

        static float Marker(TestPlayer player) => player.Peer.Run(() => MinimapManager.instance!.MarkersByName["BearBlueSide"].Opacity);
    }

    [Theory]
    [InlineData(JungleType.Boss)]
    [InlineData(JungleType.Dragon)]
    public void The_warning_of_a_great_monsters_last_blow_outlasts_it(JungleType type)
    {
        var monster = Monster(type);
        // Enough health to outlive the blows while the test waits.
        match.Blue.normalStats[StatsType.health] = match.Blue.normalStats[StatsType.maxHealth] = 100_000;
        Hit(monster, 100);
        match.Do(() => match.Blue.Warp(monster.Object.Position + new Vector3(2, 0, 2)));
        DamageEntity? blow = null;
        // A DamageEntity that hasn't yet done its damage is a blow on its way. It is kept in a
        // variable because the monster must die before it lands.
        match.RunUntil(() => (blow = match.Match.Scene.Roots.Select(root => root.Get<DamageEntity>()).FirstOrDefault(found => found is { isDamaged: false })) != null, within: 20);
        match.Run(0.1);
        Hit(monster, 1e9f);
        while (blow is { isDamaged: false })
        {
            match.Run(0.05);
            // Checked at each step until the blow has fallen: the monster is dead by now, but its
            // warning must still be visible.
            Assert.Contains(Warnings(), warning => !warning.IsHidden);
        }
    }

    IEnumerable<EffectView> Warnings()
    {
        var effects = new List<EffectView>();
        // The list gathers the effects of all roots before the filter by name is applied.
        foreach (var root in match.Players[0].Hero.Scene.Roots) root.GetInChildren(effects);
        return effects.Where(effect => effect.Recipe.Name is "All_Spike_Snake" or "Gust_Dragon");
    }

    [Fact]
    public void Who_returns_sees_the_dragon_in_the_air_as_small_as_the_others_do()
    {
        var dragon = Monster(JungleType.Dragon);
        Hit(dragon, 100);
        match.Run(2.5);
        ComeBack();
        // Both screens must show 0.8, the one that joined in mid-flight as well as the one that
        // saw the dragon take off.
        Assert.Equal([0.8f, 0.8f], match.Players.Select(player => player.Copy(dragon)!.model!.Get<ModelView>()!.Size));
    }

    [Fact]
    public void A_returning_player_finds_the_dragons_fire_as_far_on_as_it_is()
    {
        var dragon = (Dragon)Monster(JungleType.Dragon);
        match.Blue.normalStats[StatsType.health] = match.Blue.normalStats[StatsType.maxHealth] = 100_000;
        Hit(dragon, 100);
        match.RunUntil(() => dragon.fireOnTheGroundGameObject != null, within: 20);
        match.Run(0.5);

        var fire = ComeBack().Copy(dragon.fireOnTheGroundGameObject!.Get<DamageEntity>()!)!;

        // The fire burned for at least half a second before the player left. An effect started
        // afresh on his return would have no head start.
        Assert.InRange(fire.Object.GetInChildren<EffectView>()!.HeadStart, 0.5f, 3);
    }

    /// <summary>
    /// The last value is how far from the hero the summon may land, before a tolerance of 3. A
    /// target at -400 must therefore still end within 23 of him.
    /// </summary>
    [Theory]
    [InlineData(0, 0, 0)]
    [InlineData(-400, 90, 20)]
    [InlineData(85, 84, 20)]
    public void A_summon_lands_within_reach_on_walkable_ground_and_spends_the_buff(float x, float z, float farthest)
    {
        Hit(Monster(JungleType.Boss), 1e6f);
        match.Run(0.3);
        var player = ComeBack();
        Assert.True(player.Peer.Run(() => BtnControllerInGame.instance!.canUseMiniBoss));

        Summon(new Vector3(x, 0, z));
        match.Run(3.3);

        // Summon sends the request twice, yet only one mini boss may come of it.
        var miniBoss = Assert.Single(match.Match.Scene.Roots, root => root.Get<MiniBoss>() != null).Get<MiniBoss>()!;
        var at = new Vector2(miniBoss.Object.Position.X, miniBoss.Object.Position.Z);
        Assert.InRange(Vector3.Distance(miniBoss.Object.Position, match.Blue.Object.Position), 0, farthest + 3);
        // A point on the mesh is its own nearest point, so a distance of almost zero means
        // walkable ground.
        Assert.InRange(Vector2.Distance(at, match.Match.Scene.Walkable.Mesh!.Nearest(at).Point), 0, 0.01f);
        Assert.Equal(Fraction.Blue, match.Players[1].Copy(miniBoss)!.fraction);
        Assert.False(player.Peer.Run(() => BtnControllerInGame.instance!.canUseMiniBoss));
    }

    [Fact]
    public void Who_dies_while_he_summons_brings_no_mini_boss()
    {
        Hit(Monster(JungleType.Boss), 1e6f);
        Summon(match.Blue.Object.Position);
        match.Run(1);
        Assert.True(match.Blue.isSummonMiniBoss);
        match.Kill(match.Red, match.Blue);
        // With the second before the kill this makes 4 seconds, longer than the 3.3 in which a
        // summon is completed in the test above.
        match.Run(3);

        Assert.Null(match.Match.Scene.Find<MiniBoss>());
    }

    /// <summary>A camp's monster, with the blue hero in front of it.</summary>
    LivingEntity Monster(JungleType type)
    {
        // Spawns the monster only if the camp has none, then gives it and the hero 2.2 seconds
        // before the test goes on.
        var camp = match.Match.Scene.Find<Battlefield>()!.JungleCamps.First(camp => camp.jungleType == type);
        if (camp.targetJungler == null) match.Do(camp.JungleSpawn);
        match.Do(() => match.Blue.Warp(camp.Object.Position + camp.Object.Forward * 3));
        match.Run(2.2);
        return camp.targetJungler!;
    }

    /// <summary>
    /// Struck in the blue hero's name. The tests use 100 to start a fight and 1e6 or more to end
    /// it.
    /// </summary>
    void Hit(LivingEntity monster, float damage) =>
        match.Do(() => match.Blue.PhysicalDamageCalculation(0, damage, match.Blue, monster, DamageType.Skill_True_Physical_Damage));

    void Summon(Vector3 at) => match.Players[0].Do(() =>
    {
        PlayerControllerTidehold.instance!.CmdMiniBossIndicateInput(at);
        PlayerControllerTidehold.instance.CmdMiniBossRequest();
        PlayerControllerTidehold.instance.CmdMiniBossRequest();
    });

    TestPlayer ComeBack()
    {
        // Return hands back another TestPlayer, so callers must use this result or read
        // match.Players again, not a player they kept from before.
        var player = match.Return(match.Players[0]);
        match.RunUntil(() => player.Diary.Contains("back"), within: 10);
        match.Run(0.3);
        return player;
    }
}
