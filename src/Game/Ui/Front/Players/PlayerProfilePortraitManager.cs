/*
 * Fills the parts of a portrait that the layout has from one profile; parts that are null are
 * skipped. Show stores the profile and UpdateFromData writes name, rank and pictures from it.
 * LoadProfileImage can also be called alone, as the profile editor does to preview an icon, and
 * then leaves profileData unchanged.
 */
using Tidehold.Engine.Widgets;
using Tidehold.Model;

namespace Tidehold.Game.Ui.Front;

/// <summary>A player as a screen shows him. The layout has whichever of these parts it needs.</summary>
public sealed class PlayerProfilePortraitManager : View
{
    readonly Image? profilePic = null, figure = null;
    readonly Text? playerUserNameText = null;
    readonly RankView? rank = null;

    /// <summary>Null for a free place.</summary>
    public TDHUserProfile? profileData { get; private set; }

    public void Show(TDHUserProfile? profile)
    {
        profileData = profile;
        UpdateFromData();
    }

    public void LoadProfileImage(int imageIndex)
    {
        profilePic?.Picture = ProfileIcons.GetProfileSprite(imageIndex);
        figure?.Picture = ProfileIcons.FigureOf(imageIndex);
    }

    public void UpdateFromData()
    {
        playerUserNameText?.Value = Text.Plain(profileData?.name ?? "");
        rank?.IsShown = profileData != null;
        if (profileData == null)
        {
            profilePic?.Picture = null;
            figure?.Picture = null;
            // A free place ends here with no name, rank or pictures, as there is no icon or mmr to
            // read.
            return;
        }
        LoadProfileImage(profileData.icon);
        rank?.Show(profileData.mmr);
    }
}
