/*
 * Loads the content files once, in the constructor, and then checks them against each other.
 * Faults are reported through the ContentFolder with the file and key they concern, and loading
 * goes on. The order of the steps matters: the names of items are checked before Shop joins their
 * recipes, and the checks of passives and builds read Shop, so they come after it. BuildsFor later
 * answers from the loaded heroes and the same Shop.
 */
using Tidehold.Engine.Content;

namespace Tidehold.Game.Catalogue;

/// <summary>Heroes, items, spells, targets and ranks as players read about them, for both roles.</summary>
public sealed class GameCatalogue
{
    /// <summary>
    /// Counted from the item itself at 0: its parts are 1, their parts 2.
    /// </summary>
    const int DeepestRecipe = 2;

    readonly ContentFolder content;

    public GameCatalogue(ContentFolder content)
    {
        this.content = content;
        // A file that yields no hero is dropped here, so the list holds no nulls.
        Heroes = [.. content.Files("heroes").Select(content.Read<HeroEntry>).OfType<HeroEntry>()];
        LockedHeroes = content.Read<LockedHeroFile>("locked-heroes.json")?.Heroes ?? [];
        // Keeps the null of an unread file, because the choice of what goes into Shop depends on
        // it.
        ItemFile?[] itemFiles = [.. content.Files("items").Select(content.Read<ItemFile>)];
        Items = [.. itemFiles.SelectMany(static file => file?.Items ?? [])];
        Spells = content.Read<SpellFile>(SpellFile.File);
        Targets = content.Read<TargetFile>("targets.json")?.Targets ?? [];
        Ranks = new RankSpriteData(content.Read<RankFile>("ranks.json")?.Ranks ?? []);
        CheckHeroes();
        CheckTexts();
        // With a file unread, every mention of its items would be reported too.
        Shop = new ItemCatalogue(!itemFiles.Contains(null) && CheckItemNames() ? Items : []);
        CheckItemStats();
        // Walks Shop, so it reports nothing while Shop is empty.
        CheckPassives();
        CheckBuilds();
    }

    public IReadOnlyList<HeroEntry> Heroes { get; }
    public IReadOnlyList<LockedHeroEntry> LockedHeroes { get; }
    public IReadOnlyList<ItemEntry> Items { get; }
    /// <summary>The items with their recipes joined up; empty while a name in the catalogue is wrong.</summary>
    public ItemCatalogue Shop { get; }

    /// <summary>
    /// Null when the file gave nothing; whoever uses it has to check.
    /// </summary>
    public SpellFile? Spells { get; }
    public IReadOnlyList<TargetEntry> Targets { get; }
    public RankSpriteData Ranks { get; }

    /// <summary>The hero's suggested builds that a spell allows; for Furiosment those with a jungle item come first.</summary>
    public List<BuildEntry> BuildsFor(string heroName, string spell) =>
    [
        .. Heroes.Where(hero => hero.TargetName == heroName).SelectMany(static hero => hero.Builds)
            .Where(build => Shop.Named(build.Items).TrueForAll(item => ItemLocks.SuitsSpell(item, spell)))
            .OrderByDescending(build => Shop.Named(build.Items).Exists(static item => item.IsIn(LockGroup.Jungle))),
    ];

    void CheckTexts()
    {
        foreach (var hero in Heroes)
            foreach (var skill in hero.Skills) CheckText(hero.File, skill.SkillName, skill.Full, skill.Values);
        if (Spells == null) return;
        // SpellEntry has already filled both texts, so a placeholder still in them is one without
        // a value. Joining them lets one call check both.
        foreach (var spell in (SpellEntry[])[Spells.Recovery, .. Spells.Battle])
            CheckText(SpellFile.File, spell.SpellName, spell.SpellRequirement + spell.SpellEffect, spell.Values);
    }

    void CheckText(string file, string key, string text, Dictionary<string, LevelValues> values)
    {
        // Finds malformed placeholders too: "{damage:x}" is not a form that Fill knows, so it
        // stays in the text and is reported even if there is a value called damage.
        foreach (var placeholder in SkillText.Unfilled(text, values)) content.Report(file, key, $"no value fills {placeholder}");
    }

