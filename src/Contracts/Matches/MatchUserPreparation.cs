using System.Text.Json;
using System.Text.Json.Nodes;

namespace Tidehold.Model;

/// <summary>What a player took into a match.</summary>
public sealed class MatchUserPreparation
{
    public string? userID;
    public string? heroID;
    public string? itemBuildID;
    public string? runePageID;

    public JsonObject ToJsonObject() => JsonSerializer.SerializeToNode(this, WireJson.Options)!.AsObject();
}
