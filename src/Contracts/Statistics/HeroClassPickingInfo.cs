using System.Text.Json.Serialization;

namespace Tidehold.Model;

/// <summary>How often a player has played heroes of one class.</summary>
public sealed class HeroClassPickingInfo
{
    [JsonPropertyName("class")] public TDHHeroClass heroClass;
    public int count;
}
