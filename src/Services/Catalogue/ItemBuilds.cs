/*
 * Keeps a row for each player, hero and slot, with the item sets as JSON in one column. Change
 * checks the whole build against the catalogue before it writes, and Of reads back the slots that
 * were saved, so a hero may have fewer builds than slots.
 */
using System.Text.Json;
using Tidehold.Game.Catalogue;
using Tidehold.Game.Simulation;

namespace Tidehold.Services;

/// <summary>The three item builds that a player keeps for each hero.</summary>
sealed class ItemBuilds(Database database, Catalogue catalogue)
{
    const int Slots = ItemBuild.PerHero, Places = Purchase.Slots, LongestName = 40;

    /// <summary>
    /// The tuple is filled by position, so the columns must stay in its order. A hero without saved
    /// builds gives an empty list, and so does an unknown one.
    /// </summary>
    public List<TDHItemBuild> Of(Player me, string heroID) => database.Read(db => db.Query<(int Slot, string Name, string ItemSets)>(
        "SELECT slot, name, itemSets FROM itemBuilds WHERE userID = @ID AND heroID = @heroID ORDER BY slot", new { me.ID, heroID })
        .Select(row => new TDHItemBuild
        {
            slot = row.Slot,
            name = row.Name,
            itemSets = JsonSerializer.Deserialize<TDHItemSet[]>(row.ItemSets, WireJson.Options),
        }).ToList());

    public async Task<TDHItemBuild> Change(Player me, ItemBuildChange change)
    {
        Refusal.Unless(catalogue.HasHero(change.heroID), "There is no such hero.");
        // Slots count from 1, while the order of an item within a build counts from 0.
        Refusal.Unless(change.slot is > 0 and <= Slots, $"A hero has {Slots} builds.");
        Refusal.Unless(change.name is { Length: <= LongestName }, $"A build's name has at most {LongestName} characters.");
        // A missing list or a null entry fails the pattern and is refused. A set without an itemID
        // is allowed.
        Refusal.Unless(change.itemSets is { Length: <= Places } sets && sets.All(set =>
            set is { order: >= 0 and < Places } && (set.itemID == null || catalogue.HasItem(set.itemID))), $"A build has at most {Places} items of the game.");
        // Saving to a slot that is already taken replaces its name and items as a whole.
        await database.Write(db => db.Execute("""
            INSERT INTO itemBuilds (userID, heroID, slot, name, itemSets) VALUES (@ID, @heroID, @slot, @name, @itemSets)
            ON CONFLICT DO UPDATE SET name = excluded.name, itemSets = excluded.itemSets
            """, new { me.ID, change.heroID, change.slot, change.name, itemSets = JsonSerializer.Serialize(change.itemSets, WireJson.Options) }));
        return new TDHItemBuild { slot = change.slot, name = change.name, itemSets = change.itemSets };
    }
}
