using Tidehold.Engine.Widgets;

namespace Tidehold.Game.Ui.Front;

/// <summary>One player of the own side, and the hero that he looks at or has taken.</summary>
sealed class HeroSlotManager : Row<BasicPlayerInfo>
{
    readonly Text usernameText = null!, heroNameText = null!;
    readonly Image profilePic = null!;
    readonly Widget meFrame = null!, meTab = null!, choosing = null!, confirmed = null!;

    public void SetHero(string heroName)
    {
        heroNameText.Value = Text.Plain(heroName);
        profilePic.Picture = EntityUI.Of(heroName)?.targetSelectHeroProfile ?? profilePic.Picture;
        (profilePic.Saturation, choosing.IsShown) = (0, false);
    }

    public void SetConfirmHero() => (profilePic.Saturation, confirmed.IsShown) = (1, true);

    protected override void Show(BasicPlayerInfo player)
    {
        usernameText.Value = Text.Plain(player.username ?? "");
        meFrame.IsShown = meTab.IsShown = player == TideholdNetworkManager.instance.road.Me;
        (heroNameText.Value, profilePic.Picture) = ("choosing", null);
        (choosing.IsShown, confirmed.IsShown) = (true, false);
    }
}
