using Tidehold.Engine.Widgets;

namespace Tidehold.Game.Ui.Match;

/// <summary>The card of a signal: who gave it, and which.</summary>
public sealed class AlertDetail : View
{
    readonly Text typeText = null!;
    readonly Image typePic = null!, heroPic = null!;

    public void Show(string word, string picture, string? face)
    {
        typeText.Value = word;
        typePic.Picture = picture;
        heroPic.Picture = face;
    }
}
