using System.Text.Json.Serialization;

namespace Tidehold.Model;

/// <summary>What a player changes of the own profile; what is left out stays as it is.</summary>
public sealed record ProfileChange(
    [property: JsonIgnore(Condition = JsonIgnoreCondition.WhenWritingNull)] int? icon = null,
    [property: JsonIgnore(Condition = JsonIgnoreCondition.WhenWritingNull)] string? name = null,
    [property: JsonIgnore(Condition = JsonIgnoreCondition.WhenWritingNull)] string? customText = null);
