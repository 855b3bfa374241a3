namespace Tidehold.Model;

/// <summary>A player's MVPs, multi-kills and aces over all matches.</summary>
public sealed class MatchPlayUserStatSummary
{
    public int totalWinMVP;
    public int totalLoseMVP;
    public int totalDoubleKill;
    public int totalTrippleKill;
    public int totalQuadraKill;
    public int totalPentaKill;
    public int totalAce;
    public float winRateRankMatchInPercent;
}
