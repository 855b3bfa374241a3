/*
 * Shows both sides of a past match. OnOpenMatchDetail turns the players' stats into records, opens
 * the window and starts a FetchName for each record, which stores the profile and fills in the
 * name. ShowRows draws the records again after each name, on a change of tab, and when Update
 * finds that someone may newly, or no longer, be added as a friend. The records, profiles and
 * ownerID belong to the match opened last, and closing stops the fetches.
 */
using Tidehold.Engine.Widgets;
using Tidehold.Game.Ui.Match;
using Tidehold.Model;

namespace Tidehold.Game.Ui.Front;

/// <summary>The window with all players of a past match: the side of the history's owner above, the other below.</summary>
public sealed class MatchDetailsManager() : MenuWindow("front/match-details"), IUpdated
{
    readonly LatestLoad load = new();
    readonly Dictionary<BattleRecord, TDHUserProfile> profiles = [];
    readonly Rows<BattleStats, BattleRecord> teamContent = null!, opponentContent = null!;
    readonly ChoiceGroup tabs = null!;
    readonly Widget victoryLogo = null!, defeatLogo = null!, battleStatsObjects = null!, heroStatsObjects = null!;
    readonly Text teamKill = null!, opponentKill = null!, matchTime = null!, matchDate = null!;
    List<BattleRecord> records = [];
    string ownerID = "";

    public void OnOpenMatchDetail(PlayedMatch match)
    {
        var hasWon = match.Owner?.win == true;
        ownerID = match.OwnerID;
        // A side is told by its result: whoever shares the owner's result is on his team. If the
        // owner isn't among the players, hasWon is false and the losers stand above.
        records = [.. match.Players.Select(stat => RecordOf(stat, isOurTeam: stat.win == hasWon))];
        (victoryLogo.IsShown, defeatLogo.IsShown) = (hasWon, !hasWon);
        // As on the match's scoreboard, a death counts whoever dealt it: also a tower or a minion.
        teamKill.Value = $"{records.Where(static record => !record.isOurTeam).Sum(static record => record.dead)}";
        // A side's kills are the deaths of the other: if the owner's team died 3 and 4 times, the
        // opponents have 7.
        opponentKill.Value = $"{records.Where(static record => record.isOurTeam).Sum(static record => record.dead)}";
        (matchTime.Value, matchDate.Value) = (match.Duration, $"{match.Date}, {match.TimeOfDay}");
        profiles.Clear();
        Open();
        tabs.Select((int)ScoreboardTab.BattleStats);
        load.Start([.. records.Select(FetchName)]);
    }

    public void Update()
    {
        // Compares with what ShowRows stored last, so the rows are only built again when an answer
        // has changed.
        if (IsOpen && records.Exists(static record => record.canAddFriend != Menu.CanAddFriend(record.userID))) ShowRows();
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        tabs.Switch(battleStatsObjects, heroStatsObjects);
        tabs.Chosen.Add(_ => ShowRows());
    }

    protected override void OnClosed() => load.Stop();

    BattleRecord RecordOf(MatchPlayUserStat stat, bool isOurTeam)
    {
        var record = new BattleRecord
        {
            userID = stat.userID ?? "",
            playerName = stat.userID ?? "",
            isOurTeam = isOurTeam,
            isThisPlayer = stat.userID == ownerID,
            heroName = Backend.GetHeroByID(stat.heroID)?.targetName ?? "",
            spellName = BattleSpells.NameOf(stat.spell) ?? "",
            kill = stat.killCount,
            dead = stat.deathCount,
            assist = stat.assistCount,
            gold = stat.goldGain,
            physicalDamage = stat.statPhysicalDamage,
            magicalDamage = stat.statMagicalDamage,
            maxHealth = stat.statHealth,
            physicalDefense = stat.statPhysicalDefense,
            magicalDefense = stat.statMagicalDefense,
        };
        // An unknown item gives a null picture rather than being left out, so the later items keep
        // their places. Items beyond Purchase.Slots are cut off, and a missing list gives no
        // pictures.
        record.itemPictures.AddRange((stat.items ?? []).Take(Purchase.Slots).Select(static id => Backend.GetItemByID(id)?.itemPic));
        return record;
    }

    IEnumerator<Wait> FetchName(BattleRecord record)
    {
        yield return Wait.For(Backend.GetProfileOf(record.userID!, profile => profiles[record] = profile));
        // The user ID stands in as the name until here. If no profile was stored, the name becomes
        // empty.
        record.playerName = profiles.GetValueOrDefault(record)?.name ?? "";
        ShowRows();
    }

    void ShowRows()
    {
        foreach (var record in records) record.canAddFriend = Menu.CanAddFriend(record.userID);
        teamContent.Show(records.Where(static record => record.isOurTeam));
        opponentContent.Show(records.Where(static record => !record.isOurTeam));
        // Comes after both Show calls, so that the rows just filled are set to the selected tab
        // too.
        foreach (var row in teamContent.Concat(opponentContent)) row.SetShowWindow((ScoreboardTab)tabs.Selected);
    }

    void AddFriend(BattleRecord record) => Menu.AddFriend(record.userID!);

    void OnOpenPlayerProfile(BattleRecord record)
    {
        // A press does nothing for the history's owner, for the player himself, or while the
        // profile hasn't been stored.
        if (record.userID == ownerID || OwnPlayer.Is(record.userID) || !profiles.TryGetValue(record, out var profile)) return;
        Close();
        Menu.OnOpenOtherPlayerProfile(profile);
    }
}
