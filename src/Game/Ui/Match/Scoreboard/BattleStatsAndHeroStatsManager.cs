/*
 * Keeps one BattleRecord per hero and paints the rows and side totals from them. AddPlayer makes a
 * record on demand; a timer then rereads the heroes, while gold comes in separately through
 * SetGold and SecondTick. Repaints follow from the timer while the panel is open and from a choice
 * of tab. At the end of the match, SetGraphs has to be called for the heroes before OpenFinal,
 * which compares the amounts within each side and then opens the panel.
 */
using Tidehold.Engine.Widgets;

namespace Tidehold.Game.Ui.Match;

/// <summary>The scoreboard: a row for every hero and the totals of both sides. After the match it is the last of the results.</summary>
public sealed class BattleStatsAndHeroStatsManager() : MatchPanel("match/scoreboard")
{
    readonly Rows<BattleStats, BattleRecord> ourPlayersContent = null!, opponentPlayersContent = null!;
    readonly ChoiceGroup allOverallScoreOverlayBtn = null!;
    readonly Widget[] battleStatsObjects = null!, heroStatsObjects = null!, graphsObjects = null!;
    readonly Widget liveTitle = null!, closeBtn = null!, finalTitle = null!, finalButtons = null!, night = null!;
    readonly ResultTitle battleStatsLogo = null!;
    readonly Text gameTime = null!;
    readonly SideTotals score = null!, kills = null!, gold = null!, dragons = null!, bosses = null!, deaths = null!, assists = null!;

    /// <summary>
    /// Holds the same record objects as the two lists below: this finds them by hero, the lists
    /// give each side's rows and sums. A record has to be in both, which AddPlayer sees to.
    /// </summary>
    readonly Dictionary<HeroBase, BattleRecord> records = [];
    readonly List<BattleRecord> ourTeam = [], opponentTeam = [];

    public static BattleStatsAndHeroStatsManager? instance => Peer.Current.Find<BattleStatsAndHeroStatsManager>();

    /// <summary>The clock and the passive gold have stopped.</summary>
    public bool isEndGame { get; set; }

    /// <summary>
    /// Evaluated anew on each enumeration, so it follows records that are added later.
    /// </summary>
    public IEnumerable<BattleRecord> Records => ourTeam.Concat(opponentTeam);

    /// <summary>The record of a hero, made when it is first asked for.</summary>
    public BattleRecord AddPlayer(HeroBase hero)
    {
        if (records.TryGetValue(hero, out var known)) return known;
        // The side and the starting gold are set here because Read touches neither. The side is
        // decided once, and the gold loses its fraction: 312.8 becomes 312.
        var record = records[hero] = new BattleRecord { isOurTeam = hero.fraction == TideholdNetworkManager.instance.currentFraction, gold = (int)hero.Gold };
        (record.isOurTeam ? ourTeam : opponentTeam).Add(record);
        record.Read(hero);
        return record;
    }

    /// <summary>
    /// Does nothing for a hero without a record; AddPlayer takes the gold from the hero itself when
    /// it makes one.
    /// </summary>
    public void SetGold(HeroBase hero, int amount) => records.GetValueOrDefault(hero)?.gold = amount;

    /// <summary>The server doesn't announce the gold that it pays every second.</summary>
    public void SecondTick(int passiveGold)
    {
        foreach (var record in records.Values) record.gold += passiveGold;
    }

    public void SetGraphs(HeroBase hero, BattleGraph damageDealt, BattleGraph damageTaken, BattleGraph teamfight)
    {
        // Goes through AddPlayer, so a hero that nobody asked for before still gets a row. The
        // graphs' IsBest is settled later, by MarkBest.
        var record = AddPlayer(hero);
        (record.damageDealt, record.damageTaken, record.teamfight) = (damageDealt, damageTaken, teamfight);
    }

    public void SetShowWindow(ScoreboardTab tab) => allOverallScoreOverlayBtn.Select((int)tab);

    public override void Open()
    {
        base.Open();
        SetShowWindow(ScoreboardTab.BattleStats);
    }

