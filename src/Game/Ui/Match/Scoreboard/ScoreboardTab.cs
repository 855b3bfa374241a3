namespace Tidehold.Game.Ui.Match;

/// <summary>The scoreboard's tabs, in their order.</summary>
public enum ScoreboardTab
{
    BattleStats,
    HeroStats,
    Graphs,
}
