/*
 * Plays a whole match inside the constructor and keeps only plain results, since the simulation is
 * disposed when the constructor ends. After the match has started it is run a second at a time;
 * between the steps the constructor samples towers, levels, gold and what is in use, while
 * callbacks note skills and a Referee checks the rules tick by tick. Its users read the properties
 * afterwards and take a null Winner or any complaint as a sign of trouble. The same seed drives
 * the simulation and the choice of unusual items.
 */
using Tidehold.Game;
using Tidehold.Game.Catalogue;
using Tidehold.Game.Ui;
using static Tidehold.Game.Simulation.ConstantParameter;

namespace Tidehold.Dev.Survey;

/// <summary>Plays one match of stand-ins and notes how it went.</summary>
public sealed class MatchRecord
{
    /// <summary>
    /// In seconds; the loop multiplies it by TickRate to compare it with ticks.
    /// </summary>
    const double LongestMatch = 3600;

    /// <param name="hasRandomBuilds">Every hero buys whatever he may, and not what suits him.</param>
    public MatchRecord(GameData data, ClientData shown, int seed, int teamSize, bool hasRandomBuilds = false, Newcomer? newcomer = null)
    {
        (Seed, TeamSize) = (seed, teamSize);
        using var simulation = new MatchSimulation(data, seed, teamSize, picksAtRandom: true, shown: shown, log: (level, text) =>
        {
            if (level >= LogLevel.Warning) Complaints.Add(text);
        });
        if (teamSize == 1) WishForUnusedItems(simulation, data, seed);
        // A match that never starts leaves Winner null, Length 0 and Heroes empty, which callers
        // report as not won.
        if (!simulation.RunUntil(() => simulation.Match is { gameTick: > 0 }, LongestMatch)) return;
        var match = simulation.Match!;
        newcomer?.Join(simulation, data);
        var referee = new Referee(match, simulation.Players[0]);
        var heroes = match.blueHeroes.Concat(match.redHeroes).ToList();
        // Runs as the match's own peer, as the build is set on the server's heroes.
        if (hasRandomBuilds) match.Peer.Run(() => MixBuilds(heroes, data, seed));
        var towers = match.Scene.Roots.Select(static root => root.Get<Tower>()).OfType<Tower>().ToList();
        var camps = match.Scene.Find<Battlefield>()!.JungleCamps;
        foreach (var hero in heroes) hero.onUseSkillCallBack.Add((_, _, skill) => Seen.Add(skill));

        bool HasEnded() => match.gameState == GameplayManager.GameState.End;
        // One simulated second a pass. When the match ends within a pass the body is skipped, so
        // what first shows in that last stretch is not sampled.
        while (match.gameTick < LongestMatch * TickRate && !simulation.RunUntil(HasEnded, within: 1))
        {
            if (FirstTowerMinute == null && towers.Exists(static tower => tower.IsDead)) FirstTowerMinute = (double)match.gameTick / TicksAMinute;
            // Adds one entry a minute, so that the index is the minute: with entries for 0, 1 and
            // 2 the count is 3, and the next is added at the first check in minute 3. Steps must
            // stay shorter than a minute, because after a skipped one the two numbers would never
            // be equal again.
            if (match.gameTick / TicksAMinute == Minutes.Count)
                Minutes.Add((heroes.Average(static hero => hero.entityLevel), heroes.Average(static hero => hero.totalGoldGain)));
            NoteWhatActs(match, heroes, camps);
        }
        // Faults counts up to the moment it is read, so it is read only after the last tick.
        Complaints.AddRange(referee.Faults);
        if (HasEnded()) Winner = match.winnerFraction;
        Length = (double)match.gameTick / TicksAMinute;
        Heroes = [.. heroes.Select(static hero => new HeroLine(hero.entityName, hero.fraction, hero.kill, hero.dragonKill, hero.bossKill))];
    }

    public int Seed { get; }
    public int TeamSize { get; }

    /// <summary>Null when nobody has won within an hour.</summary>
    public Fraction? Winner { get; }

    /// <summary>In minutes.</summary>
    public double Length { get; }

    /// <summary>
    /// Null when no tower had fallen at any check. It is exact to about a second, the distance
    /// between two checks.
    /// </summary>
    public double? FirstTowerMinute { get; }
    public HeroLine[] Heroes { get; } = [];

    /// <summary>The heroes' mean level and earnings at each full minute.</summary>
    public List<(double Level, double Gold)> Minutes { get; } = [];

    /// <summary>The skills and spells that were used, the items that were held, and the monsters that fought.</summary>
    public HashSet<string> Seen { get; } = [];

    /// <summary>The warnings and errors of all peers, and what the referee noted.</summary>
    public List<string> Complaints { get; } = [];

    /// <summary>
    /// Sees only the state at the moment of the call. A spell counts as used while it cools down,
    /// and a camp's monster as fighting while it has a target. The names must be spelt as in
    /// SurveyCommand.Everything, which is compared with them.
    /// </summary>
    void NoteWhatActs(GameplayManager match, List<HeroBase> heroes, IEnumerable<JungleCampSpawner> camps)
    {
        Seen.UnionWith(heroes.Where(static hero => hero.selectedSpell.cooldownTick > 0).Select(static hero => hero.spellName));
        Seen.UnionWith(heroes.SelectMany(static hero => hero.items).Select(static item => item.itemName));
        Seen.UnionWith(camps.Where(static camp => camp.targetJungler?.attackTarget != null).Select(static camp => camp.jungleType.ToString()));
        if (match.Scene.Roots.Any(static root => root.Get<MiniBoss>() != null)) Seen.Add(nameof(MiniBoss));
    }

    /// <summary>Duels, which say little about balance anyway, try out the items that stand in no suggested build.</summary>
    static void WishForUnusedItems(MatchSimulation simulation, GameData data, int seed)
    {
        var suggested = data.Catalogue.Heroes.SelectMany(static hero => hero.Builds).SelectMany(static build => build.Items).ToHashSet();
        var unused = ItemsWithPassives(data).Where(item => !suggested.Contains(item.itemName)).ToList();
        // Next(0) gives 0, which would be out of range in an empty list.
        if (unused.Count == 0) return;
        var dice = new Random(seed);
        foreach (var player in simulation.Players) player.Shopping.ExtraWish = unused[dice.Next(unused.Count)];
    }

    /// <summary>
    /// Gives each hero a shuffled choice of the items that aren't locked for him. The list is made
    /// anew for each, because the locks differ from hero to hero. One Random serves all in turn, so
    /// a seed repeats its builds only as long as the heroes keep their order.
    /// </summary>
    static void MixBuilds(List<HeroBase> heroes, GameData data, int seed)
    {
        var dice = new Random(seed);
        foreach (var hero in heroes)
        {
            Item[] wishes = [.. ItemsWithPassives(data).Where(item => hero.LockOf(item) == null)];
            dice.Shuffle(wishes);
            hero.SetBuild(wishes.Take(Purchase.Slots).Select(static item => item.itemName));
        }
    }

    static IEnumerable<Item> ItemsWithPassives(GameData data) =>
        data.Catalogue.Shop.Where(static item => item.Entry.Class != null && !item.IsIn(LockGroup.Jungle));

    /// <summary>
    /// Side is compared with Winner to tell whether the hero has won.
    /// </summary>
    public sealed record HeroLine(string Name, Fraction Side, int Kills, int Dragons, int Bosses);
}
