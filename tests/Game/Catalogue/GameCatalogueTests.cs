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

    [Fact]
    public void A_recipe_lists_a_part_once_for_each_copy()
    {
        var katana = ItemUI.From(new GameCatalogue(ContentFolder.Find()).Items).Single(item => item.itemName == "K9 Katana");
        Assert.Equal(["Mora Blade", "Mora Blade"], katana.itemCombination.Select(part => part.itemName));
    }
}
