/*
 * Checks the shipped unit data itself rather than game logic: each test loads the content folder,
 * builds the catalogue and compares stats within and between units.
 */
using Tidehold.Engine.Content;

namespace Tidehold.Game.Tests.Simulation.Entities;

public sealed class UnitCatalogueTests
{
    [Fact]
    public void All_units_of_the_game_are_sound()
    {
        var content = ContentFolder.Find();
        var units = new UnitCatalogue(content);

        // Asked after the catalogue is built, so that errors found while building it count too.
        Assert.Empty(content.Errors);
        Assert.All(units.All, unit => Assert.Equal(unit.Stats[StatsType.maxHealth], unit.Stats[StatsType.health]));
        // The swing's share of a whole attack cycle: 0.6 of swing and 0.4 of cooldown would give
        // 0.6 and pass.
        Assert.All(units.All, unit => Assert.InRange(
            unit.Stats[StatsType.attackDuration] / (unit.Stats[StatsType.attackDuration] + unit.Stats[StatsType.attackCooldown]), 0, 0.66f));
    }

    /// <summary>Minions are pushed out of other units' room, and must still reach them from there.</summary>
    [Fact]
    public void Minions_and_their_targets_reach_each_other_across_their_spacing()
    {
        var units = new UnitCatalogue(ContentFolder.Find());
        var minions = units.All.Where(unit => unit.Tag == Tags.Minion).ToList();

        foreach (var other in units.All.Where(unit => unit.Tag is Tags.Minion or Tags.Hero))
            Assert.All(minions, minion => Assert.True(
                minion.Spacing + other.Spacing < MathF.Min(minion.Stats[StatsType.attackRange], other.Stats[StatsType.attackRange]), $"{minion.Name} and {other.Name}"));
    }
}
