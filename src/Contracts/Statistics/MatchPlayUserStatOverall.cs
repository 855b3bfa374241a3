using System.Text.Json.Serialization;

namespace Tidehold.Model;

/// <summary>Which heroes and classes a player plays.</summary>
public sealed class MatchPlayUserStatOverall
{
    public List<Top3HeroPickingInfo>? top3HeroPickings;
    [JsonPropertyName("heroPickingClass")] public List<HeroClassPickingInfo>? heroClassPickings;
}
