using System.Text.Json;
using System.Text.Json.Nodes;

namespace Tidehold.Model;

/// <summary>A player's hero, build and runes at the start of a match.</summary>
public sealed class MatchUserPreparation
{
    public string? userID;
    public string? heroID;
    public string? itemBuildID;
    public string? runePageID;

    public JsonObject ToJsonObject() => JsonSerializer.SerializeToNode(this, WireJson.Options)!.AsObject();
}
