/*
 * Puts one BuffEntry on its widgets; HeroInfoManager calls Show for each place on every tick, with
 * null for places beyond the last buff, which hides them.
 */
using Tidehold.Engine.Widgets;

namespace Tidehold.Game.Ui.Match;

/// <summary>A place in the row of buffs.</summary>
public sealed class BuffMiniPortraitUI : View
{
    readonly Image icon = null!, wedge = null!;
    readonly Text time = null!;

    public void Show(BuffEntry? entry)
    {
        IsShown = entry != null;
        if (entry == null) return;
        icon.Picture = BuffPictures.Of(entry.buffID);
        wedge.FillAmount = entry.Cover;
        time.IsShown = entry.Number.Length > 0;
        time.Value = entry.Number;
    }
}
