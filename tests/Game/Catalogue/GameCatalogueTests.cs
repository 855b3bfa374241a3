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

        Assert.Empty(content.Errors);
        Assert.Equal((7, 85, 8), (catalogue.Heroes.Count, catalogue.Items.Count, catalogue.Spells!.Battle.Length));
    }

    [Fact]
    public void A_skill_is_told_by_its_level()
    {
        var axolt = AllTargetUI.From(new GameCatalogue(ContentFolder.Find()).Heroes.Single(hero => hero.TargetName == "Axolt"));
        var bolt = axolt.allSkill[2];

        Assert.Equal(("100", "100", "200"), (bolt.skillCost[0], bolt.skillCost[1], bolt.skillCost[6]));
        Assert.Equal("A bolt that hurts, slows and curses everyone on its way.", bolt.skillDes[0]);
        Assert.StartsWith("Flies 12 paces. Foes it meets take 600 + 85 %", bolt.skillDes[6]);
        Assert.Equal("skill-axolt-2", bolt.skillPic);
    }

    [Theory]
    [InlineData("heroes/axolt.json", "\"curseDuration\"", "\"curseTime\"", "values.curseTime", "values.curseDuration", "{curseDuration:s}")]
    [InlineData("heroes/axolt.json", "[350, 400, ", "[350, ", "a list of 6")]
    [InlineData("spells.json", "\"moveSpeedDuration\": 140", "\"moveSpeedDuration\": 7.5", "must be whole")]
    [InlineData("units/axolt.json", "\"Hero\"", "\"Heroe\"", "not 'Heroe'")]
    [InlineData("items/magical.json", "\"MaskofAbyss\"", "\"MaskOfAbyss\"", "Mask of Abyss.class")]
    [InlineData("items/physical.json", "[1001]", "[99999]", "K9 Katana.buffs")]
    [InlineData("items/physical.json", "+60 physical damage", "+66 physical damage", "K9 Katana.itemStats: lacks '+60 physical damage'", "'+66 physical damage' is not in its stats")]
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
        File.WriteAllText(Path.Combine(copy, file), File.ReadAllText(Path.Combine(copy, file)).Replace(right, wrong));

        var error = Record.Exception(() => new GameData(new ContentFolder(copy)));
        Directory.Delete(copy, recursive: true);

        Assert.All(named, text => Assert.Contains(text, error?.Message));
    }

    [Fact]
    public void A_recipe_lists_a_part_once_for_each_copy()
    {
        var katana = ItemUI.From(new GameCatalogue(ContentFolder.Find()).Items).Single(item => item.itemName == "K9 Katana");
        Assert.Equal(["Mora Blade", "Mora Blade"], katana.itemCombination.Select(part => part.itemName));
    }
}
