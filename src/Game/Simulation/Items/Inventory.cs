using Tidehold.Game.Catalogue;
using Tidehold.Game.Simulation.Passives;

namespace Tidehold.Game.Simulation;

/// <summary>Server: keeps a hero's stats and passives in step with the items in his slots. Copies of an item share one passive.</summary>
sealed class Inventory(HeroBase hero)
{
    readonly Dictionary<Item, BaseBuff[]> passives = [];

    /// <summary>The jungle item that the hero's spell has taken in. Its buffs stay for the rest of the match.</summary>
    Item? absorbed;

    List<Item> Items => hero.items;

    /// <summary>Applies only the difference: new items first, then the parts that they consumed leave.</summary>
    public void ChangeTo(IReadOnlyList<Item> wanted)
    {
        List<Item> leaving = [.. Items];
        foreach (var item in wanted)
            if (!leaving.Remove(item)) Add(item);
        foreach (var item in leaving) Remove(item);
        Items.Clear();
        Items.AddRange(wanted);
    }

    public void Remove(Item item)
    {
        Items.Remove(item);
        var isLastCopy = !Items.Contains(item) && item != absorbed;
        // The passive goes first, so that a cooldown which its end starts is still shortened by the item.
        if (passives.TryGetValue(item, out var buffs) && (isLastCopy || buffs[0] is ItemPassive { EndsWithAnyCopy: true }))
        {
            passives.Remove(item);
            foreach (var buff in buffs) buff.OnBuffExpire();
            RestoreReplacedBuffs();
        }
        hero.TakeItemStats(item.additionStats, item.multiplierStats);
    }

    /// <summary>Frees the slot of the jungle item whose uses were counted, and keeps its buffs.</summary>
    public Item? AbsorbJungleItem()
    {
        absorbed = Items.Find(item => item.IsIn(LockGroup.Jungle) && passives[item].All(static buff => buff.IsHeld));
        if (absorbed != null) Items.Remove(absorbed);
        return absorbed;
    }

    void Add(Item item)
    {
        if (!Items.Contains(item) && item.Passives.Length > 0) passives[item] = Array.ConvertAll(item.Passives, row => row.InstallOn(hero));
        Items.Add(item);
        hero.AddItemStats(item.additionStats, item.multiplierStats);
    }

    /// <summary>Jungle items share the id of their stack buff. When the newer one leaves, the older one counts on.</summary>
    void RestoreReplacedBuffs()
    {
        foreach (var (item, buffs) in passives)
            for (var i = 0; i < buffs.Length; i++)
            {
                if (hero.Holds(buffs[i].buffID)) continue;
                var replaced = buffs[i];
                buffs[i] = item.Passives[i].InstallOn(hero);
                if ((replaced, buffs[i]) is (JungleBuff { stack: > 0 and var uses }, JungleBuff restored)) restored.OnStackUp(uses);
            }
    }
}