    /// <summary>Opens as the match's statistics: with the graphs and the ways back to the menu, and for good.</summary>
    public void OpenFinal(bool isWin, string date, string time, int gameTick)
    {
        // Set before Open, so that Show no longer overwrites the final time with the running
        // clock.
        isEndGame = true;
        // The marks compare all players of a side, so they wait until here, when the graphs are
        // set, and come before the painting.
        MarkBest(ourTeam);
        MarkBest(opponentTeam);
        liveTitle.IsShown = closeBtn.IsShown = false;
        finalTitle.IsShown = finalButtons.IsShown = night.IsShown = allOverallScoreOverlayBtn[(int)ScoreboardTab.Graphs].IsShown = true;
        battleStatsLogo.Show(isWin, $"{date}   {time}");
        gameTime.Value = TickTexts.Clock(gameTick);
        Open();
    }

    protected override void OnCreated()
    {
        Peer.Install(this);
        base.OnCreated();
        allOverallScoreOverlayBtn.Chosen.Add(_ => Show());
        Every(ConstantParameter.TickSeconds, Tick);
    }

    /// <summary>Reads the heroes also while closed: at the end they go before the statistics open.</summary>
    void Tick()
    {
        // A removed hero is no longer read, but its record stays with the last values, and so do
        // its row and its part in the totals.
        foreach (var (hero, record) in records)
            if (!hero.IsRemoved) record.Read(hero);
        if (IsOpen) Show();
    }

    void Show()
    {
        // The tab's place among the buttons is cast straight to the enum, so both must keep the
        // same order.
        var tab = (ScoreboardTab)allOverallScoreOverlayBtn.Selected;
        foreach (var heading in battleStatsObjects) heading.IsShown = tab == ScoreboardTab.BattleStats;
        foreach (var heading in heroStatsObjects) heading.IsShown = tab == ScoreboardTab.HeroStats;
        foreach (var heading in graphsObjects) heading.IsShown = tab == ScoreboardTab.Graphs;
        Show(ourPlayersContent, ourTeam, tab);
        Show(opponentPlayersContent, opponentTeam, tab);
        // As beside the clock, a death counts whoever dealt it: also a tower or a monster.
        score.Show(opponentTeam.Sum(static record => record.dead), ourTeam.Sum(static record => record.dead));
        // Sums the kills credited to heroes, so it can differ from the score above: with five
        // opposing deaths and four credited kills, the score says 5 and this says 4.
        Show(kills, static record => record.kill);
        Show(gold, static record => record.gold);
        Show(dragons, static record => record.dragonKill);
        Show(bosses, static record => record.bossKill);
        Show(deaths, static record => record.dead);
        Show(assists, static record => record.assist);
        if (!isEndGame && BtnControllerInGame.instance is { } hud) gameTime.Value = hud.ClockText;
    }

    static void Show(Rows<BattleStats, BattleRecord> rows, List<BattleRecord> side, ScoreboardTab tab)
    {
        rows.Show(side);
        // The visible group is a state of the row's widgets and not of its record, so it is
        // applied to each row after the filling.
        for (var i = 0; i < rows.Count; i++) rows[i].SetShowWindow(tab);
    }

    void Show(SideTotals totals, Func<BattleRecord, int> value) => totals.Show(ourTeam.Sum(value), opponentTeam.Sum(value));

    static void MarkBest(List<BattleRecord> side)
    {
        // Replacing graphs during the loop doesn't disturb the later comparisons, since marking
        // keeps the Amount. Equal amounts share the mark: of 300, 300 and 100 the first two get
        // it, and if all are 0, all get it. On an empty side Max is never reached, which would
        // throw there.
        foreach (var record in side)
        {
            record.damageDealt = Marked(record.damageDealt, side.Max(static other => other.damageDealt.Amount));
            record.damageTaken = Marked(record.damageTaken, side.Max(static other => other.damageTaken.Amount));
            record.teamfight = Marked(record.teamfight, side.Max(static other => other.teamfight.Amount));
        }

        static BattleGraph Marked(BattleGraph graph, float most) => graph with { IsBest = graph.Amount >= most };
    }

    /// <summary>
    /// The three handlers below the totals pass the click on to MatchResultManager, which has to
    /// exist by then. The userID goes along unchecked and can be null.
    /// </summary>
    void AddFriend(BattleRecord record) => Object.Get<MatchResultManager>()!.OnAddFriend(record.userID);

    void OnClickMainMenu() => Object.Get<MatchResultManager>()!.OnClickMainMenu();

    void OnClickLobby() => Object.Get<MatchResultManager>()!.OnClickLobby();

    sealed class SideTotals : View
    {
        readonly Text team = null!, opponent = null!;

        public void Show(int ours, int theirs) => (team.Number, opponent.Number) = (ours, theirs);
    }
}
