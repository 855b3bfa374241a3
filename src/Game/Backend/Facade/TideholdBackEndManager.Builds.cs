/*
 * Translates item builds between the backend, which knows heroes and items by ID and counts slots
 * from 1, and the stored copy, which uses SKUs and counts from 0. UpdateProfileBuild writes to the
 * backend first and to the copy only on success. GetProfileBuild replaces a hero's copy with the
 * backend's reply, and GetPlayerItemBuildsInStore reads the copy alone. GetItemBuildInDatabase
 * runs after a log-in and needs the SKU tables filled, as it goes through the heroes listed there.
 */
using Tidehold.API;
using Tidehold.Game.Catalogue;
using Tidehold.Model;

namespace Tidehold.Game.Backend;

/// <summary>The player's item builds. The backend has them; the stored copy lets the hero selection do without a request.</summary>
public sealed partial class TideholdBackEndManager
{
    /// <summary>
    /// Names the secret that holds the user ID to whom the stored copy belongs.
    /// </summary>
    const string BuildsOwnerKey = "Owner of the stored builds";

    /// <summary>
    /// Keyed by hero SKU. A change of user replaces the whole object, so read it through this field
    /// and keep no reference.
    /// </summary>
    public StoredData storedData = new();

    /// <param name="slot">0 to 2.</param>
    /// <param name="failCallback">The stored copy is then left as it was.</param>
    public IEnumerator<Wait> UpdateProfileBuild(ItemBuild itemBuild, int slot, string heroSku, Action? successCallback = null, Action<string>? failCallback = null)
    {
        var data = new ItemBuildData(itemBuild);
        // An item without a SKU is an empty place and passes; an item whose SKU has no ID stops
        // the update before any request.
        if (!heroSkuToHeroID.TryGetValue(heroSku, out var heroID) || data.items.Any(item => item.itemSku != null && IDOf(item) == null))
        {
            failCallback?.Invoke("The backend doesn't know this hero, or one of these items.");
            yield break;
        }
        // Empty places are sent too, each with its order, so that the other items keep their
        // positions.
        TDHItemSet[] sets = [.. data.items.Select((item, order) => new TDHItemSet { order = order, itemID = IDOf(item) })];
        var updated = new BaseWSResponse();
        // Slots 0 to 2 here are 1 to 3 at the backend.
        yield return Wait.For(apiService.UpdateMyItemBuild(heroID, slot + 1, data.buildName, sets, reply => updated = reply));
        if (!updated.success)
        {
            Peer.Log.Warning($"ERROR UPDATE BUILD {updated.errorMsg}");
            failCallback?.Invoke(updated.Reason);
            yield break;
        }
        // The read gives three builds even if fewer are stored, so the slot exists and the other
        // two are kept.
        var builds = ToStored(GetPlayerItemBuildsInStore(heroSku));
        builds[slot] = data;
        storedData.heroBuildData[heroSku] = builds;
        StoredData.SaveToBinary(storedData);
        successCallback?.Invoke();
    }

    /// <summary>Fetches a hero's three builds, which replace the stored ones.</summary>
    public IEnumerator<Wait> GetProfileBuild(string heroSku, Action<ItemBuild[]>? callback, Action<string>? failCallback = null) =>
        apiService.GetMyItemBuilds(heroSkuToHeroID.GetValueOrDefault(heroSku), Route<Service.GetMyItemBuildsResponse>(reply =>
        {
            // Starting from empty builds clears the slots that the reply doesn't mention.
            var builds = EmptyBuilds();
            // A build is placed by its own slot number, not by its position in the reply: slot 3
            // goes to index 2. Null entries and slots outside 1 to 3 are skipped.
            foreach (var build in reply.itemBuilds!.Take(ItemBuild.PerHero))
                if (build is { slot: >= 1 and <= ItemBuild.PerHero })
                    builds[build.slot - 1] = ItemBuild.Of(build.name, (build.itemSets ?? []).Take(Purchase.Slots).Select(set => GetItemByID(set?.itemID)));
            // Changes the copy in memory only. GetItemBuildInDatabase saves once, after the last
            // hero.
            storedData.heroBuildData[heroSku] = ToStored(builds);
            callback?.Invoke(builds);
        }, failCallback));

    /// <summary>Always three, empty ones where none is stored.</summary>
    public ItemBuild[] GetPlayerItemBuildsInStore(string heroSku)
    {
        var builds = EmptyBuilds();
        foreach (var (slot, build) in storedData.heroBuildData.GetValueOrDefault(heroSku, []).Take(ItemBuild.PerHero).Index())
            builds[slot] = ItemBuild.Of(build.buildName, build.items.Select(item => GetItemByID(IDOf(item))));
        return builds;
    }

    /// <summary>After a log-in: drops another user's builds, and fetches those of every hero.</summary>
    public IEnumerator<Wait> GetItemBuildInDatabase()
    {
        var owner = myUserProfile?.userID;
        if (owner == null) yield return Wait.For(apiService.GetMyProfile(reply => owner = reply.profile?.userID));
        // An owner who can't be found out counts as another user, so nobody is shown builds that
        // may not be his.
        if (owner == null || owner != Peer.Secrets.Read(BuildsOwnerKey))
        {
            storedData = new StoredData();
            // Saved before the new owner is written: if the game stops in between, the old builds
            // are not left under the new owner's name.
            StoredData.SaveToBinary(storedData);
            Peer.Secrets.Write(BuildsOwnerKey, owner ?? "");
        }
        // The keys are copied because the loop waits for a request at each hero, and a change to
        // the dictionary meanwhile would break the enumeration.
        foreach (var heroSku in heroSkuToHeroID.Keys.ToArray()) yield return Wait.For(GetProfileBuild(heroSku, callback: null));
        StoredData.SaveToBinary(storedData);
    }

    /// <summary>
    /// A missing SKU is looked up as empty text, since a dictionary throws on a null key.
    /// </summary>
    string? IDOf(ItemUIData item) => itemSkuToItemID.GetValueOrDefault(item.itemSku ?? "");

    static ItemBuild[] EmptyBuilds() => [.. Enumerable.Range(0, ItemBuild.PerHero).Select(static _ => new ItemBuild())];

    static ItemBuildData[] ToStored(ItemBuild[] builds) => Array.ConvertAll(builds, static build => new ItemBuildData(build));
}
