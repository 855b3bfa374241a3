namespace Tidehold.Game.Ui.Match;

/// <summary>The three blocks of a unit's numbers, read as what they come to.</summary>
readonly record struct StatBlocks(BasicStats Normal, BasicStats Addition, BasicStats Multiplier)
{
    public float this[StatsType stat] => (Normal[stat] + Addition[stat]) * (Multiplier[stat] + 100) / 100;
}
