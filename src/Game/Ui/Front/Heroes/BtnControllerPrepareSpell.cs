/*
 * Shows a card for each spell and the details of the one highlighted. Opening the page fills the
 * cards from the backend's list and highlights the first unlocked spell; HighlightSpellBtnTarget
 * then marks its card and writes its details. Cards and details both ask IsUnlocked, so they can't
 * disagree.
 */
using Tidehold.Engine.Widgets;
using Tidehold.Game.Catalogue;

namespace Tidehold.Game.Ui.Front;

/// <summary>The page on which the battle spells are read. One is chosen before each match, not here.</summary>
public sealed class BtnControllerPrepareSpell() : MenuPage("front/spells")
{
    static readonly Color UnlockColor = new(82 / 255f, 185 / 255f, 18 / 255f), LockedColor = new(205 / 255f, 50 / 255f, 43 / 255f);

    readonly Rows<SpellCard, SpellUI> allSpellBtn = null!;
    readonly Text spellName = null!, spellRequirement = null!, spellEffect = null!, spellStatus = null!;
    readonly Image spellPic = null!;

    public override bool HasMenuBar => true;

    public void HighlightSpellBtnTarget(SpellUI spell)
    {
        // Goes over all cards, which also clears the mark of the one chosen before.
        foreach (var card in allSpellBtn) card.IsChosen = card.Value == spell;
        (spellName.Value, spellPic.Picture) = (spell.spellName, spell.spellPic);
        (spellRequirement.Value, spellEffect.Value) = (spell.spellRequirement, spell.spellEffect);
        (spellStatus.Value, spellStatus.Color) = IsUnlocked(spell) ? ("(Unlocked)", UnlockColor) : ("(Locked)", LockedColor);
        UiSound.Play(ConstantParameter.SFX_Choose_Hero);
    }

    protected override void OnOpened()
    {
        // The cards must exist before the highlight, which marks one of them.
        allSpellBtn.Show(Backend.allSpellUI);
        // First throws if nothing matches, so the list has to contain Heal.
        HighlightSpellBtnTarget(Backend.allSpellUI.First(IsUnlocked));
    }

    static bool IsUnlocked(SpellUI spell) => spell.spellName == BattleSpells.Heal;

    sealed class SpellCard : Row<SpellUI>
    {
        readonly Image picture = null!;
        readonly Text cardName = null!, status = null!;
        readonly Widget chosen = null!, padlock = null!;

        public bool IsChosen { set => chosen.IsShown = value; }

        protected override void Show(SpellUI spell)
        {
            (picture.Picture, cardName.Value) = (spell.spellPic, spell.spellName);
            // Set before the next statement, which reads it back to choose the status text and the
            // saturation.
            padlock.IsShown = !IsUnlocked(spell);
            (status.Value, picture.Saturation) = padlock.IsShown ? ("Locked", 0.45f) : ("Unlocked", 1);
        }
    }
}
