using Tidehold.Engine.Widgets;

namespace Tidehold.Game.Ui.Match;

/// <summary>"Victory" in gold or "Defeat" in steel, over a line of small print.</summary>
public sealed class ResultTitle : View
{
    readonly Text outcome = null!, detail = null!;
    readonly Image icon = null!;

    public static Color ColorOf(bool isWin) => isWin ? new Color(0.94f, 0.81f, 0.53f) : new Color(0.69f, 0.77f, 0.84f);

    public void Show(bool isWin, string smallPrint)
    {
        (outcome.Value, icon.Picture) = isWin ? ("Victory", "glyph-crown") : ("Defeat", "glyph-wave");
        outcome.Color = icon.Color = ColorOf(isWin);
        detail.Value = smallPrint;
    }
}
