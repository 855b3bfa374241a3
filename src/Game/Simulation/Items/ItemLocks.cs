using Tidehold.Game.Catalogue;

namespace Tidehold.Game.Simulation;

/// <summary>Why an item can't be bought.</summary>
/// <param name="By">The held item that excludes it; null where the hero's spell or attack type does.</param>
public readonly record struct ItemLock(LockGroup Group, Item? By = null);

/// <summary>Which items exclude which. Shop and builds obey all of it; the server checks only the spell of jungle items.</summary>
public static class ItemLocks
{
    /// <summary>What keeps a hero from buying an item; null if nothing does.</summary>
    public static ItemLock? Of(Item item, IReadOnlyList<Item> held, string spell, AttackType attackType)
    {
        if (item.IsIn(LockGroup.RangedOnly) && attackType == AttackType.Melee) return new ItemLock(LockGroup.RangedOnly);
        if (!SuitsSpell(item, spell)) return new ItemLock(LockGroup.Jungle);
        foreach (var group in item.Entry.Locks ?? [])
            foreach (var other in held)
                if (other.IsIn(group) && Excludes(group, other, item)) return new ItemLock(group, other);
        return null;
    }

    /// <summary>Jungle items need Furiosment. Once upgraded it bears its item's name and takes no second one.</summary>
    public static bool SuitsSpell(Item item, string spell) => !item.IsIn(LockGroup.Jungle) || spell.Contains(BattleSpells.Furiosment);

    /// <summary>The first item of a build that those before it lock, given the right spell; null for a lawful build.</summary>
    public static Item? FirstLocked(IEnumerable<Item> build, AttackType attackType)
    {
        List<Item> before = [];
        foreach (var item in build)
        {
            if (Of(item, before, BattleSpells.Furiosment, attackType) != null) return item;
            before.Add(item);
        }
        return null;
    }

    static bool Excludes(LockGroup group, Item held, Item wish) => group switch
    {
        LockGroup.RangedOnly => false,
        // Plain boots are a part of every better pair, so they lock only themselves.
        LockGroup.Boots => held == wish || held.combination.Count > 0,
        LockGroup.Jungle or LockGroup.Legendary => true,
        _ => held != wish,
    };
}
