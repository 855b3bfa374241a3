using System.Globalization;
using Tidehold.Engine.Widgets;

namespace Tidehold.Game.Ui.Match;

/// <summary>An amount, its share, and the share as a bar.</summary>
public sealed class BattleGraphView : View
{
    readonly Text amount = null!, percent = null!;
    readonly Image fill = null!, bestFill = null!;

    BattleGraph? shown;

    /// <summary>With one decimal, unless it is whole.</summary>
    public static string Percent(float value) => value.ToString(value % 1 == 0 ? "N0" : "N1", CultureInfo.InvariantCulture);

    public void Show(BattleGraph graph)
    {
        if (shown == graph) return;
        shown = graph;
        amount.Value = graph.Amount.ToString("N0", CultureInfo.InvariantCulture);
        percent.Value = $"{Percent(graph.Percent)} %";
        fill.FillAmount = bestFill.FillAmount = graph.Percent / 100;
        bestFill.IsShown = graph.IsBest;
    }
}
