namespace Tidehold.Services;

/// <summary>A party that waits for a match, with its members' mean mmr.</summary>
sealed class WaitingTicket
{
    const double FirstRange = 10;

    public required string ID { get; init; }
    public required string GameMode { get; init; }
    public required string[] Members { get; init; }
    public required double MMR { get; init; }
    public required TimeSpan Waited { get; init; }
    public bool MeetsAnybody { get; init; }

    /// <summary>The largest mmr difference to others: half a rank at first, and one more for each second of waiting.</summary>
    public double Range => MeetsAnybody ? double.PositiveInfinity : FirstRange + Waited.TotalSeconds;
}