    void CheckHeroes()
    {
        foreach (var hero in Heroes)
        {
            if (hero.Roles.Length == 0) content.Report(hero.File, "roles", "must name at least one");
            // Only the number can be checked. The order must be kept by whoever writes the file,
            // since pictures are matched to skills by position.
            if (hero.Skills.Length != 4) content.Report(hero.File, "skills", "must be passive, skill 1, skill 2 and ultimate");
        }
    }

    /// <returns>Whether all are right.</returns>
    bool CheckItemNames()
    {
        // Remembered so that the result depends only on faults found in this method.
        var errors = content.Errors.Count;
        var items = new HashSet<string>();
        foreach (var item in Items)
            if (!items.Add(item.ItemName)) content.Report("items", item.ItemName, "stands here twice");
        // Needs the complete set from the loop above, since a recipe may name an item that comes
        // later.
        foreach (var item in Items)
            foreach (var part in item.ItemCombination ?? [])
                if (!items.Contains(part)) content.Report("items", $"{item.ItemName}.itemCombination", $"no item is called '{part}'");
        // A made from B made from C gives 2 and passes; if C has a part as well, the count reaches
        // 3 and is reported. A cycle also ends at 3. Parts with unknown names add no depth here,
        // as they were reported just before.
        foreach (var item in Items)
            if (RecipeDepth(item, 0) > DeepestRecipe) content.Report("items", $"{item.ItemName}.itemCombination", "goes deeper than parts of parts");
        foreach (var hero in Heroes)
            foreach (var name in hero.Builds.SelectMany(build => build.Items))
                if (!items.Contains(name)) content.Report(hero.File, "builds", $"no item is called '{name}'");
        // Earlier reports on heroes or texts don't make this false, but an unknown item in a
        // hero's build does, and that leaves Shop empty.
        return content.Errors.Count == errors;
    }

    /// <summary>Stops one level too deep, so that a cycle ends.</summary>
    int RecipeDepth(ItemEntry item, int depth) => depth > DeepestRecipe
        ? depth
        : Items.Where(part => item.ItemCombination?.Contains(part.ItemName) == true).Select(part => RecipeDepth(part, depth + 1)).DefaultIfEmpty(depth).Max();

    void CheckItemStats()
    {
        foreach (var item in Items)
            foreach (var stat in StatLines.Untold(item)) content.Report("items", item.ItemName, $"gives {stat}, for which StatLines has no words");
    }

    /// <summary>
    /// Passive rows are grouped by buff id. For an id used more than once the lock groups of its
    /// items are intersected, and one group must be common to all: two items in Boots pass, one in
    /// Boots and one in Jungle are reported. An item without locks empties the intersection.
    /// </summary>
    void CheckPassives()
    {
        // Of two buffs with one id a hero keeps the later; only items that exclude each other may share one.
        foreach (var sharing in Shop.SelectMany(static item => item.Passives, static (item, row) => (row.BuffID, Item: item)).GroupBy(static buff => buff.BuffID))
            if (sharing.Count() > 1 && !sharing.Select(static buff => buff.Item.Entry.Locks ?? []).Aggregate(static (one, other) => [.. one.Intersect(other)]).Any())
                content.Report("items", $"{sharing.Last().Item}.class", $"its passive's buff {sharing.Key} belongs to '{sharing.First().Item}'");
        // A class is set but no rows came with it, so its key is missing from the table.
        foreach (var item in Shop)
            if (item.Entry.Class != null && item.Passives.Length == 0)
                content.Report("items", $"{item}.class", $"the passive table has no '{item.Entry.Class}'");
    }

    void CheckBuilds()
    {
        // The hero's attack type is passed along because some items are locked by it. Each build
        // yields at most one report, for the first locked item.
        foreach (var hero in Heroes)
            foreach (var build in hero.Builds)
                if (ItemLocks.FirstLocked(Shop.Named(build.Items), hero.AttackType) is { } locked)
                    content.Report(hero.File, "builds", $"'{locked}' is locked in '{build.BuildName}'");
    }
}
