using System.Text.Json.Serialization;

namespace Tidehold.Model;

/// <summary>What every player may know of a player.</summary>
public sealed class TDHUserProfile
{
    public string? userID;
    public int icon;
    public string? name;
    public string? customText;
    public string? level;
    public int mmr;
    public int highestMMR;
    public int currentPositionOnMMRLeaderboard;
    public int bestPositionOnMMRLeaderboard;
    public int numberOfPlayedRounds;
    public int numberOfWins;
    public int numberOfLoses;
    [JsonInclude, JsonPropertyName("accountType")] int _accountType;
    /// <summary>The backend has finished preparing a new account.</summary>
    public bool isPlayerDataReady;

    [JsonIgnore]
    public TDHAccountType accountType
    {
        get => (TDHAccountType)_accountType;
        set => _accountType = (int)value;
    }
}
