using Tidehold.Engine.Widgets;
using Tidehold.Game.Catalogue;

namespace Tidehold.Game.Ui.Front;

/// <summary>The battle spell and the item build. Both can still be changed after the hero is confirmed.</summary>
public sealed partial class BtnControllerHeroSelection
{
    readonly Widget spellSelectionOverlay = null!;
    readonly Rows<SpellButton, SpellUI> allSpellBtn = null!;
    readonly List<Image> spellPic = null!, buildItem = null!;
    readonly List<Text> spellSelectedName = null!;
    readonly Text spellSelectedDes = null!, spellRequirement = null!, buildName = null!;
    readonly BuildSuggestionManagerInHeroSelection buildSuggestionManagerInHeroSelection = null!;
    ItemBuild? chosenBuild;

    public List<string> buildItemSelected => [.. chosenBuild?.items.Select(static item => item?.itemName).OfType<string>() ?? []];

    public void OnClickOpenSpellSelection()
    {
        spellSelectionOverlay.IsShown = true;
        UiSound.Play(ConstantParameter.SFX_HeroSelect_Item_Build);
    }

    public void OnClickExitSpellSelection() => spellSelectionOverlay.IsShown = false;

    public void OnClickSelectItemBuild()
    {
        if (selectedHeroData == null)
        {
            FloatingNotice.Show("Please choose a hero!");
            return;
        }
        buildSuggestionManagerInHeroSelection.Open(SelectedEntry, chosenBuild);
        UiSound.Play(ConstantParameter.SFX_HeroSelect_Item_Build);
    }

    void ShowSpells(string chosenName)
    {
        allSpellBtn.Show((catalogue.Spells?.Battle ?? []).Select(SpellUI.From));
        SelectSpell((allSpellBtn.FirstOrDefault(button => button.Value.spellName == chosenName) ?? allSpellBtn[0]).Value);
    }

    void OnSpellTap(SpellUI spell)
    {
        SelectSpell(spell);
        UiSound.Play(ConstantParameter.SFX_HeroSelect_Item_Build);
    }

    void SelectSpell(SpellUI spell)
    {
        foreach (var button in allSpellBtn) button.IsChosen = button.Value == spell;
        foreach (var picture in spellPic) picture.Picture = spell.spellPic;
        foreach (var name in spellSelectedName) name.Value = spell.spellName;
        (spellSelectedDes.Value, spellRequirement.Value) = (spell.spellEffect, spell.spellRequirement);
        Player?.CmdSetSelectedSpell(spell.spellName);
    }

    void OnEquipBuild(BuildOffer offer)
    {
        SetBuildItemBuild(offer.Build);
        if (isConfirm) SendBuild();
        UiSound.Play(ConstantParameter.SFX_HeroSelect_Item_Build);
    }

    void SetBuildItemBuild(ItemBuild? build)
    {
        chosenBuild = build;
        buildName.Value = build == null ? "Select Item Build" : Text.Plain(BuildInItemBuildManager.DisplayName(build));
        for (var i = 0; i < buildItem.Count; i++) buildItem[i].Picture = build?.items[i]?.itemPic;
        buildSuggestionManagerInHeroSelection.Close();
    }

    void SendBuild() => Player?.CmdSetSelectedBuild(buildItemSelected);
}
