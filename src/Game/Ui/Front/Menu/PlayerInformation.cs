using System.Globalization;
using Tidehold.Engine.Widgets;
using Tidehold.Model;

namespace Tidehold.Game.Ui.Front;

/// <summary>The player's own icon, name, level and rank in the menu's corner.</summary>
public sealed class PlayerInformation : View
{
    readonly PlayerProfilePortraitManager portrait = null!;
    readonly Text playerLvTM = null!;

    public void Show(TDHUserProfile profile)
    {
        IsShown = true;
        portrait.Show(profile);
        playerLvTM.Value = int.TryParse(profile.level, CultureInfo.InvariantCulture, out var level) ? level.ToString(CultureInfo.InvariantCulture) : "?";
    }
}
