/*
 * Fills one copy of a banner template with words, colours and portraits as the viewer's side sees
 * them. The tinted layers and the helpers take the colour of the banner's side, while doer and
 * target each take that of their own.
 */
using Tidehold.Engine.Widgets;

namespace Tidehold.Game.Ui.Match;

/// <summary>A banner as it is seen: who did it on the left, who fell on the right, helpers below.</summary>
sealed class BannerView : View
{
    readonly Image[] tint = null!;
    readonly Text text = null!;

    /// <summary>Only an ace has one.</summary>
    readonly Text? subtitle = null;

    readonly PortraitView doer = null!, target = null!;
    readonly PortraitView[] assister = null!;

    public void Show(Banner banner, string words, Fraction viewer)
    {
        text.Value = words;
        subtitle?.Value = banner.Side == viewer ? "Every enemy is down" : "Our whole side is down";
        foreach (var layer in tint) layer.Color = SideColor.Of(banner.Side, viewer);
        Show(doer, banner.Doer, viewer);
        // Only a target whose record is a hero's counts as fallen; a missing target or an unknown
        // name gives false.
        Show(target, banner.Target, viewer, isFallen: banner.Target is { } fallen && EntityUI.Of(fallen.Name) is { entityType: EntityType.Hero });
        // The shorter list sets the limit: with two slots and three helpers the third is left out,
        // and without helpers no slot is touched.
        for (var i = 0; i < Math.Min(assister.Length, banner.Assisters?.Count ?? 0); i++)
            assister[i].Show(PictureOf(banner.Assisters![i]), SideColor.Of(banner.Side, viewer));
    }

    static void Show(PortraitView portrait, Banner.Face? face, Fraction viewer, bool isFallen = false)
    {
        portrait.IsShown = face != null;
        if (face is { } somebody) portrait.Show(PictureOf(somebody.Name), SideColor.Of(somebody.Side, viewer), isFallen);
    }

    static string? PictureOf(string name) => EntityUI.Of(name)?.targetSelectHeroProfile;
}
