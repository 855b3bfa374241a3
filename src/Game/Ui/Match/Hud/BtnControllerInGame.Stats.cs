using Tidehold.Game.Ui.Settings;

namespace Tidehold.Game.Ui.Match;

/// <summary>The numbers of the player's hero, and those of whom it attacks.</summary>
public sealed partial class BtnControllerInGame
{
    readonly TargetedUI targetedZone = null!;


    /// <summary>Shows a unit in the target panel; without a name hides it.</summary>
    public void SetTargetedUI(string? targetName, BasicStats? normalStats = null, BasicStats? addStats = null, BasicStats? multiStats = null)
    {
        if (targetName == null || normalStats == null || addStats == null || multiStats == null || !OptionSettingManager.instance.isTargetInfo)
        {
            targetedZone.IsShown = false;
            return;
        }
        targetedZone.Show(targetName, new StatBlocks(normalStats, addStats, multiStats));
    }

    public void SetHeroStats(BasicStats normalStats, BasicStats addStats, BasicStats multiStats) =>
        HeroPanel.instance?.SetHeroStats(normalStats, addStats, multiStats);
}
