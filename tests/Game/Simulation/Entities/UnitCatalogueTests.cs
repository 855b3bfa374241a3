using Tidehold.Engine.Content;

namespace Tidehold.Game.Tests.Simulation.Entities;

public sealed class UnitCatalogueTests
{
    [Fact]
    public void All_units_of_the_game_are_sound()
    {
        var content = ContentFolder.Find();
        var units = new UnitCatalogue(content);

        Assert.Empty(content.Errors);
        Assert.Equal([6000, 7000, 9000], new[] { "TowerTier1", "TowerTier2", "TowerTier3" }.Select(name => units[name].Stats[StatsType.maxHealth]));
        Assert.All(units.All, unit => Assert.Equal(unit.Stats[StatsType.maxHealth], unit.Stats[StatsType.health]));
        Assert.All(units.All, unit => Assert.InRange(
            unit.Stats[StatsType.attackDuration] / (unit.Stats[StatsType.attackDuration] + unit.Stats[StatsType.attackCooldown]), 0, 0.66f));
    }
}
