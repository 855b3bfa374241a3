/*
 * Paints one BattleRecord into the widgets of a scoreboard row. Show fills the widgets of all tabs
 * at once, hidden or not, while SetShowWindow only switches which group is visible, so a change of
 * tab needs no new data. The graph widgets are optional, and every access to them goes through a
 * null check.
 */
using Tidehold.Engine.Widgets;
using Tidehold.Game.Catalogue;

namespace Tidehold.Game.Ui.Match;

/// <summary>A player's row, laid out by the component "battleStats". Its friend button calls the screen's <c>AddFriend(BattleRecord)</c>.</summary>
public sealed class BattleStats : Row<BattleRecord>
{
    readonly Widget myFrame = null!, addFriendBtn = null!, battleStats = null!, heroStats = null!;
    readonly PortraitView heroPic = null!;
    readonly Image spellPic = null!;
    readonly Image[] itemsPic = null!;
    readonly Text playerName = null!, heroName = null!, killText = null!, deadText = null!, assistText = null!, goldText = null!;
    readonly Text phyDmgText = null!, magicDmgText = null!, hpText = null!, phyDefText = null!, magicDefText = null!;

    // A match history has no graphs.
    readonly Widget? graphs = null;
    readonly BattleGraphView? damageDealt = null, damageTaken = null, teamfight = null;

    /// <summary>
    /// The spell name painted last. It spares looking up the picture again on each repaint; an
    /// empty name resets it, so the next spell is looked up even if it is the same one.
    /// </summary>
    string shownSpell = "";

    public void SetShowWindow(ScoreboardTab tab)
    {
        battleStats.IsShown = tab == ScoreboardTab.BattleStats;
        heroStats.IsShown = tab == ScoreboardTab.HeroStats;
        graphs?.IsShown = tab == ScoreboardTab.Graphs;
    }

    protected override void Show(BattleRecord record)
    {
        ShowPlayer(record);
        (killText.Number, deadText.Number, assistText.Number, goldText.Number) = (record.kill, record.dead, record.assist, record.gold);
        // Runs over the slots and not over the pictures, so slots without an item are cleared:
        // with three pictures, those from index 3 on get null and are hidden. Pictures beyond the
        // last slot are left out.
        for (var i = 0; i < itemsPic.Length; i++)
        {
            itemsPic[i].Picture = i < record.itemPictures.Count ? record.itemPictures[i] : null;
            itemsPic[i].IsShown = itemsPic[i].Picture != null;
        }
        (phyDmgText.Number, magicDmgText.Number, hpText.Number) = (record.physicalDamage, record.magicalDamage, record.maxHealth);
        (phyDefText.Number, magicDefText.Number) = (record.physicalDefense, record.magicalDefense);
        damageDealt?.Show(record.damageDealt);
        damageTaken?.Show(record.damageTaken);
        teamfight?.Show(record.teamfight);
    }

    void ShowPlayer(BattleRecord record)
    {
        myFrame.IsShown = record.isThisPlayer;
        addFriendBtn.IsShown = record.canAddFriend;
        playerName.Value = Text.Plain(record.playerName);
        heroName.Value = record.heroName;
        // The player's own row is tested first, because he is on our team too and would otherwise
        // get the team's colour.
        heroPic.Show(EntityUI.Of(record.heroName)?.targetSmallestProfile,
            record.isThisPlayer ? SideColor.Me : record.isOurTeam ? SideColor.Own : SideColor.Foe);
        spellPic.IsShown = record.spellName.Length > 0;
        if (spellPic.IsShown && shownSpell != record.spellName) spellPic.Picture = SpellUI.PictureOf(record.spellName);
        shownSpell = record.spellName;
    }
}
