/*
 * Pits Blue, played through simulated keys, against Red in a LaneDuel and checks how walking,
 * striking and skills follow one another. Each test builds its own duel, places Red along the
 * lane, holds Space to attack and runs the match until a state of Blue's hero is reached. The
 * order of the waits matters, since a condition may already hold before the key pressed last has
 * taken effect.
 */
using static Tidehold.Game.Simulation.ConstantParameter;

namespace Tidehold.Matches.Tests;

public sealed class MeleeTests
{
    [Theory]
    [InlineData("Yano")]
    [InlineData("Orca")]
    [InlineData("Tazia")]
    public void A_held_key_steps_up_to_a_foe_and_strikes_him_also_while_he_walks_away(string name)
    {
        using var duel = new LaneDuel(name);
        var (match, hero, foe) = (duel.Match, duel.Match.Blue, duel.Match.Red);
        foe.normalStats[StatsType.health] = foe.normalStats[StatsType.maxHealth] = 1e6f;
        // One unit beyond reach, so Blue has to walk before his first blow can land.
        duel.PutRedAt(hero.Object.Position + duel.Lane * (hero.ReachAgainst(foe) + 1));
        var (swings, hits) = (0, 0);
        hero.onDealNormalDamageFirstCallback.Add((struck, _) =>
        {
            swings++;
            if (struck.Contains(foe)) hits++;
        });
        duel.Input.KeyDown(Key.Space);
        match.RunUntil(() => hits == 1, within: 2);

        // Slowed by half, Red walks off at a pace that lets Blue catch up between blows.
        match.Do(() => foe.AddUniqueBuff(MoveSpeedBuff.ByPercent(BuffID_AzcarChain_MoveSpeedDownDebuff, foe, -50, 400)));
        match.Players[1].Do(() => Input.Current.SetAxis("Vertical", 1));
        match.Run(10);

        Assert.InRange(Vector3.Distance(duel.Middle, foe.Object.Position), 15, 40);
        Assert.InRange(hits, 4, 12);
        // Each callback counts as a swing, but as a hit only if Red is among those struck, so
        // equal counts mean that no blow went wide.
        Assert.Equal(swings, hits);
    }

    [Theory]
    [InlineData("Yano", Key.Q)]
    [InlineData("Tazia", Key.E)]
    public void Whoever_dashes_after_his_blow_walks_on_where_he_arrives(string name, Key dash)
    {
        using var duel = new LaneDuel(name);
        var (match, hero) = (duel.Match, duel.Match.Blue);
        match.Do(hero.OnSkill1LevelUp);
        duel.Learn();
        duel.PutRedAt(hero.Object.Position + duel.Lane * 2);
        duel.PointAt(new(0.2f, 0.7f));
        duel.Input.KeyDown(Key.Space);
        match.RunUntil(() => hero is { isAttacking: true, isAttackMovement: false }, within: 2);
        // Space is let go so that the later walking comes from S and not from pursuit of Red.
        duel.Input.KeyUp(Key.Space);

        duel.Tap(dash);
        duel.Input.KeyDown(Key.S);
        // The start of the dash is awaited before its end. Without this line the next wait would
        // be over at once.
        match.RunUntil(() => hero.IsCarried, within: 0.5);
        match.RunUntil(() => !hero.IsCarried, within: 0.5);
        var arrival = hero.Object.Position;
        match.RunUntil(() => Vector3.Distance(arrival, hero.Object.Position) > 0.5f, within: 0.4);
        // The pause between two attacks still runs.
        Assert.True(hero.waitForAttackAnimator);
    }

    [Theory]
    [InlineData("Derade", Key.Q, 0)]
    [InlineData("Tazia", Key.E, 0)]
    // The swing ends while the skill still holds him.
    [InlineData("Zezi", Key.Q, 0.4)]
    public void Whoever_walks_on_after_a_skill_stops_only_for_his_next_attack(string name, Key skill, double secondsAfterBlow)
    {
        using var duel = new LaneDuel(name);
        var (match, hero, replica) = (duel.Match, duel.Match.Blue, duel.Player.Hero);
        match.Do(hero.OnSkill1LevelUp);
        duel.Learn();
        match.Red.normalStats[StatsType.health] = match.Red.normalStats[StatsType.maxHealth] = 1e6f;
        duel.PutRedAt(hero.Object.Position + duel.Lane * 2);
        duel.PointAt(new(0.5f, 0.6f));
        duel.Input.KeyDown(Key.Space);
        match.RunUntil(() => hero is { isAttacking: true, isAttackMovement: false }, within: 2);
        match.Run(secondsAfterBlow);

        duel.Tap(skill);
        duel.Input.KeyDown(Key.S);
        // As with a dash, the skill must first take hold, or the next wait could end before it
        // began.
        match.RunUntil(() => hero.IsStopped || hero.IsCarried, within: 0.5);
        match.RunUntil(() => !replica.clientIsStop && !hero.IsStopped && !hero.IsCarried && !hero.isAttacking, within: 2);
        var (stops, wasWalking, place) = (0, false, replica.Object.Position);
        // The condition does the counting. A stop is a change from walking to standing, so walk,
        // stand, walk, stand gives two, and standing at the start gives none. It counts before it
        // returns, so the halt for the attack itself is the one expected.
        match.RunUntil(() =>
        {
            var isWalking = Vector3.Distance(place, replica.Object.Position) > 0.01f;
            if (wasWalking && !isWalking) stops++;
            (wasWalking, place) = (isWalking, replica.Object.Position);
            return hero.isAttacking;
        }, within: 2);
        Assert.Equal(1, stops);
    }
}
