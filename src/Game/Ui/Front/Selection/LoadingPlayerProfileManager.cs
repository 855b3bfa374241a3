using Tidehold.Engine.Widgets;
using Tidehold.Game.Catalogue;

namespace Tidehold.Game.Ui.Front;

/// <summary>One player's card on the match's loading screen.</summary>
sealed class LoadingPlayerProfileManager : Row<BasicPlayerInfo>
{
    readonly Text username = null!, heroname = null!;
    readonly Image ground = null!, heroScreen = null!, spellImg = null!, profilePic = null!;
    readonly Widget meFrame = null!;

    protected override void Show(BasicPlayerInfo player)
    {
        var hero = EntityUI.Of(player.currentHero ?? "");
        (username.Value, heroname.Value) = (Text.Plain(player.username ?? ""), hero?.targetName ?? "");
        (ground.Picture, heroScreen.Picture) = (hero?.targetBackground, hero?.targetMatchLoadingProfile);
        profilePic.Picture = ProfileIcons.GetProfileSprite(player.profileIndex);
        spellImg.Picture = PictureOf(player.spellName ?? "");
        meFrame.IsShown = player == TideholdNetworkManager.instance.road.Me;
    }

    /// <summary>What Furiosment has turned into shows as Furiosment.</summary>
    string? PictureOf(string spellName)
    {
        var picture = SpellUI.PictureOf(BattleSpells.Callings.Contains(spellName) ? BattleSpells.Furiosment : spellName);
        return Root.Screen!.Screens.Store.Pictures.Files.ContainsKey(picture) ? picture : null;
    }
}
