/*
 * Checks the content that ships with the game and how it is told to the player. ContentFolder.Find
 * gives the real files, GameCatalogue reads heroes and items from them, and AllTargetUI and ItemUI
 * turn these into texts. Expected numbers and names are therefore those of the shipped JSON, and a
 * change of balance there may need a change here. Mistakes are tried on a copy, which GameData
 * loads as a whole.
 */
using Tidehold.Engine.Content;
using Tidehold.Game.Catalogue;

namespace Tidehold.Game.Tests.Catalogue;

public sealed class GameCatalogueTests
{
    [Fact]
    public void The_shipped_catalogue_is_whole()
    {
        var content = ContentFolder.Find();
        var catalogue = new GameCatalogue(content);

        // Looked at after the catalogue is built, so that mistakes found while reading it count
        // too.
        Assert.Empty(content.Errors);
        // Sorted lists are compared, so a hero without a kit, a kit without a hero and a name
        // given twice all fail.
        Assert.Equal(HeroKits.All.Select(static kit => kit.Name).Order(), catalogue.Heroes.Select(static hero => hero.TargetName).Order());
        // Each item type needs at least one item. GetValues comes sorted by value, hence the
        // Order.
        Assert.Equal(Enum.GetValues<ItemType>(), catalogue.Items.Select(static item => item.ItemType).Distinct().Order());
    }

    [Fact]
    public void A_skill_is_told_by_its_level()
    {
        var axolt = AllTargetUI.From(new GameCatalogue(ContentFolder.Find()).Heroes.Single(hero => hero.TargetName == "Axolt"));
        var bolt = axolt.allSkill[2];

        // The index is the skill's level. Level 0, not yet learnt, shows the cost of level 1 but a
        // general description without numbers; level 6 is the last.
        Assert.Equal(("100", "100", "200"), (bolt.skillCost[0], bolt.skillCost[1], bolt.skillCost[6]));
        Assert.Equal("A bolt that hurts, slows and curses everyone on its way.", bolt.skillDes[0]);
        Assert.StartsWith("Flies 12 paces. Foes it meets take 600 + 85 %", bolt.skillDes[6]);
        Assert.Equal("skill-axolt-2", bolt.skillPic);
    }

    /// <summary>
    /// Each case names a file, the text to replace, its replacement and the parts that the error
    /// must contain. Renaming curseDuration, for one, must name the key that nobody reads, the key
    /// that is missing and the placeholder in the text. Taking 400 out of a list leaves it one
    /// short of 6.
    /// </summary>
    [Theory]
    [InlineData("heroes/axolt.json", "\"curseDuration\"", "\"curseTime\"", "values.curseTime", "values.curseDuration", "{curseDuration:s}")]
    [InlineData("heroes/axolt.json", "[350, 400, ", "[350, ", "a list of 6")]
    [InlineData("spells.json", "\"moveSpeedDuration\": 140", "\"moveSpeedDuration\": 7.5", "must be whole")]
    [InlineData("units/axolt.json", "\"Hero\"", "\"Heroe\"", "not 'Heroe'")]
    [InlineData("items/magical.json", "\"MaskofAbyss\"", "\"MaskOfAbyss\"", "Mask of Abyss.class")]
    [InlineData("items/physical.json", "\"physicalDamage\": 15}", "\"attackRange\": 15}", "Mora Blade: gives attackRange")]
    [InlineData("items/jungle.json", "\"locks\": [\"jungle\"],", "", "6000 belongs to 'Cure Calling'")]
    [InlineData("items/physical.json", "\"physicalDamage\"", "\"fysicalDamage\"", "items[0].addition.fysicalDamage: is not a StatsType")]
    [InlineData("items/physical.json", "\"Physical\"", "\"Fysical\"", "items[0].itemType")]
    [InlineData("items/physical.json", "\"Starter\"", "\"Startr\"", "items[0].itemClass")]
    [InlineData("heroes/axolt.json", "\"Hope of the Vasmania\"", "\"Silver Plates\"", "'Silver Plates' is locked")]
    public void A_mistake_in_a_hero_an_item_or_a_spell_is_named(string file, string right, string wrong, params string[] named)
    {
        var (source, copy) = (ContentFolder.Find().Root, Directory.CreateTempSubdirectory().FullName);
        foreach (var path in Directory.EnumerateFiles(source, "*.json", SearchOption.AllDirectories))
        {
            var target = Path.Combine(copy, Path.GetRelativePath(source, path));
            Directory.CreateDirectory(Path.GetDirectoryName(target)!);
            File.Copy(path, target);
        }
        // Replaces each occurrence in the file. If the text is no longer there, the file stays as
        // it was and the case fails for want of its error, so a case can't go stale unseen.
        File.WriteAllText(Path.Combine(copy, file), File.ReadAllText(Path.Combine(copy, file)).Replace(right, wrong));

        // The exception is caught here so that the copy is deleted before anything is asserted.
        var error = Record.Exception(() => new GameData(new ContentFolder(copy)));
        Directory.Delete(copy, recursive: true);

        Assert.All(named, text => Assert.Contains(text, error?.Message));
    }

    /// <summary>
    /// The lines must match in order and in form: a comma for thousands, and a true minus sign, not
    /// a hyphen, for shorter cooldowns.
    /// </summary>
    [Theory]
    [InlineData("Unbreaking Steel", "+160 magical damage", "+35 % attack speed", "+600 mana", "−15 % cooldowns")]
    [InlineData("Hades Knuckle", "+35 physical damage", "+1,200 health")]
    [InlineData("Spirit of Valkyrie", "+60 walking speed", "−15 % cooldowns")]
    public void An_item_tells_what_it_gives(string name, params string[] lines) =>
        Assert.Equal(lines, ItemUI.From(new GameCatalogue(ContentFolder.Find()).Items).Single(item => item.itemName == name).itemStats!.Split('\n'));

    [Fact]
    public void A_recipe_lists_a_part_once_for_each_copy()
    {
        var katana = ItemUI.From(new GameCatalogue(ContentFolder.Find()).Items).Single(item => item.itemName == "K9 Katana");
        // The katana needs two blades, and the list shows two entries, not one with a count.
        Assert.Equal(["Mora Blade", "Mora Blade"], katana.itemCombination.Select(part => part.itemName));
    }
}
