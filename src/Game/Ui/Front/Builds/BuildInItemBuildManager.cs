/*
 * Fills a card from a BuildOffer and shows either its equip button or its equipped mark, so an
 * owner that wants the mark sets IsEquipped after the card was filled.
 */
using Tidehold.Engine.Widgets;
using Tidehold.Game.Catalogue;

namespace Tidehold.Game.Ui.Front;

/// <summary>One build as a card: its name, its six items, and a button that takes it.</summary>
public sealed class BuildInItemBuildManager : Row<BuildOffer>
{
    readonly Text buildName = null!, note = null!;
    readonly List<Image> itemPic = null!;
    readonly Widget equipBtn = null!, equipped = null!;

    public bool IsEquipped
    {
        set => (equipped.IsShown, equipBtn.IsShown) = (value, !value);
    }

    public static string DisplayName(ItemBuild build) => build.buildName == "" ? "Build name" : build.buildName;

    protected override void Show(BuildOffer offer)
    {
        (buildName.Value, note.Value) = (Text.Plain(DisplayName(offer.Build)), offer.Note);
        // The card's pictures set the range, so the build needs at least as many slots; an empty
        // slot gives a null picture.
        for (var i = 0; i < itemPic.Count; i++) itemPic[i].Picture = offer.Build.items[i]?.itemPic;
        IsEquipped = false;
    }
}
