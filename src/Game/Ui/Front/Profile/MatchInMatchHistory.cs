/*
 * Fills the row of one match from its owner's stats. If the owner isn't among the players, result,
 * score and both backgrounds are empty or hidden, while mode, duration and date are still shown.
 */
using Tidehold.Engine.Widgets;
using Tidehold.Game.Backend;

namespace Tidehold.Game.Ui.Front;

/// <summary>One match of a history: how its owner fared.</summary>
sealed class MatchInMatchHistory : Row<PlayedMatch>
{
    static readonly Color VictoryTxtColor = new(0.957f, 0.867f, 0.659f), DefeatTxtColor = new(1, 0.706f, 0.675f);

    readonly Widget winBackground = null!, loseBackground = null!, score = null!;
    readonly Image heroProfile = null!;
    readonly Image[] items = null!;
    readonly Text matchResult = null!, rankMode = null!, kill = null!, dead = null!, assist = null!, gameTime = null!, date = null!;

    protected override void Show(PlayedMatch match)
    {
        var (backend, owner) = (TideholdBackEndManager.instance!, match.Owner);
        (winBackground.IsShown, loseBackground.IsShown, score.IsShown) = (owner?.win == true, owner?.win == false, owner != null);
        (matchResult.Value, matchResult.Color) = owner == null ? ("", default) : owner.win ? ("VICTORY", VictoryTxtColor) : ("DEFEAT", DefeatTxtColor);
        heroProfile.Picture = backend.GetHeroByID(owner?.heroID)?.targetSmallestProfile;
        rankMode.Value = ModeName(match.Entry.matchPlay?.gameMode);
        (kill.Value, dead.Value, assist.Value) = ($"{owner?.killCount}", $"{owner?.deathCount}", $"{owner?.assistCount}");
        // Goes through the slots and not the items, so each picture is set anew even if this owner
        // has fewer items than the last one shown, or none.
        foreach (var (slot, item) in items.Index()) item.Picture = backend.GetItemByID(owner?.items?.ElementAtOrDefault(slot))?.itemPic;
        (gameTime.Value, date.Value) = (match.Duration, match.Date);
    }

    static string ModeName(string? gameMode)
    {
        var mode = TeamModes.Of(gameMode);
        // TeamModes.Of turns an unknown mode into Team, so the way back tells whether it was
        // known. Ranked3v3 gives Duo and matches, hence "Rank mode: Duo"; an unknown or missing
        // mode gives Ranked5v5, which differs, hence "Normal match".
        return mode.GameMode() == gameMode ? $"Rank mode: {mode}" : "Normal match";
    }
}
