namespace Tidehold.Game.Ui.Match;

/// <summary>The three blocks of a unit's numbers, read as what they come to.</summary>
readonly record struct StatBlocks(BasicStats Normal, BasicStats Addition, BasicStats Multiplier)
{
    public float this[StatsType stat] => Total(Normal[stat], Addition[stat], Multiplier[stat]);

    /// <param name="multiplier">The percentage on top of both.</param>
    public static float Total(float normal, float addition, float multiplier) => (normal + addition) * (multiplier + 100) / 100;
}
