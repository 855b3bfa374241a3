/*
 * Fills one row of a spell list with the spell's picture and name, and shows or hides its mark
 * when its owner sets whether it is chosen.
 */
using Tidehold.Engine.Widgets;
using Tidehold.Game.Catalogue;

namespace Tidehold.Game.Ui.Front;

/// <summary>One battle spell to choose.</summary>
sealed class SpellButton : Row<SpellUI>
{
    readonly Image picture = null!;
    readonly Text label = null!;
    readonly Widget chosen = null!;

    public bool IsChosen
    {
        set => chosen.IsShown = value;
    }

    protected override void Show(SpellUI spell) => (picture.Picture, label.Value) = (spell.spellPic, spell.spellName);
}
