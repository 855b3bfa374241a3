/*
 * Fills the scoreboard with ten players and leads on to the result, rank and statistics screens.
 * Fill opens a match, gives each hero its values and adds a record for it to the board. End builds
 * on Fill, passes our team's records to the result screen and opens it, and the rank and
 * statistics samples go on from there.
 */
using Tidehold.Game.Ui.Match;

namespace Tidehold.Samples.Match;

/// <summary>The scoreboard, and the three screens after the match.</summary>
static class ResultSamples
{
    const int GoldTwoWithAllStars = 34;

    /// <summary>
    /// Matched to heroes by place: the viewer first, then four teammates, then five opponents.
    /// SampleMatch.Open makes ten heroes, and an eleventh would run past the end of this list.
    /// </summary>
    static readonly string[] players = ["Marlin", "Sola", "Pip", "Korrin", "Ondra", "Nix", "Tarn", "Grumm", "Wick", "Moro the Very Long Named"];

    [Sample("match/scoreboard", Over = "fight")]
    public static void Scoreboard(SampleStage stage) => Fill(stage).Open();

    [Sample("scoreboard heroes", Over = "fight")]
    public static void HeroValues(SampleStage stage)
    {
        Scoreboard(stage);
        BattleStatsAndHeroStatsManager.instance!.SetShowWindow(ScoreboardTab.HeroStats);
    }

    [Sample("match/result", Over = "fight", Moments = [1.2f])]
    public static void Victory(SampleStage stage) => End(stage, isWin: true);

    [Sample("result of a defeat", Over = "fight", Moments = [1.2f])]
    public static void Defeat(SampleStage stage) => End(stage, isWin: false);

    [Sample("match/rank", Over = "fight", Moments = [1.6f])]
    public static void Rise(SampleStage stage) => End(stage, isWin: true).OnClickContinueToRankCalculate();

    [Sample("rank after a defeat", Over = "fight", Moments = [1.6f])]
    public static void Fall(SampleStage stage) => End(stage, isWin: false).OnClickContinueToRankCalculate();

    [Sample("statistics", Over = "fight")]
    public static void Statistics(SampleStage stage)
    {
        var result = End(stage, isWin: true);
        // End has already opened the result, so it is closed before moving on to the statistics.
        result.Close();
        result.OnClickContinueToBattleStats();
        BattleStatsAndHeroStatsManager.instance!.SetShowWindow(ScoreboardTab.Graphs);
    }

    static MatchResultManager End(SampleStage stage, bool isWin)
    {
        var board = Fill(stage);
        var result = MatchResultManager.instance!;
        result.OnDecided(isWin, ownUserID: players[0]);
        foreach (var record in board.Records.Where(record => record.isOurTeam))
            result.OnSetPlayerResult(new PlayerResult(record.heroName == "Bullock", record.heroName, record.playerName, 34.5f, record.userID));
        result.OnCalculateRankByMMR(GoldTwoWithAllStars);
        (result.endDate, result.endTime, result.gameTick) = ("26/12/2026", "08:41 PM", 20_600);
        LoadVictoryDefeatAnimation.instance!.OnVictoryLoad();
        result.OnOpenMatchResult();
        return result;
    }

    static BattleStatsAndHeroStatsManager Fill(SampleStage stage)
    {
        var hud = SampleMatch.Open(stage);
        var board = BattleStatsAndHeroStatsManager.instance!;
        // Open takes the player's hero out of allHeroes, so it is put back in front here and gets
        // place 0. The formulas vary by place: place 3 has 22 % 8 = 6 kills, 4 deaths, 8 assists
        // and 1284 + 51 = 1335 gold.
        foreach (var (place, hero) in HeroInfoManager.instance!.allHeroes.Prepend(hud.hero!).Index())
        {
            (hero.kill, hero.dead, hero.assist, hero.Gold) = ((place * 5 + 7) % 8, place % 4 + 1, 11 - place, 1284 + place * 317 % 900);
            hero.normalStats = new BasicStats(stage.Data.Units.All.Single(unit => unit.Name == hero.entityName).Stats);
            hero.SetSpellName(place % 3 == 0 ? "Flicker" : "Heal");
            // Each hero takes two to six items from its own stretch of eight, so no two share a
            // place in the shop. If the shop runs short, the hero simply gets fewer.
            hero.items.AddRange(stage.Data.Catalogue.Shop.Skip(place * 8).Take(2 + place % 5));
            // Runs from 10 to at most 34.5, which keeps 45 - share positive for the second graph.
            // Place 1 gives 10 + 37 / 2 = 28.5, leaving 16.5.
            var share = 10 + place * 37 % 50 / 2f;
            board.SetGraphs(hero, new(share * 4784, share), new((45 - share) * 4760, 45 - share), new(7 + place % 6, 50 + place % 6 * 7));
            var record = board.AddPlayer(hero);
            (record.playerName, record.userID, record.isThisPlayer) = (players[place], players[place], place == 0);
        }
        return board;
    }
}
