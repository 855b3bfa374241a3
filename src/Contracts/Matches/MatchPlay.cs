/*
 * Carries a match's data in public fields, which System.Text.Json handles only when told to
 * include fields; userPreparations travels as "preparations".
 */
using System.Text.Json.Serialization;

namespace Tidehold.Model;

/// <summary>One played match.</summary>
public sealed class MatchPlay
{
    public string? matchID;
    public List<MatchTeam>? teams;
    [JsonPropertyName("preparations")] public List<MatchUserPreparation>? userPreparations;
    public string? gameMode;
    public string? winnerTeam;
    public DateTime StartedAt;
    public DateTime EndedAt;
}
