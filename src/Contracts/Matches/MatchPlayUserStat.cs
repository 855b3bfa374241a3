/*
 * Carries one player's result of a match as public fields and turns it into a JSON object with the
 * shared wire settings.
 */
using System.Text.Json;
using System.Text.Json.Nodes;

namespace Tidehold.Model;

/// <summary>What one player did in one match.</summary>
public sealed class MatchPlayUserStat
{
    public string? userID;
    public string? heroID;
    public List<string>? items;
    public bool win;
    public bool winMVP;
    public bool loseMVP;
    public int ace;
    public int killCount;
    public int deathCount;
    public int assistCount;
    public int doubleKillCount;
    public int tripleKillCount;
    public int quadraKillCount;
    public int pentaKillCount;
    public int goldGain;
    public int playTimeInSec;
    public DateTime endMatchAt;
    public int spell;
    public int statPhysicalDamage;
    public int statMagicalDamage;
    public int statHealth;
    public int statPhysicalDefense;
    public int statMagicalDefense;
    public int damageDealthInPercent;
    public int damageTakenInPercent;
    public int teamFightParticipantInPercent;
    /// <summary>The player's mmr after the match.</summary>
    public int mmr;

    /// <summary>
    /// The shared options set IncludeFields; without it the serializer would skip these public
    /// fields and give an empty object. Names go out as declared, so renaming a field also renames
    /// its JSON key.
    /// </summary>
    public JsonObject ToJsonObject() => JsonSerializer.SerializeToNode(this, WireJson.Options)!.AsObject();
}
