namespace Tidehold.Game.Simulation;

/// <summary>A block of numbers, one for each <see cref="StatsType"/>.</summary>
public sealed class BasicStats
{
    public const int Count = (int)StatsType.attackRange + 1;

    public float[] stats;

    public BasicStats() => stats = new float[Count];

    /// <summary>A block with its own copy of the given numbers.</summary>
    public BasicStats(float[] stats) => this.stats = (float[])stats.Clone();

    /// <summary>A block that is zero but for the given slots.</summary>
    public BasicStats(IReadOnlyDictionary<StatsType, float> slots) : this()
    {
        foreach (var (slot, value) in slots) this[slot] = value;
    }

    public float this[StatsType slot]
    {
        get => stats[(int)slot];
        set => stats[(int)slot] = value;
    }
}
